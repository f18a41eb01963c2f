import type { StyleProp, ViewStyle } from 'react-native'
import { SvgXml } from 'react-native-svg'

type SvgDrawingProps = { svg: string; style?: StyleProp<ViewStyle> }

/** Draws an SVG document as large as its box allows. */
export function SvgDrawing({ svg, style }: SvgDrawingProps) {
  return <SvgXml xml={svg} width="100%" height="100%" style={style} />
}
