import { Button, type ButtonProps, getColumnWidth, useFontScale } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { type ButtonLook, buttonLook } from './block_looks'

interface BlockButtonProps extends Pick<ButtonProps, 'accessibilityRole' | 'onPress' | 'style'> {
  text: string | undefined
  look?: ButtonLook
  /** Of the column that it stands in, if there is more than one. */
  columnWidth?: number
}

/** Generous: a letter of the label, and what a button has on both sides of it. Both grow with the text. */
const LETTER = 10
const SIDES = 64

/** A button with a label that the church has written. One that is too long takes several lines; without any there is no button. */
export function BlockButton({ text, look = {}, columnWidth, style, ...props }: BlockButtonProps) {
  const { width } = useWindowDimensions()
  const fontScale = useFontScale()
  if (!text?.trim()) return null

  const room = columnWidth ?? getColumnWidth({ containerWidth: width })
  const fitsInOneLine = (text.length * LETTER + SIDES) * fontScale <= room
  const form = buttonLook(look)
  const tight = !fitsInOneLine && styles.tight
  return (
    <View style={{ maxWidth: room }}>
      <Button
        {...props}
        {...form}
        text={text}
        preserveWhitespace={fitsInOneLine}
        style={[!form.secondary && tight, style]}
        // Within the ring.
        buttonInnerStyle={form.secondary && tight}
      />
    </View>
  )
}

const styles = StyleSheet.create({ tight: { paddingHorizontal: 12 } })
