import { useSafeAreaFrame, useSafeAreaInsets } from '../device/display'
import { operatingSystem } from '../device/operating_system'

const onAndroid = operatingSystem === 'android'

function barHeight(isModal: boolean, isLandscape: boolean) {
  if (onAndroid) return 56
  if (isModal) return 56
  return isLandscape ? 32 : 44
}

/** A stack's usual header: its bar, and the room above it. A browser gets those of the phone it passes for. */
export function useHeaderSize({ modal = false } = {}) {
  const { width, height } = useSafeAreaFrame()
  const { top } = useSafeAreaInsets()
  return { bar: barHeight(modal, width > height), statusBar: Math.max(0, onAndroid ? top : top - 5) }
}

/** The height of a stack's usual header, status bar included. */
export function useHeaderHeight({ modal = false } = {}): number {
  const { bar, statusBar } = useHeaderSize({ modal })
  return bar + statusBar
}
