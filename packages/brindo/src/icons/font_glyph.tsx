import { Text, type TextStyle } from 'react-native'
import { type IconType, useFontIcons } from './icon_fonts'

type FontGlyphProps = { type: IconType; name: string; solid?: boolean | undefined; style: TextStyle }

const emSpace = '\u2003'

export function FontGlyph({ type, name, solid = false, style }: FontGlyphProps) {
  const Icons = useFontIcons(type, name, solid)

  if (!Icons) {
    // About as high as the icon will be: what stands below must not move away from under a finger. A line height would
    // also change the line of text in which some icons stand.
    return (
      <Text allowFontScaling={false} style={[{ height: style.fontSize }, style]}>
        {emSpace}
      </Text>
    )
  }
  if (!Object.hasOwn(Icons.glyphMap, name)) return <WarningGlyph style={style} />
  return <Icons aria-hidden name={name} style={style} />
}

export const WarningGlyph = ({ style }: { style: TextStyle }) => (
  <FontGlyph type="FontAwesome" name="exclamation-triangle" style={style} />
)
