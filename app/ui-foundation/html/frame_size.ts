import type { ViewStyle } from 'react-native'

const usualProportions = 16 / 9

const inPoints = (length = '') => (/^\s*\d+(\.\d+)?\s*(px)?\s*$/.test(length) ? Number.parseFloat(length) : 0)

/** A frame keeps the proportions that it states, and is never wider than the text. */
export function frameSize(stated: Record<'width' | 'height', string | undefined>, contentWidth: number): ViewStyle {
  const width = inPoints(stated.width)
  const height = inPoints(stated.height)
  // "100%" by 400: the height doesn't follow the width.
  if (!width && height) return { width: '100%', height }
  return {
    width: Math.min(width || contentWidth, contentWidth),
    maxWidth: '100%',
    aspectRatio: height ? width / height : usualProportions,
  }
}
