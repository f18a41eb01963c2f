import { useState } from 'react'
import { Platform, Image as PlatformImage, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { phone } from '../host'
import { Spinner } from '../loading/spinner'
import type { Optional } from '../optional'
import { useTheme } from '../theme/theme_context'
import { CachingImage, type ImageProgressEventData } from './caching_image'

export const BRINDO_IMAGE_ZINDEX = 300

type PictureSize = { width: number; height: number }

export type ResizeMode = 'cover' | 'contain' | 'fill' | 'none' | 'scale-down'

export type ImageProps = Optional<{
  source: Optional<{ uri: string; priority: 'low' | 'normal' | 'high'; cacheKey: string }>
  style: StyleProp<ViewStyle>
  resizeMode: ResizeMode
  onLoad: (size: PictureSize) => void
  onLoadEnd: () => void
  onError: () => void
  onProgress: (event: ImageProgressEventData) => void
  loadingBackgroundStyles: StyleProp<ViewStyle>
  loaderSize: number
  /** Whether a spinner lies over the picture until it has loaded or failed. */
  defaultLoading: boolean
}>

export function Image({
  source = {},
  style,
  resizeMode = 'cover',
  onLoad,
  onLoadEnd,
  onError,
  onProgress,
  loadingBackgroundStyles,
  loaderSize = 24,
  defaultLoading = true,
}: ImageProps) {
  const { surface3 } = useTheme()
  const [loading, setLoading] = useState(defaultLoading)
  const { uri, priority = 'normal', cacheKey } = source

  const finishLoading = ({ width, height }: PictureSize) => {
    setLoading(false)
    onLoad?.({ width, height })
  }

  const fail = () => {
    setLoading(false)
    onError?.()
  }

  return (
    <View
      aria-hidden
      style={[{ backgroundColor: 'transparent', zIndex: BRINDO_IMAGE_ZINDEX, overflow: 'hidden' }, style]}
    >
      {phone() === 'ios' && uri?.startsWith('ph://') ? (
        <PlatformImage
          source={{ uri }}
          onLoad={({ nativeEvent }) => finishLoading(nativeEvent.source)}
          onError={fail}
          style={[StyleSheet.absoluteFill, { objectFit: resizeMode }]}
        />
      ) : (
        <CachingImage
          // On Android a fresh view shows the picture once it has loaded.
          key={Platform.OS === 'android' ? String(loading) : undefined}
          source={{ ...(uri && { uri }), ...(cacheKey && { cacheKey }) }}
          recyclingKey={uri ?? null}
          priority={priority}
          contentFit={resizeMode}
          cachePolicy="memory-disk"
          onLoad={(event) => finishLoading(event.source)}
          onLoadEnd={() => onLoadEnd?.()}
          onError={fail}
          onProgress={(event) => onProgress?.(event)}
          style={StyleSheet.absoluteFill}
        />
      )}
      {loading && (
        <View style={[StyleSheet.absoluteFill, { backgroundColor: surface3 }, loadingBackgroundStyles]}>
          <Spinner size={loaderSize} />
        </View>
      )}
    </View>
  )
}
