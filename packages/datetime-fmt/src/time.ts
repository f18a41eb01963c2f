/*
 * Writes a clock time or a range of times. `formatTime` also serves `datetime`, which puts the
 * date in front.
 */
import { type FormatArguments, normalizeArguments } from './arguments.ts'
import type { Configuration } from './configuration.ts'
import { RANGE_SEPARATOR } from './date_styles.ts'
import type { Moment } from './moment.ts'
import { appendTimeZone } from './time_zone.ts'

export function time(...args: FormatArguments) {
  const { start, end, configuration } = normalizeArguments(args)
  return formatTime(start, end, configuration)
}

export function formatTime(start: Moment, end: Moment | undefined, configuration: Configuration) {
  const startText = clockText(start, configuration)
  if (!end) return appendTimeZone(startText, start, configuration)

  // Only the end gets the zone's name, so a range names it once.
  const endText = appendTimeZone(clockText(end, configuration), end, configuration)
  return collapseMeridiem(startText + RANGE_SEPARATOR + endText)
}

function clockText(instant: Moment, { hour12 }: Configuration) {
  // Only the 12-hour clock drops full minutes: "9am", but "09:00".
  return hour12 ? instant.format('h:mma').replace(':00', '') : instant.format('HH:mm')
}

/** "9am–10:30am" becomes "9–10:30am". */
function collapseMeridiem(range: string) {
  // The lookahead wants the same half of the day again after the dash, so "11am–1pm" stays whole.
  return range.replace(/(am|pm)–(?=.*\1)/, RANGE_SEPARATOR)
}
