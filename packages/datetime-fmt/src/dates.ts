/*
 * Writes a list of days as one text: a single date, a range if the days run on without a gap, or
 * else a list with "&" before the last. All steps after the first rely on the days being in one
 * zone and in order of time.
 */
import { toZone } from './arguments.ts'
import { type Configuration, configurationWith, type Instant, type Options } from './configuration.ts'
import { formatDate, formatDateRange } from './date.ts'
import { endPattern, startPattern, withoutRepeatedMonth } from './date_patterns.ts'
import { withStyleOverrides } from './date_styles.ts'
import type { Moment } from './moment.ts'
import { isRelative } from './relative_patterns.ts'

export function dates(list: readonly Instant[], options?: Options | null) {
  const configuration = configurationWith(options)
  // `map` makes a new array, so the sort leaves the caller's list alone.
  const days = list.map((item) => toZone(item, configuration)).sort((a, b) => a.valueOf() - b.valueOf())
  const first = days[0] ?? toZone(undefined, configuration)
  const last = days.at(-1) ?? first

  if (first.isSame(last, 'day')) return formatDate(first, configuration)
  if (followEachOther(days)) return formatDateRange(first, last, configuration)
  if (isRelative(configuration)) throw 'Relative dates are only implemented for a single date.'

  const texts = formatEach(withoutRepeatedDays(days), withStyleOverrides(configuration))
  return `${texts.slice(0, -1).join(', ')} & ${texts.at(-1)}`
}

function followEachOther(days: Moment[]) {
  return days.every((day, index) => {
    const next = days[index + 1]
    // `add` changes a moment in place, hence the clone.
    return !next || day.clone().add(1, 'day').isSame(next, 'day')
  })
}

/**
 * Compares neighbours only, so it needs the sorted order. Of 9:00 and 11:00 on one day, 11:00
 * stays.
 */
function withoutRepeatedDays(days: Moment[]) {
  return days.filter((day, index) => !days[index + 1]?.isSame(day, 'day'))
}

function formatEach(days: Moment[], configuration: Configuration) {
  return days.map((day, index) => {
    const previous = days[index - 1] ?? day
    const next = days[index + 1]
    if (!next) return day.format(endPattern(previous, day, configuration))

    const pattern = startPattern(day, next, configuration)
    // With the month in front, a later day drops it if the day before has named it: "March 24, 31
    // & April 7".
    const continuesMonth = index > 0 && !configuration.dateFirst
    return day.format(continuesMonth ? withoutRepeatedMonth(pattern, previous, day, configuration) : pattern)
  })
}
