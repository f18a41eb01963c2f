import { parseAddress } from '@/app-shell/addresses/address_parts'
import { afterUnlock } from '@/app-shell/lock/app_lock'
import { proposeVisit, visitAppPath } from '@/core-services/app-state/visit_port'
import { addressForLog } from '@/core-services/monitoring/address_for_log'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { PushMessage } from '@/platform/push/push_types'
import { markNotificationAsReadIfNeeded, notificationSegment } from './notification_id'

/** Like the inbox's rows, a push may also name a whole address. */
function openLink(link: string): void {
  if (parseAddress(link).scheme) afterUnlock(() => proposeVisit(link))
  else visitAppPath(link)
}

/** Opens what a tapped push is about, and tells whether there was anything. */
export function openNotification({ payload }: Pick<PushMessage, 'payload'>, personId: string | null): boolean {
  if (!payload || !personId) return false
  const { key, link } = payload
  LogManager.info('push_notifications', `link: ${addressForLog(link)} key: ${key}`)
  if (typeof key !== 'string') return false
  if (key && link && typeof link === 'string') {
    markNotificationAsReadIfNeeded(personId, key)
    openLink(link)
  } else {
    visitAppPath(`notifications/${notificationSegment(personId, key)}`)
  }
  return true
}
