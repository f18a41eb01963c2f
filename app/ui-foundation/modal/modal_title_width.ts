import type { OperatingSystem } from '@/platform/device/operating_system'

interface HeaderSpace {
  phone: OperatingSystem
  windowWidth: number
  fontScale: number
  insets: { left: number; right: number }
  hasLeftButton: boolean
  hasRightButton: boolean
}

export const iosButtonWidth = 84

/** How wide a sheet's title may grow before it meets the buttons beside it. */
export function modalTitleWidth({ phone, windowWidth, fontScale, insets, ...buttons }: HeaderSpace): number {
  const buttonWidth = phone === 'ios' ? iosButtonWidth * fontScale : 72
  const left = buttons.hasLeftButton ? buttonWidth : 16
  const right = buttons.hasRightButton ? buttonWidth : 16
  const edges = phone === 'ios' ? 2 * Math.max(insets.left, insets.right) : insets.left + insets.right
  return windowWidth - left - right - edges
}
