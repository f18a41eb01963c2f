/*
 * Writes a date together with its time, or a range of them. An end on the start's day shares one
 * date, as in "March 3, 9–10am"; otherwise both ends are written in full.
 */
import { type FormatArguments, normalizeArguments } from './arguments.ts'
import type { Configuration } from './configuration.ts'
import { formatDate } from './date.ts'
import { SPACED_RANGE_SEPARATOR } from './date_styles.ts'
import type { Moment } from './moment.ts'
import { isRelative } from './relative_patterns.ts'
import { formatTime } from './time.ts'
import { appendTimeZone } from './time_zone.ts'

export function datetime(...args: FormatArguments) {
  const { start, end, configuration } = normalizeArguments(args)
  if (!end || end.isSame(start, 'day')) return dateWithTime(start, end, configuration)

  const bothEnds = [start, end].map((instant) => dateWithTime(instant, undefined, configuration))
  // Each end may already carry the zone. `appendTimeZone` takes out those names and puts one last:
  // "January 15, 9am – January 16, 5pm PST".
  return appendTimeZone(bothEnds.join(SPACED_RANGE_SEPARATOR), end, configuration)
}

function dateWithTime(start: Moment, end: Moment | undefined, configuration: Configuration) {
  // Today's date is left out beside a time: "9am".
  const style = configuration.style === 'relative-short' ? 'relative-short-datetime' : configuration.style
  const parts = [formatDate(start, { ...configuration, style }), formatTime(start, end, configuration)]
  // An empty date part is dropped, so no separator stands before the time.
  return parts.filter(Boolean).join(isRelative(configuration) ? ' at ' : ', ')
}
