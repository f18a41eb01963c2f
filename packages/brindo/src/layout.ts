import { Dimensions } from 'react-native'
import { type Phone, phone } from './host'

const marginOn = (name: Phone) => (name === 'ios' ? 20 : 16)

export const platformMargin = marginOn(phone())
export const tabBarHeight = 60
export const maxHeaderFontSizeMultiplier = 1.3
export const maxBottomBarFontMultiplier = 1.5

const steps = new Set([0.5, 1, 1.5, 2, 2.5, 3, 3.5, 4, 5, 6, 7, 8])

/** Points of a step of the 8-point grid; 0 for a step that the grid doesn't have. */
export const space = (step: number) => (steps.has(step) ? step * 8 : 0)

type ColumnOptions = { inset?: boolean; containerWidth?: number; columns?: number; gap?: number }

export function getColumnWidth({
  inset = true,
  containerWidth = Dimensions.get('window').width,
  columns = 1,
  gap = 0,
}: ColumnOptions = {}) {
  const margins = inset ? 2 * marginOn(phone()) : 0
  return Math.floor((containerWidth - margins - gap * (columns - 1)) / columns)
}
