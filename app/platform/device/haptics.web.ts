import { offerToTests } from '../testing/test_object'
import type { HapticKind } from './haptic_kinds'

const played: HapticKind[] = []

export function playHaptic(kind: HapticKind) {
  played.push(kind)
  globalThis.navigator?.vibrate?.(40)
}

offerToTests({ haptics: played })
