import { useCallback, useEffect, useSyncExternalStore } from 'react'
import { onAppStateChange } from '@/platform/device/app_state'
import { liveValue } from '@/platform/device/live_value'
import { appEvents, EVENT_MAINTENANCE_MODE, SERVICE_ANSWERED } from '../app-state/app_events'
import { statusUrl } from '../app-state/settings'
import { addressForLog } from '../monitoring/address_for_log'
import { LogManager } from '../monitoring/log_manager'
import { statusOf } from '../requests/request_errors'
import { sendWithin } from '../requests/send'
import { createSingletonPromise } from '../requests/utilities'
import { ensureOk } from '../tokens/response_checks'
import { useAbortController } from '../tokens/use_abort_controller'
import { neverCached } from './never_cached'

export { EVENT_MAINTENANCE_MODE, emitMaintenance } from '../app-state/app_events'

export const SERVER_INFO_STATUS = { ok: 'ok', unreachable: 'unreachable', maintenance: 'maintenance' } as const
type ServerStatus = keyof typeof SERVER_INFO_STATUS

const serverStatus = liveValue<ServerStatus>('ok')
const setStatus = serverStatus.set

export const useServerStatus = (): ServerStatus => useSyncExternalStore(serverStatus.listen, serverStatus.get)

/** All that meets maintenance meanwhile waits for the same answer. */
const LONGEST_ANSWER = 10_000

async function fetchServerStatus(signal: AbortSignal): Promise<ServerStatus> {
  try {
    const response = await ensureOk(await sendWithin(LONGEST_ANSWER, statusUrl(), { headers: neverCached, signal }))
    return (await response.json()).status_code === 200 ? 'ok' : 'maintenance'
  } catch (error) {
    LogManager.warn('useServerInfo', 'Fetch server status error', { error })
    return statusOf(error) === 503 ? 'maintenance' : 'unreachable'
  }
}

const once = createSingletonPromise<ServerStatus>()

/**
 * Whether the service is down for maintenance. Any refused request may tell, unless the status page knows better; only
 * `refetch` ends it, which runs by itself when the app comes back to the front.
 */
export function useServerInfo() {
  const status = useServerStatus()
  const { signal } = useAbortController()

  useEffect(
    () =>
      appEvents.on(EVENT_MAINTENANCE_MODE, (originURL) => {
        LogManager.debug('startup', 'Maintenance mode event emitted', {
          originURL: originURL && addressForLog(originURL),
        })
        // Often only one area is out, and the rest of the app works.
        once(() => fetchServerStatus(signal)).then((current) => {
          if (current !== 'ok' && !signal.aborted) setStatus('maintenance')
        })
      }),
    [signal],
  )

  const refetch = useCallback(async (): Promise<ServerStatus> => {
    const current = await fetchServerStatus(signal)
    if (signal.aborted) return current
    // Until the next health check, perhaps a minute later, the app would count as offline.
    if (current === 'ok') appEvents.emit(SERVICE_ANSWERED)
    setStatus(current)
    return current
  }, [signal])

  useEffect(() => {
    if (status !== 'maintenance') return undefined
    return onAppStateChange((state) => void (state === 'active' && refetch()))
  }, [status, refetch])

  return { status, setStatus, refetch }
}
