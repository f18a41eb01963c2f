export const AVAILABLE_BUILD_TYPES = ['dev', 'internal', 'release', 'test'] as const
type BuildType = (typeof AVAILABLE_BUILD_TYPES)[number]
export const BUILD_TYPE: BuildType = 'release'

export interface RemoteDebugTarget {
  by_user_id?: string
  by_org_id?: string
  by_build?: string
}

interface ConfigValues {
  /** Percent of the monitored sessions that are recorded. */
  datadog_session_sampling_rate: number
  /** Percent of the first-party requests that monitoring traces. */
  datadog_trace_sampling_rate: number
  is_datadog_enabled: boolean
  /** The lowest build number that sends remote log entries. */
  datadog_log_minimum_build: number
  /** Requests are signed with session tokens, else with the older access key. */
  is_auth_v2_enabled: boolean
  /** As `is_auth_v2_enabled`, for requests outside any organization. It counts only together with that. */
  is_app_v2_enabled: boolean
  is_sentry_enabled: boolean
  is_remote_debug_enabled: boolean
  remote_debug: RemoteDebugTarget[]
  /** Saved payment methods may be offered. */
  is_shared_payments_enabled: boolean
}

type ConfigKey = keyof ConfigValues

const everyBuild = { dev: true, internal: true, release: true, test: true }

/** In the order in which the values are read and reported. */
export const DEFAULTS: Record<ConfigKey, unknown> = {
  datadog_session_sampling_rate: 5,
  datadog_trace_sampling_rate: 20,
  is_datadog_enabled: false,
  datadog_log_minimum_build: 4700,
  is_auth_v2_enabled: everyBuild,
  is_app_v2_enabled: everyBuild,
  is_sentry_enabled: true,
  is_remote_debug_enabled: false,
  remote_debug: [],
  is_shared_payments_enabled: true,
}

export const configKeys = Object.keys(DEFAULTS) as ConfigKey[]

/** A map by build type gives the value of this build; every other value stays as it is. */
export function resolveForBuild(value: unknown): unknown {
  const isByBuildType = typeof value === 'object' && value !== null && Object.hasOwn(value, BUILD_TYPE)
  return isByBuildType ? (value as Record<BuildType, unknown>)[BUILD_TYPE] : value
}

/** The current values, read by everybody. Only the configuration manager and remote debugging change them. */
export const Configs = Object.fromEntries(
  configKeys.map((key) => [key, resolveForBuild(DEFAULTS[key])]),
) as unknown as ConfigValues

export function setConfig(key: ConfigKey, value: unknown): void {
  Object.assign(Configs, { [key]: value })
}
