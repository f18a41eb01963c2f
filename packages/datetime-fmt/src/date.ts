import { type FormatArguments, normalizeArguments } from './arguments.ts'
import type { Configuration } from './configuration.ts'
import { endPattern, singlePattern, startPattern } from './date_patterns.ts'
import { RANGE_SEPARATOR, SPACED_RANGE_SEPARATOR, styleOf, withStyleOverrides } from './date_styles.ts'
import type { Moment } from './moment.ts'

export function date(...args: FormatArguments) {
  const { start, end, configuration } = normalizeArguments(args)
  return end ? formatDateRange(start, end, configuration) : formatDate(start, configuration)
}

/** The text of a calendar leaf: "MAR 3". */
export function visualized(...args: FormatArguments) {
  return normalizeArguments(args).start.format('MMM D').toUpperCase()
}

export function formatDate(day: Moment, configuration: Configuration) {
  const pattern = singlePattern(day, withStyleOverrides(configuration))
  // The date library takes an empty pattern for its own default.
  return pattern && day.format(pattern)
}

export function formatDateRange(start: Moment, end: Moment, configuration: Configuration) {
  if (start.isSame(end, 'day')) return formatDate(start, configuration)

  const styled = withStyleOverrides(configuration)
  const monthSeparator = start.isSame(end, 'month') ? RANGE_SEPARATOR : SPACED_RANGE_SEPARATOR
  const separator = styleOf(configuration).rangeSeparator ?? monthSeparator
  return start.format(startPattern(start, end, styled)) + separator + end.format(endPattern(start, end, styled))
}
