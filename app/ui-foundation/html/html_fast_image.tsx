import { Icon, Image, platformMargin, Spinner } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { useEffect, useState } from 'react'
import { Image as PlatformImage, StyleSheet, View, type ViewStyle } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'

type PictureSize = { width: number; height: number }

type HtmlFastImageProps = {
  source: string
  /** What it shows, for those who can't see it. */
  label?: string | undefined
}

/** A picture in its own size, made smaller where the screen is narrower. */
export const HtmlFastImage = (props: HtmlFastImageProps) => <Picture key={props.source} {...props} />

function Picture({ source, label }: HtmlFastImageProps) {
  const { name, surface0, surface2, iconContrastLow } = useTheme()
  const contentWidth = useWindowDimensions().width - 2 * platformMargin
  const [size, setSize] = useState<PictureSize>()
  const [isLoaded, setIsLoaded] = useState(false)
  const [hasFailed, setHasFailed] = useState(!source)

  useEffect(() => {
    if (!source) return
    let isShown = true
    PlatformImage.getSize(
      source,
      (width, height) => isShown && (width && height ? setSize({ width, height }) : setHasFailed(true)),
      () => isShown && setHasFailed(true),
    )
    return () => {
      isShown = false
    }
  }, [source])

  const described = label
    ? ({ accessible: true, accessibilityRole: 'image', accessibilityLabel: label } as const)
    : { 'aria-hidden': true }
  if (hasFailed) {
    return (
      <View {...described} style={[styles.box, styles.failed]}>
        <Icon name="photos-ios" size={24} style={{ color: iconContrastLow }} />
      </View>
    )
  }
  const background = !isLoaded && { backgroundColor: name === 'light' ? surface2 : surface0 }
  // On Android a fresh view shows the picture once it has loaded.
  const isFinal = isLoaded || operatingSystem === 'ios'
  return (
    <View {...described} style={[styles.box, pictureBox(size, contentWidth), background]}>
      {!(isLoaded && size) && <Spinner size={40} />}
      <Image
        key={`${source}-${isFinal ? 1 : 0}`}
        source={{ uri: source, priority: 'high' }}
        resizeMode="contain"
        defaultLoading={false}
        onLoadEnd={() => setIsLoaded(true)}
        onError={() => setHasFailed(true)}
        style={[StyleSheet.absoluteFill, { opacity: size ? 1 : 0 }]}
      />
    </View>
  )
}

/** Each of its pixels counts as one point. */
function pictureBox(size: PictureSize | undefined, contentWidth: number): ViewStyle {
  if (!size) return { width: contentWidth, height: 64 }
  return { width: Math.min(size.width, contentWidth), aspectRatio: size.width / size.height }
}

const styles = StyleSheet.create({
  // In a list or a quote there is less room than on the screen.
  box: { marginHorizontal: 'auto', maxWidth: '100%' },
  failed: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
