import { useSafeAreaFrame, useSafeAreaInsets } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'

const onAndroid = operatingSystem === 'android'

function barHeight(isModal: boolean, isLandscape: boolean) {
  if (onAndroid) return 64
  if (isModal) return 56
  return isLandscape ? 32 : 44
}

/** The height of a stack's usual header, status bar included. A browser gets that of the phone it passes for. */
export function useHeaderHeight({ modal = false } = {}): number {
  const { width, height } = useSafeAreaFrame()
  const { top } = useSafeAreaInsets()
  return barHeight(modal, width > height) + Math.max(0, onAndroid ? top : top - 5)
}
