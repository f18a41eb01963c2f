import { useEffect, useState } from 'react'
import type { NetworkEnvironment } from '@/core-services/app-state/environment'
import { releaseInformationUrl } from '@/core-services/app-state/settings'
import { useEnvironment } from '@/core-services/live/environment_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { ResponseError } from '@/core-services/requests/request_errors'
import { deviceInfo } from '@/platform/device/device_info'
import { operatingSystem } from '@/platform/device/operating_system'
import { httpFetch } from '@/platform/network/http'
import { UPDATE_STATUS, type UpdateStatus, updateStatusFor } from './update_status'

export { UPDATE_STATUS }

const neverCached = {
  'Cache-Control': 'no-cache, no-store, must-revalidate',
  Pragma: 'no-cache',
  Expires: '0',
}

async function checkForUpdate(environment: NetworkEnvironment, signal: AbortSignal): Promise<UpdateStatus> {
  const response = await httpFetch(releaseInformationUrl(environment), { headers: neverCached, signal })
  if (!response.ok) throw new ResponseError(response)
  return updateStatusFor((await response.json())[operatingSystem], deviceInfo.appVersion)
}

/** Whether there is a newer version, and whether the installed one may still run. A failed check changes nothing. */
export function useUpdateCheck() {
  const [status, setStatus] = useState<UpdateStatus>(UPDATE_STATUS.undetermined)
  const { environment } = useEnvironment()

  useEffect(() => {
    const request = new AbortController()
    const settle = (found: UpdateStatus) => {
      if (!request.signal.aborted) setStatus(found)
    }
    checkForUpdate(environment, request.signal).then(settle, (error) => {
      if (!request.signal.aborted) LogManager.warn('AppUpdater', 'Check for updates error', { error })
      settle(UPDATE_STATUS.upToDate)
    })
    return () => request.abort()
  }, [environment])

  return { status, setStatus }
}
