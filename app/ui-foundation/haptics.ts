import { playHaptic } from '@/platform/device/haptics'

/** What the phone lets people feel. It heeds their setting for touch feedback. */
export const haptics = {
  notificationSuccess: () => playHaptic('notificationSuccess'),
  notificationWarning: () => playHaptic('notificationWarning'),
  notificationError: () => playHaptic('notificationError'),
  impactLight: () => playHaptic('impactLight'),
  impactMedium: () => playHaptic('impactMedium'),
  impactHeavy: () => playHaptic('impactHeavy'),
  rigid: () => playHaptic('rigid'),
  soft: () => playHaptic('soft'),
}
