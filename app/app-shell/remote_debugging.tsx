import { useEffect } from 'react'
import { Configs } from '@/core-services/monitoring/config_manager'
import { type RemoteDebugTarget, setConfig } from '@/core-services/monitoring/configs'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCurrentOrganization, useCurrentPerson } from '@/core-services/session/session_context'
import { deviceInfo } from '@/platform/device/device_info'

export const RemoteDebugFilter = { build: 'by_build', userId: 'by_user_id', orgId: 'by_org_id' } as const

const filters = Object.values(RemoteDebugFilter)

/** Sends detailed logs until the app ends, if the remote configuration names this build, person or church. */
function searchRemoteDebug(known: { [Filter in keyof RemoteDebugTarget]: string | undefined }): void {
  // Whoever writes the configuration may have written anything.
  const targets: unknown = Configs.remote_debug
  if (Configs.is_remote_debug_enabled || !Array.isArray(targets)) return
  if (!targets.some((target) => filters.some((filter) => known[filter] && target?.[filter] === known[filter]))) return
  setConfig('is_remote_debug_enabled', true)
  LogManager.debug('Remote Debugging', 'Is Enabled!')
}

/** Draws nothing. People and churches are known only below the session. */
export const RemoteDebugging = ({ hasSession = false }) => (hasSession ? <SessionDebugging /> : <NoSessionDebugging />)

function NoSessionDebugging() {
  useEffect(() => searchRemoteDebug({ by_build: deviceInfo.buildNumber }), [])
  return null
}

function SessionDebugging() {
  const { id: by_user_id } = useCurrentPerson()
  const { id: by_org_id } = useCurrentOrganization()
  useEffect(() => searchRemoteDebug({ by_user_id, by_org_id }), [by_user_id, by_org_id])
  return null
}
