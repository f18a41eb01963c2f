// Also a door of its own ('datetime-fmt/configuration'): the app sets the configuration while it starts,
// long before it needs the date library, so nothing here may load that.
import type { Moment } from './moment.ts'

/** A text without an offset is a wall-clock time of the configured zone. */
export type Instant = string | Date | Moment

type DateStyle =
  | 'standard'
  | 'short'
  | 'long'
  | 'abbreviated'
  | 'abbreviated-long'
  | 'relative'
  | 'relative-short'
  | 'relative-short-datetime'

export type Configuration = {
  dateFirst: boolean
  hour12: boolean
  timeZone: string
  /** "automatic" names the zone only where its clock differs from the device's. */
  showTimeZone: boolean | 'automatic'
  style: DateStyle
  year: boolean
  yearSeparator: string
  truncateSameMonth: boolean
  truncateSameYear: boolean
  /** What counts as today for the relative styles: now, if not set. */
  anchorDate?: Instant
}

export type Options = { [Name in keyof Configuration]?: Configuration[Name] | null | undefined }

export const DEFAULT_CONFIGURATION: Configuration = {
  dateFirst: false,
  hour12: true,
  timeZone: 'America/Los_Angeles',
  showTimeZone: 'automatic',
  style: 'standard',
  year: false,
  yearSeparator: ', ',
  truncateSameMonth: true,
  truncateSameYear: true,
}

let globalConfiguration = DEFAULT_CONFIGURATION

export function setGlobalConfiguration(options?: Options | null): Configuration {
  globalConfiguration = configurationWith(options)
  return globalConfiguration
}

export function resetGlobalConfiguration() {
  globalConfiguration = DEFAULT_CONFIGURATION
}

export function configurationWith(options?: Options | null): Configuration {
  const given = Object.entries(options ?? {}).filter(([, value]) => value !== null && value !== undefined)
  return { ...globalConfiguration, ...Object.fromEntries(given) }
}
