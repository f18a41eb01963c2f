import { useEffect, useState, useSyncExternalStore } from 'react'
import { useAppState } from '@/platform/device/app_state'
import { useReachability } from '@/platform/network/reachability'
import { hideSplash } from '@/platform/windows/splash'
import { appEvents, EVENT_CONNECTION_LOST, SERVICE_ANSWERED } from '../app-state/app_events'
import { ConnectionMonitor } from './connection_monitor'

export { emitConnectionLost } from '../app-state/app_events'

/** Whether the app can work, and a way to look again. Its first user takes the system's splash picture away. */
export function useConnectionInfo() {
  const reachable = useReachability()
  const appState = useAppState()
  const [monitor] = useState(() => new ConnectionMonitor(reachable, appState))

  useEffect(hideSplash, [])
  useEffect(() => monitor.setAppState(appState), [monitor, appState])
  useEffect(() => monitor.setReachable(reachable), [monitor, reachable])
  useEffect(() => appEvents.on(EVENT_CONNECTION_LOST, () => monitor.loseConnection()), [monitor])
  useEffect(() => appEvents.on(SERVICE_ANSWERED, () => monitor.hearAnswer()), [monitor])
  useEffect(() => () => monitor.stop(), [monitor])

  return { connected: useSyncExternalStore(monitor.connected.listen, monitor.connected.get), refresh: monitor.refresh }
}
