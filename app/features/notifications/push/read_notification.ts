import { LogManager } from '@/core-services/monitoring/log_manager'
import { push } from '@/platform/push/push'
import type { PushMessage, PushPayload } from '@/platform/push/push_types'

async function dismissIfInTray({ identifier, payload }: PushMessage, key: unknown): Promise<void> {
  if (payload?.['key'] !== key) return
  try {
    await push.dismiss(identifier)
    LogManager.info('push_notifications:', `Dismissed notification from system tray: ${key}`)
  } catch (error) {
    LogManager.error('Error dismissing notification', { error })
  }
}

/** A push that tells that its notification has been read elsewhere. */
export const ReadNotification = {
  isReadNotification: (payload: PushPayload | null): payload is PushPayload =>
    payload?.['_m.unread'] === 'false' || payload?.['_m.unread'] === false,

  /** Takes the pushes with its key out of the tray. */
  async dismiss({ key }: PushPayload): Promise<void> {
    if (!key) return
    LogManager.debug('push_notifications:', `Attempting to dismiss notification: ${key}`)
    const tray = await push.getTray().catch((error) => {
      LogManager.error('Error reading notifications from system tray', { error })
      return []
    })
    await Promise.all(tray.map((shown) => dismissIfInTray(shown, key)))
  },
}
