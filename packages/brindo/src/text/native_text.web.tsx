import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'
import { useScaledStyle } from './scaled_text'

export function NativeText(props: TextProps) {
  const style = useScaledStyle(props)
  const { flex, flexShrink } = StyleSheet.flatten(style) ?? {}
  const { numberOfLines, ellipsizeMode, children } = props
  const isCutInside = numberOfLines === 1 && ellipsizeMode === 'middle' && typeof children === 'string'
  return (
    <Text {...props} style={[flex || flexShrink ? styles.shrinking : null, style, isCutInside && styles.inTwo]}>
      {isCutInside ? <CutInside text={children} /> : children}
    </Text>
  )
}

/** Browsers cut a line only at its end. */
const CutInside = ({ text }: { text: string }) => (
  <>
    <Text numberOfLines={1} style={styles.start}>
      {text.slice(0, -ENDING)}
    </Text>
    <Text style={styles.end}>{text.slice(-ENDING)}</Text>
  </>
)

/** So many letters always stay. */
const ENDING = 8

const styles = StyleSheet.create({
  // A phone breaks a word that is too long for the line; a browser would let it push the text out of its row.
  shrinking: { minWidth: 0 },
  inTwo: { display: 'flex', flexDirection: 'row' },
  // The blank between the two stays.
  start: { flexShrink: 1, whiteSpace: 'pre' } as TextStyle,
  end: { flexShrink: 0, whiteSpace: 'pre' } as TextStyle,
})
