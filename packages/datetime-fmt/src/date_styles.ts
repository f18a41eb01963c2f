/*
 * Holds the day patterns of each named style, in both orders, with the settings and range
 * separator that go with it. `styleOf` finds an entry, and `withStyleOverrides` lays its settings
 * over a configuration.
 */
import type { Configuration } from './configuration.ts'

export const RANGE_SEPARATOR = '–'
export const SPACED_RANGE_SEPARATOR = ' – '

type Style = {
  monthFirst: string
  dateFirst: string
  overrides?: Partial<Configuration>
  /** Without one, a range within a month is written tight and a longer one spaced. */
  rangeSeparator?: string
}

const STYLES = {
  standard: { monthFirst: 'MMMM D', dateFirst: 'D MMMM' },
  short: {
    monthFirst: 'M/D',
    dateFirst: 'D/M',
    overrides: { truncateSameMonth: false, truncateSameYear: false, yearSeparator: '/' },
    rangeSeparator: RANGE_SEPARATOR,
  },
  long: {
    monthFirst: 'dddd, MMMM D',
    dateFirst: 'dddd, D MMMM',
    overrides: { truncateSameMonth: false },
    rangeSeparator: SPACED_RANGE_SEPARATOR,
  },
  abbreviated: { monthFirst: 'MMM D', dateFirst: 'D MMM' },
  'abbreviated-long': {
    monthFirst: 'ddd, MMM D',
    dateFirst: 'ddd, D MMM',
    overrides: { truncateSameMonth: false },
    rangeSeparator: SPACED_RANGE_SEPARATOR,
  },
} satisfies Record<string, Style>

/**
 * Looks at own keys only, so "constructor" is not found on the prototype. A name without an entry,
 * such as "relative", gets the standard patterns.
 */
export function styleOf({ style }: Configuration): Style {
  return Object.hasOwn(STYLES, style) ? STYLES[style as keyof typeof STYLES] : STYLES.standard
}

/**
 * The style wins over the caller: "long" turns `truncateSameMonth` off even where the
 * configuration has it on.
 */
export function withStyleOverrides(configuration: Configuration): Configuration {
  return { ...configuration, ...styleOf(configuration).overrides }
}
