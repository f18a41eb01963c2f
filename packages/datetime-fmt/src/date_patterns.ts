import type { Configuration } from './configuration.ts'
import { styleOf } from './date_styles.ts'
import type { Moment } from './moment.ts'
import { isRelative, relativePattern } from './relative_patterns.ts'

export function singlePattern(date: Moment, configuration: Configuration) {
  const pattern = basePattern(date, configuration)
  return configuration.year ? withYear(pattern, configuration) : pattern
}

export function startPattern(start: Moment, end: Moment, configuration: Configuration) {
  const { dateFirst, truncateSameYear, year } = configuration
  const showsYear = start.isSame(end, 'year') ? year && !truncateSameYear : true
  const pattern = singlePattern(start, { ...configuration, year: showsYear })
  return dateFirst ? withoutRepeatedMonth(pattern, start, end, configuration) : pattern
}

export function endPattern(start: Moment, end: Moment, configuration: Configuration) {
  const { dateFirst, year } = configuration
  const pattern = singlePattern(end, { ...configuration, year: year || !start.isSame(end, 'year') })
  return dateFirst ? pattern : withoutRepeatedMonth(pattern, start, end, configuration)
}

export function withoutRepeatedMonth(pattern: string, date: Moment, neighbour: Moment, configuration: Configuration) {
  return configuration.truncateSameMonth && date.isSame(neighbour, 'month') ? withoutMonth(pattern) : pattern
}

function basePattern(date: Moment, configuration: Configuration) {
  if (isRelative(configuration)) return relativePattern(date, configuration)
  const { monthFirst, dateFirst } = styleOf(configuration)
  return configuration.dateFirst ? dateFirst : monthFirst
}

function withYear(pattern: string, { yearSeparator }: Configuration) {
  // Relative patterns can be empty or name the year themselves.
  return pattern === '' || pattern.includes('YYYY') ? pattern : `${pattern}${yearSeparator}YYYY`
}

function withoutMonth(pattern: string) {
  // Between weekday and day the month stays: "Tuesday, 5" names no date.
  return pattern.includes(', M') ? pattern : pattern.replace(/ ?M+ ?/, '')
}
