import { useMemo } from 'react'
import type { Animated } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import type { AnimatedNumber } from './header_button_border_opacity'

/** Scrolled this far, the poster begins to fade. */
const fadeStart = 40

/** A poster of 16 by 9, unless the screen wants another height. On a phone's side it leaves room for the content. */
export function posterHeightFor(window: { width: number; height: number }, wanted?: number): number {
  const height = Math.min(wanted || Math.floor(window.width * 0.5625), Math.floor(window.height / 2))
  return height > 40 ? height : 80
}

export const useTransitionPosterHeight = (wanted?: number) => posterHeightFor(useWindowDimensions(), wanted)

type Range = [from: number, to: number]

/** How the parts of a screen with a poster follow its scroll offset: from where to where, and what they become. */
export function posterRanges(posterHeight: number) {
  // The animation library refuses a range that runs backwards, as it would for a poster lower than 80.
  const fading: Range = [fadeStart, Math.max(fadeStart, posterHeight - fadeStart)]
  const pulledDown: Range = [-posterHeight, 0]
  return {
    titleOpacity: [fading, [0, 1]],
    backdropOpacity: [fading, [0.4, 0]],
    posterOpacity: [fading, [1, 0]],
    posterOffset: [
      [0, posterHeight],
      [-1, -posterHeight / 2],
    ],
    posterZoom: [pulledDown, [2, 1]],
    posterZoomOffset: [pulledDown, [20, 1]],
  } satisfies Record<string, [Range, Range]>
}

/** The line that the poster grows from: so it always reaches from the top of the screen down to the pulled content. */
export const zoomOrigin = '50% 19px'

export type PosterMotion = Record<keyof ReturnType<typeof posterRanges>, AnimatedNumber>

export function usePosterMotion(offset: Animated.Value, posterHeight: number): PosterMotion {
  return useMemo(() => {
    const follow = ([inputRange, outputRange]: [Range, Range]) =>
      offset.interpolate({ inputRange, outputRange, extrapolate: 'clamp' })
    const entries = Object.entries(posterRanges(posterHeight)).map(([name, ranges]) => [name, follow(ranges)])
    return Object.fromEntries(entries)
  }, [offset, posterHeight])
}
