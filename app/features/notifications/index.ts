export { SwipeableNotification } from './inbox/swipeable_notification'
export { useNotifications } from './inbox/use_notifications'
export { registerForPushNotifications } from './push/device_token'
export { pushToken } from './push/push_token'
