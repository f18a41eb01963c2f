// None shows while the app is put away, and Android takes one away, unanswered, for the next. Read in
// RCTAlertController.mm and DialogModule.kt of react-native.
import { Alert, type AlertButton, type AlertOptions, AppState, Platform } from 'react-native'

/** The latest lies on top. */
export const alerts: { title: string; message: string; buttons: AlertButton[]; options: AlertOptions }[] = []

Alert.alert = (title, message, buttons = [{ text: 'OK' }], options = {}) => {
  if (AppState.currentState === 'background') return
  if (Platform.OS === 'android') alerts.length = 0
  alerts.push({ title: title ?? '', message: message ?? '', buttons, options })
}
