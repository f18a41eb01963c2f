import { ariaState, type Optional } from 'brindo/primitives'
import { type ComponentType, useCallback, useLayoutEffect, useRef, useState } from 'react'
import {
  type ImageErrorEvent,
  type ImageLoadEvent,
  Image as NativeImage,
  type ImageProps as NativeImageProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { useChatTheme } from '../theme/theme_context'
import { Spinner } from './spinner'

export type ImageProps = NativeImageProps &
  Optional<{
    defaultLoading: boolean
    /** The caller's own reason to show the loader. */
    loading: boolean
    hideLoader: boolean
    loaderSize: number
    loadingBackgroundStyles: StyleProp<ViewStyle>
    wrapperStyle: StyleProp<ViewStyle>
    /** Needs an `ImageComponent` that can be animated. The animation library is large, so the caller brings it. */
    animatedImageStyle: object
    ImageComponent: ComponentType<NativeImageProps>
  }>

/** Grey until it has loaded, with a spinner until it has loaded or failed. Without `alt` it is decoration. */
export function Image(props: ImageProps) {
  const { uri } = (props.source ?? {}) as { uri?: string }
  // Another address begins anew. Lists hand their rows on to others, whose picture would stay until the next has loaded.
  return <OnePicture key={uri} {...props} />
}

function OnePicture({
  defaultLoading = true,
  loading = false,
  hideLoader = false,
  loaderSize = 24,
  loadingBackgroundStyles,
  wrapperStyle,
  animatedImageStyle,
  ImageComponent = NativeImage,
  onLoad,
  onError,
  style,
  alt,
  onAccessibilityTap,
  ...props
}: ImageProps) {
  const backgroundColor = useChatTheme().colors.fillColorNeutral070
  const [isLoading, setIsLoading] = useState(defaultLoading)
  const busy = isLoading || loading
  const { width = '100%', height = '100%', borderRadius = 0 } = StyleSheet.flatten(style) ?? {}

  // In a browser other handlers make the picture load again.
  const newest = useRef({ onLoad, onError })
  useLayoutEffect(() => {
    newest.current = { onLoad, onError }
  })
  const handleLoad = useCallback((event: ImageLoadEvent) => {
    setIsLoading(false)
    newest.current.onLoad?.(event)
  }, [])
  const handleError = useCallback((event: ImageErrorEvent) => {
    setIsLoading(false)
    newest.current.onError?.(event)
  }, [])

  return (
    <View
      collapsable={false}
      style={wrapperStyle}
      {...(onAccessibilityTap && { onAccessibilityTap })}
      {...(alt
        ? { accessible: true, role: 'img', 'aria-label': alt, ...ariaState({ busy }) }
        : { 'aria-hidden': true })}
    >
      <ImageComponent
        // Android would decode a photo whole, at 50 MB each. For new ones the service has no smaller copy yet.
        resizeMethod="resize"
        {...props}
        alt={busy ? '' : (alt ?? '')}
        onLoad={handleLoad}
        onError={handleError}
        style={[{ backgroundColor, width, height }, style, animatedImageStyle]}
      />
      {busy && !hideLoader && (
        <View style={[styles.overlay, { width, height, borderRadius, backgroundColor }, loadingBackgroundStyles]}>
          <Spinner size={loaderSize} style={StyleSheet.absoluteFill} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ overlay: { position: 'absolute', top: 0, left: 0 } })
