export { SwipeableNotification } from './inbox/swipeable_notification'
export { useNotifications } from './inbox/use_notifications'
export { registerDeviceAgain } from './push/device_token'
export { pushToken } from './push/push_token'
