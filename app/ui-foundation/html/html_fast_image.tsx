import { Icon, Image, platformMargin, Spinner } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { useState } from 'react'
import { PixelRatio, StyleSheet, View, type ViewStyle } from 'react-native'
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
  const screen = useWindowDimensions()
  const [size, setSize] = useState<PictureSize>()
  const [hasFailed, setHasFailed] = useState(!source)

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
  const measure = (found: PictureSize) => (found.width > 0 && found.height > 0 ? setSize(found) : setHasFailed(true))
  const background = !size && { backgroundColor: name === 'light' ? surface2 : surface0 }
  // On Android a fresh view shows the picture once it has loaded.
  const isFinal = !!size || operatingSystem === 'ios'
  return (
    <View {...described} style={[styles.box, pictureBox(size, screen.width - 2 * platformMargin), background]}>
      {!size && <Spinner size={40} />}
      <Image
        key={`${source}-${isFinal ? 1 : 0}`}
        source={{ uri: source, priority: 'high' }}
        resizeMode="contain"
        defaultLoading={false}
        onLoad={size ? undefined : measure}
        onError={() => setHasFailed(true)}
        style={size ? StyleSheet.absoluteFill : [styles.unmeasured, measuringBox(screen)]}
      />
    </View>
  )
}

/** Each of its pixels counts as one point. */
function pictureBox(size: PictureSize | undefined, contentWidth: number): ViewStyle {
  if (!size) return { width: contentWidth, height: 64 }
  return { width: Math.min(size.width, contentWidth), aspectRatio: size.width / size.height }
}

/** Android tells the size to which it has reduced a picture for its view: here, to no fewer pixels than can count. */
function measuringBox(screen: PictureSize): ViewStyle {
  const width = Math.max(screen.width, screen.height) / PixelRatio.get()
  return { width, height: 50 * width }
}

const styles = StyleSheet.create({
  // In a list or a quote there is less room than on the screen.
  box: { marginHorizontal: 'auto', maxWidth: '100%', overflow: 'hidden' },
  unmeasured: { position: 'absolute', top: 0, left: 0, opacity: 0 },
  failed: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
})
