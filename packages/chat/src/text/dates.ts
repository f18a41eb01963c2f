// The chat tells times as the phone's clock shows them, wherever the church is.
import { date as formatDate, type Options } from 'datetime-fmt'
import moment, { phoneZone } from 'datetime-fmt/moment'

type Time = string | Date

const TIME_OF_DAY = 'h:mma'

export const inDeviceZone = (time?: Time) => moment.tz(time, phoneZone())

/** The app's formatter, in the device's zone unless another is named. */
export const date = (time: Time, options: Options = {}): string =>
  formatDate(time, { timeZone: phoneZone(), ...options })

/** Another text on another day, in another zone or format: what tells times has to be drawn again then. */
export const dayAndZone = (): string => `${date(new Date(), { year: true })} ${inDeviceZone().format('Z')}`

export function getRelativeDateStatus(time: Time) {
  const [then, now] = [inDeviceZone(time), inDeviceZone()]
  return {
    isToday: then.isSame(now, 'day'),
    isThisWeek: then.isSame(now, 'week'),
    isThisYear: then.isSame(now, 'year'),
  }
}

const formatShorterDate = (time: Time) => date(time, { style: 'short', year: true }).replace(/20(\d\d)/, '$1')

/** "9:05am", "Mon", "Mar 5" or "3/5/25". */
export function formatDatePreview(time: Time | null | undefined): string {
  if (!time) return ''
  const { isToday, isThisWeek, isThisYear } = getRelativeDateStatus(time)
  if (isToday) return inDeviceZone(time).format(TIME_OF_DAY)
  if (isThisWeek) return date(time, { style: 'relative-short' })
  return isThisYear ? date(time, { style: 'abbreviated' }) : formatShorterDate(time)
}

/** "09:05 AM", "Mar 5" or "3/5/2024". */
export function relativeDateTime(time: Time): string {
  const { isToday, isThisYear } = getRelativeDateStatus(time)
  return inDeviceZone(time).format(isToday ? 'hh:mm A' : isThisYear ? 'MMM D' : 'M/D/YYYY')
}

/** From then on a message tells only its time of day. */
export const isLongAgo = (time: Time): boolean => inDeviceZone().diff(inDeviceZone(time), 'hours') >= 24

/** "5 minutes ago" within a day, then the time of day. On a phone whose clock is slow, new messages come from now. */
export function relativeTime(time: Time): string {
  const [then, now] = [inDeviceZone(time), inDeviceZone()]
  return isLongAgo(time) ? then.format(TIME_OF_DAY) : moment.min(then, now).from(now)
}
