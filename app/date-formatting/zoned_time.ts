// The app's door to the date library. It is large: nothing that the first screen needs may import this file.
// Every value names its zone, so nobody sets the library's default zone. Values change in place: clone first.
import moment, { forgetPhoneZone, type Moment, type MomentInput, phoneZone } from 'datetime-fmt/moment'
import { onAppStateChange } from '@/platform/device/app_state'
import { DateTimeManager } from './date_time_manager'

export type { Moment, MomentInput }
export { phoneZone }

onAppStateChange((state) => state === 'active' && forgetPhoneZone())

const knownZone = (zone: string | null | undefined) => (zone && moment.tz.zone(zone) ? zone : undefined)

/** The phone's, for a church that names none. */
export const churchZone = (): string => knownZone(DateTimeManager.timeZone) ?? phoneZone()

/** Always a new value; now, without an instant. A text without an offset is a wall-clock time of the phone. */
export const inPhoneZone = (instant?: MomentInput): Moment => moment.tz(instant, phoneZone())

/** An instant in a named zone. The phone's takes the place of one that is missing or unknown. */
export function inZone(instant: MomentInput, zone: string | null | undefined): Moment {
  const name = knownZone(zone)
  return name ? moment.tz(instant, name) : inPhoneZone(instant)
}

export const inChurchZone = (instant?: MomentInput): Moment => inZone(instant, DateTimeManager.timeZone)

/** Dates name their year then. The church's clock decides which year it is. */
export const isAnotherYear = (instant: MomentInput, zone = churchZone()): boolean =>
  inZone(instant, zone).year() !== inChurchZone().year()

/** The end that keeps the length which the clocks show when a start moves: some days have 23 or 25 hours. */
export function movedAlong(end: Moment, from: Moment, to: Moment): Moment {
  const shown = (time: Moment) => time.clone().utc(true)
  return shown(to)
    .add(shown(end).diff(shown(from)))
    .tz(to.tz() ?? churchZone(), true)
}

/** For a day that belongs to no zone: no clock is ever changed here. */
export const withoutZone = (day: string): Moment => moment.utc(day, 'YYYY-MM-DD')
