// What happens to a push that arrives. The system may start the app for this alone, without any screen.
import { navigationRef } from '@/core-services/app-state/visit_port'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { push } from '@/platform/push/push'
import type { PushMessage, PushPayload } from '@/platform/push/push_types'
import { updateBadgeCount } from './badge_count'
import { shouldPresentNotification } from './presentation_rules'
import { BACKGROUND_NOTIFICATION_TASK } from './push_token'
import { ReadNotification } from './read_notification'

/** All that logs may know of a push: the rest holds what people wrote. */
function factsOf(payload: PushPayload | null) {
  const text = (value: unknown) => (typeof value === 'string' ? value : '')
  return {
    key: text(payload?.['key']),
    kind: text(payload?.['kind']),
    unread: !ReadNotification.isReadNotification(payload),
  }
}

function shouldShow(message: PushMessage): boolean {
  try {
    if (!navigationRef.current) throw new Error('No navigation present')
    const isShown = shouldPresentNotification(message, navigationRef.current.getCurrentRoute())
    if (!isShown) LogManager.info('push_notifications', 'Not presenting notification', factsOf(message.payload))
    return isShown
  } catch (error) {
    LogManager.warn('push_notifications', 'Error checking notification presentation', error)
    return true
  }
}

async function logArrival(payload: PushPayload | null): Promise<void> {
  try {
    const facts = factsOf(payload)
    LogManager.info('push_notifications:', `Received background notification: ${JSON.stringify(facts)}`)
    await AnalyticsManager.logEvent('update_badge_count', facts)
  } catch (error) {
    LogManager.error('Error logging event', { error })
  }
}

push.decideInForeground(shouldShow)

push.defineBackgroundTask(BACKGROUND_NOTIFICATION_TASK, async (payload) => {
  logArrival(payload)
  const isRead = ReadNotification.isReadNotification(payload)
  await Promise.all([updateBadgeCount(), isRead && ReadNotification.dismiss(payload)])
})
