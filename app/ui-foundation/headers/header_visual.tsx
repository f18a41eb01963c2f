import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { LinearGradient } from '@/platform/drawing/linear_gradient'
import { SetSystemBarsStyles } from '../system_bars_styles'
import { type PosterMotion, zoomOrigin } from './poster_motion'

const onAndroid = operatingSystem === 'android'

type HeaderVisualProps = {
  /** Without one the poster is a plain surface. */
  headerVisual?: ReactNode
  /** Leaves out the shade that clock and battery stand out from. */
  hideHeaderGradient?: boolean | undefined
  height: number
  motion: PosterMotion
}

/** The picture behind a screen's content, which fades and moves away as the content is scrolled over it. */
export function HeaderVisual({ headerVisual, hideHeaderGradient, height, motion }: HeaderVisualProps) {
  const { surface0, tint3 } = useTheme()
  const { posterOpacity: opacity, posterOffset, posterZoom, posterZoomOffset } = motion
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        { backgroundColor: surface0, opacity, transform: [{ translateY: posterOffset }] },
      ]}
    >
      {hideHeaderGradient ? (
        !onAndroid && <SetSystemBarsStyles scenario="dark" />
      ) : (
        <LinearGradient colors={['rgba(0,0,0,0.3)', 'rgba(0,0,0,0)']} style={styles.shade} />
      )}
      <Animated.View
        style={[
          styles.poster,
          {
            height: onAndroid ? height : height - 2,
            backgroundColor: tint3,
            transform: [{ translateY: posterZoomOffset }, { scale: posterZoom }],
          },
        ]}
      >
        {headerVisual}
      </Animated.View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: 50, zIndex: 300 },
  poster: { alignItems: 'center', justifyContent: 'center', transformOrigin: zoomOrigin },
})
