import { Text, type TextStyle } from 'react-native'
import { type IconType, useFontIcons } from './icon_fonts'

type FontGlyphProps = { type: IconType; name: string; solid?: boolean | undefined; style: TextStyle }

const emSpace = '\u2003'

export function FontGlyph({ type, name, solid = false, style }: FontGlyphProps) {
  const Icons = useFontIcons(type, name, solid)

  if (!Icons) {
    return (
      <Text allowFontScaling={false} style={style}>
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
