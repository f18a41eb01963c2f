import type { HapticKind } from './haptic_kinds'
import { offerToTests } from './test_object'

const played: HapticKind[] = []

export function playHaptic(kind: HapticKind) {
  played.push(kind)
  globalThis.navigator?.vibrate?.(40)
}

offerToTests({ haptics: played })
