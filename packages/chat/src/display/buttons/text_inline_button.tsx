/*
 * Draws an underlined link that can stand inside a sentence. It is a text and not a Pressable, so
 * it handles the press feedback itself, with a state that only Android's press events change.
 */
import { fade } from 'brindo/color-shades'
import { phone } from 'brindo/host'
import { ariaState } from 'brindo/primitives'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { platformFontWeightMedium } from '../../theme/constants'
import { Text, type TextProps } from '../text'
import { type ButtonAppearance, getColorKey, useButtonColorOptionMap } from './button_colors'

type TextInlineButtonProps = TextProps & { appearance?: ButtonAppearance | undefined }

/** A text itself, so that it stands in a line of text. It has no limit of lines: in a browser that stops its wrapping. */
export function TextInlineButton({
  appearance = 'interaction',
  disabled = false,
  onPress,
  style,
  ...props
}: TextInlineButtonProps) {
  const color = useButtonColorOptionMap()[getColorKey({ disabled, appearance })]
  const [isPressed, setIsPressed] = useState(false)
  // Only the letters fade during a press; the underline keeps the full colour.
  const look = { color: isPressed ? fade(color, 0.5) : color, textDecorationColor: color }
  return (
    <Text
      accessibilityRole="button"
      {...ariaState({ disabled })}
      {...(!disabled && { onPress })}
      {...(!disabled &&
        phone() === 'android' && { onPressIn: () => setIsPressed(true), onPressOut: () => setIsPressed(false) })}
      {...props}
      style={[styles.link, look, style]}
    />
  )
}

const styles = StyleSheet.create({
  link: { fontWeight: platformFontWeightMedium, textDecorationLine: 'underline', textDecorationStyle: 'solid' },
})
