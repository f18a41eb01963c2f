import * as Notifications from 'expo-notifications'
import { defineTask, unregisterAllTasksAsync } from 'expo-task-manager'
import { operatingSystem } from '../device/operating_system'
import { backgroundPayloadOf, messageOf } from './push_shapes'
import type { Push } from './push_types'

const endOf = (subscription: { remove(): void }) => () => subscription.remove()

/** An iPhone gives each push half a minute, and fewer pushes to an app that takes longer. */
const TASK_TIME = 20_000
const endOfTime = () => new Promise<void>((resolve) => setTimeout(resolve, TASK_TIME))

export const push: Push = {
  async setChannel({ id, name, description }) {
    if (operatingSystem !== 'android') return
    // Without `sound` it has the system's default one.
    await Notifications.setNotificationChannelAsync(id, {
      name,
      description,
      importance: Notifications.AndroidImportance.HIGH,
      enableVibrate: true,
    })
  },
  getPermission: async () => (await Notifications.getPermissionsAsync()).status,
  requestPermission: async () => (await Notifications.requestPermissionsAsync()).status,
  getToken: async () => (await Notifications.getDevicePushTokenAsync()).data,
  giveUpToken: () => Notifications.unregisterForNotificationsAsync(),
  onToken: (listener) => endOf(Notifications.addPushTokenListener(({ data }) => listener(data))),
  decideInForeground(shouldShow) {
    Notifications.setNotificationHandler({
      async handleNotification({ request }) {
        const isShown = await shouldShow(messageOf(request))
        return { shouldPlaySound: isShown, shouldShowBanner: isShown, shouldShowList: isShown, shouldSetBadge: false }
      },
    })
  },
  onTap: (listener) =>
    endOf(
      Notifications.addNotificationResponseReceivedListener((tap) => listener(messageOf(tap.notification.request))),
    ),
  getLastTap() {
    const request = Notifications.getLastNotificationResponse()?.notification?.request
    return request ? messageOf(request) : null
  },
  setBadge: async (count) => void (await Notifications.setBadgeCountAsync(count)),
  getTray: async () => (await Notifications.getPresentedNotificationsAsync()).map(({ request }) => messageOf(request)),
  dismiss: (identifier) => Notifications.dismissNotificationAsync(identifier),
  dismissAll: () => Notifications.dismissAllNotificationsAsync(),
  defineBackgroundTask: (name, task) =>
    defineTask(name, ({ data }) => Promise.race([task(backgroundPayloadOf(data)), endOfTime()])),
  registerBackgroundTask: async (name) => void (await Notifications.registerTaskAsync(name)),
  unregisterBackgroundTasks: () => unregisterAllTasksAsync(),
}
