/*
 * Picks the pattern for a date by its distance from an anchor day. `nearness` sorts the date into
 * one of seven classes, and `relativePatterns` holds a pattern for each class in the configured
 * style.
 */
import { toZone } from './arguments.ts'
import type { Configuration } from './configuration.ts'
import type { Moment } from './moment.ts'

/**
 * Goes by the prefix, so "relative-short" and "relative-short-datetime" count as well.
 */
export function isRelative({ style }: Configuration) {
  return style.startsWith('relative')
}

export function relativePattern(date: Moment, configuration: Configuration) {
  return relativePatterns(configuration)[nearness(date, configuration)]
}

type Nearness = 'today' | 'tomorrow' | 'yesterday' | 'weekAhead' | 'weekBack' | 'withinYear' | 'far'

/** By the calendar, whatever the hour. A weekday's name is enough only until it comes again. */
function nearness(date: Moment, configuration: Configuration): Nearness {
  const anchor = toZone(configuration.anchorDate, configuration)
  // Both sides are cut to midnight, so 9pm today to 9am tomorrow counts as one day. `startOf`
  // changes a moment in place, hence the clones.
  const daysAhead = date.clone().startOf('day').diff(anchor.clone().startOf('day'), 'days')
  if (daysAhead === 0) return 'today'
  if (daysAhead === 1) return 'tomorrow'
  if (daysAhead === -1) return 'yesterday'
  if (Math.abs(daysAhead) < 7) return daysAhead > 0 ? 'weekAhead' : 'weekBack'
  // `diff` drops fractions: from March 3, 2024, June 1, 2022 is one whole year away and so "far",
  // while June 1, 2024 gives 0.
  return anchor.diff(date, 'years') === 0 ? 'withinYear' : 'far'
}

function relativePatterns(configuration: Configuration): Record<Nearness, string> {
  const { style, dateFirst, hour12 } = configuration
  if (style === 'relative') {
    // Moment prints text in square brackets as it stands.
    return {
      today: '[Today]',
      tomorrow: '[Tomorrow]',
      yesterday: '[Yesterday]',
      weekAhead: '[This] dddd',
      weekBack: 'dddd',
      withinYear: dateFirst ? 'dddd, D MMMM' : 'dddd, MMMM D',
      far: dateFirst ? 'D MMMM, YYYY' : 'MMMM D, YYYY',
    }
  }
  const clock = hour12 ? 'h:mma' : 'HH:mm'
  return {
    today: style === 'relative-short-datetime' ? '' : clock,
    tomorrow: 'ddd',
    yesterday: 'ddd',
    weekAhead: 'ddd',
    weekBack: 'ddd',
    withinYear: dateFirst ? 'D MMM' : 'MMM D',
    far: dateFirst ? 'D MMM, YYYY' : 'MMM D, YYYY',
  }
}
