import { useWindowDimensions } from 'react-native'

export interface FontScaleBounds {
  maxFontSizeMultiplier?: number | null | undefined
  minFontSizeMultiplier?: number | null | undefined
}

/** The system's text size within the bounds. Where they cross, the lower one wins. */
export function useFontScale({ maxFontSizeMultiplier, minFontSizeMultiplier }: FontScaleBounds = {}): number {
  const { fontScale } = useWindowDimensions()
  return Math.max(Math.min(fontScale, maxFontSizeMultiplier ?? fontScale), minFontSizeMultiplier ?? 0)
}

/** From this text size on, rows stack their parts. */
export const useAtFontScaleBreakpoint = (breakpoint = 1.78): boolean => useFontScale() >= breakpoint

export function useScalableNumberOfLines(lines?: number): number | undefined {
  const isLarge = useAtFontScaleBreakpoint()
  return lines ? lines + Number(isLarge) : undefined
}
