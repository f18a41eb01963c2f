/*
 * Defines the shape of the stored request settings and checks an unknown value against it.
 * `requestSettingsOf` refuses the whole record for one malformed filter but is lenient with flags:
 * whatever isn't exactly `true` counts as off.
 */
import { isRecord } from '../stored_record'
import type { Override } from './overrides'

export type LogSettings = Record<'initial' | 'startTime' | 'end' | 'duration' | 'responses', boolean>

/**
 * The keys of this object are also the list of flags that `requestSettingsOf` reads. It doesn't
 * look at the values here: an absent flag is off.
 */
export const DEFAULT_LOG_SETTINGS: Readonly<LogSettings> = {
  initial: false,
  startTime: false,
  end: false,
  duration: false,
  responses: false,
}

export interface RequestSettings {
  overridesEnabled: boolean
  filters: Override[]
  loggingEnabled: boolean
  settings: LogSettings
}

/**
 * An absent `data` passes, because the default replaces undefined; a `data` of null is refused.
 */
function isOverride(row: unknown): row is Override {
  if (!isRecord(row) || !isRecord(row.value)) return false
  const { status, data = '' } = row.value
  return [row.key, status, data].every((field) => typeof field === 'string')
}

/** Undefined for a record of another shape. What it lacks has its default. */
export function requestSettingsOf(stored: unknown): RequestSettings | undefined {
  if (!isRecord(stored)) return undefined
  const { filters = [], settings = {} } = stored
  if (!Array.isArray(filters) || !filters.every(isOverride) || !isRecord(settings)) return undefined
  // Going by the default names drops unknown flags and fills in absent ones: { duration: true,
  // other: true } gives `duration` true and the remaining four false.
  const flags = Object.keys(DEFAULT_LOG_SETTINGS).map((name) => [name, settings[name] === true])
  return {
    overridesEnabled: stored.overridesEnabled === true,
    filters,
    loggingEnabled: stored.loggingEnabled === true,
    settings: Object.fromEntries(flags) as LogSettings,
  }
}
