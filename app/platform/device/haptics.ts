import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
} from 'expo-haptics'
import { Vibration } from 'react-native'
import type { HapticKind } from './haptic_kinds'
import { operatingSystem } from './operating_system'

const onIos: Record<HapticKind, () => Promise<void>> = {
  notificationSuccess: () => notificationAsync(NotificationFeedbackType.Success),
  notificationWarning: () => notificationAsync(NotificationFeedbackType.Warning),
  notificationError: () => notificationAsync(NotificationFeedbackType.Error),
  impactLight: () => impactAsync(ImpactFeedbackStyle.Light),
  impactMedium: () => impactAsync(ImpactFeedbackStyle.Medium),
  impactHeavy: () => impactAsync(ImpactFeedbackStyle.Heavy),
  rigid: () => impactAsync(ImpactFeedbackStyle.Rigid),
  soft: () => impactAsync(ImpactFeedbackStyle.Soft),
}

// These heed the system's setting for touch feedback; the library's other calls vibrate regardless.
const onAndroid: Record<HapticKind, AndroidHaptics> = {
  notificationSuccess: AndroidHaptics.Confirm,
  notificationWarning: AndroidHaptics.Reject,
  notificationError: AndroidHaptics.Reject,
  impactLight: AndroidHaptics.Virtual_Key,
  impactMedium: AndroidHaptics.Context_Click,
  impactHeavy: AndroidHaptics.Long_Press,
  rigid: AndroidHaptics.Keyboard_Tap,
  soft: AndroidHaptics.Clock_Tick,
}

const shortVibration = 40

/** A phone without a haptic engine vibrates briefly instead. */
export function playHaptic(kind: HapticKind) {
  const played = operatingSystem === 'android' ? performAndroidHapticsAsync(onAndroid[kind]) : onIos[kind]()
  played.catch(() => Vibration.vibrate(shortVibration))
}
