import { Image, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native'

type SvgDrawingProps = { svg: string; style?: StyleProp<ViewStyle> }

/** The browser draws SVG by itself: the phone's drawing library is large. */
export function SvgDrawing({ svg, style }: SvgDrawingProps) {
  return (
    <Image
      aria-hidden
      source={{ uri: `data:image/svg+xml,${encodeURIComponent(svg)}` }}
      resizeMode="contain"
      style={[{ width: '100%', height: '100%' }, style as StyleProp<ImageStyle>]}
    />
  )
}
