import { remoteConfiguration } from '@/platform/services/remote_configuration'
import { Alert } from '@/platform/windows/alert'
import { BUILD_TYPE, Configs, configKeys, DEFAULTS, resolveForBuild, setConfig } from './configs'
import { LogManager } from './log_manager'

export { AVAILABLE_BUILD_TYPES, BUILD_TYPE, Configs } from './configs'

type ServiceValue = string | number | boolean

/** Defaults as the service takes them: maps and lists as JSON texts. */
function defaultsForService(): Record<string, ServiceValue> {
  const values: Record<string, ServiceValue> = {}
  for (const key of configKeys) {
    const value = DEFAULTS[key]
    try {
      values[key] = typeof value === 'object' ? JSON.stringify(value) : (value as ServiceValue)
    } catch (error) {
      const message = `Failed to stringify default config value for "${key}". Check DEFAULTS formatting.`
      if (BUILD_TYPE !== 'release') throw new Error(message, { cause: error })
      LogManager.error(message, { key, message, value })
    }
  }
  return values
}

const serviceDefaults = defaultsForService()

function parseOrKeep(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function readActiveValue(key: (typeof configKeys)[number]): unknown {
  const kind = typeof DEFAULTS[key]
  if (kind === 'boolean') return remoteConfiguration.getBoolean(key)
  if (kind === 'number') return remoteConfiguration.getNumber(key)
  return parseOrKeep(remoteConfiguration.getText(key))
}

let onRefreshAppCallback: (() => void) | undefined

/** Keeps `Configs` as the remote configuration wants it. */
export const ConfigManager = {
  /** Values fetched in an earlier launch count from now on. Rejects when the service fails. */
  async activate(): Promise<void> {
    await remoteConfiguration.setDefaults(serviceDefaults)
    await remoteConfiguration.activate()
    for (const key of configKeys) setConfig(key, resolveForBuild(readActiveValue(key)))
    Configs.is_app_v2_enabled = true
    Configs.is_auth_v2_enabled = true
    ConfigManager.updateMetadata()
  },

  /** What it fetches counts from the next launch on. */
  async fetch(): Promise<void> {
    try {
      await remoteConfiguration.fetch(60)
      ConfigManager.reportStatus('fetch')
    } catch (error) {
      ConfigManager.reportStatus('fetch:catch')
      const { userInfo } = error as { userInfo?: unknown }
      LogManager.warn('remote_config', 'Failed to fetch remote config', { error, userInfo })
    }
  },

  /** Returns the function that ends it. */
  setUpRealtimeListener(): () => void {
    return remoteConfiguration.onUpdate(async (update) => {
      try {
        await remoteConfiguration.activate()
        ConfigManager.handleAuthV2FlagChange(update)
        ConfigManager.updateMetadata()
      } catch (error) {
        LogManager.warn('ConfigManager', 'Failed to active remote config from realtime update', { error })
      }
    })
  },

  /** The callback builds everything that is on the screen anew. */
  setOnRefreshAppCallback(callback: () => void): void {
    onRefreshAppCallback = callback
  },

  /** The one value that a running app takes over: session tokens can be switched off, never on. */
  handleAuthV2FlagChange(update?: { updatedKeys?: string[] }): void {
    if (!update?.updatedKeys?.includes('is_auth_v2_enabled')) return
    const isEnabled = resolveForBuild(parseOrKeep(remoteConfiguration.getText('is_auth_v2_enabled')))
    if (Configs.is_auth_v2_enabled !== true || isEnabled !== false) return
    Configs.is_auth_v2_enabled = false
    LogManager.info('AuthV2', 'Setting is_auth_v2_enabled to false following rollback')
    Alert.alert(
      'Quick update needed',
      "We've updated some settings behind the scenes and need to reload your content. This will only take a few seconds.",
      [{ text: 'Continue', onPress: () => onRefreshAppCallback?.() }],
      { cancelable: false },
    )
  },

  updateMetadata(): void {
    for (const key of configKeys) {
      const value = Configs[key]
      if (!Array.isArray(value)) LogManager.addMetadata(`remote_config.${key}`, value)
    }
  },

  reportStatus(place: string): void {
    LogManager.info('ConfigManager', `lastFetchStatus within ${place}: ${remoteConfiguration.lastFetchStatus()}`)
  },
}
