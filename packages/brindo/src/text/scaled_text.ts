import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { useFontScale } from '../host'

type ScalableText = {
  style?: StyleProp<TextStyle>
  allowFontScaling?: boolean | undefined
  maxFontSizeMultiplier?: number | null | undefined
}

/** Browsers know no font scale, so there a text takes this style, which grows by it as the text does on the phone. */
export function useScaledStyle({ style, allowFontScaling, maxFontSizeMultiplier }: ScalableText): StyleProp<TextStyle> {
  const fontScale = useFontScale(maxFontSizeMultiplier)
  const scale = allowFontScaling === false ? 1 : fontScale
  return scale === 1 ? style : [style, scaled(StyleSheet.flatten(style) ?? {}, scale)]
}

const scaled = ({ fontSize, lineHeight }: TextStyle, scale: number) => ({
  ...(fontSize && { fontSize: fontSize * scale }),
  ...(lineHeight && { lineHeight: lineHeight * scale }),
})
