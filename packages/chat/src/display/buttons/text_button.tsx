/*
 * Draws a button that is only text, without a box around it. The colour follows the disabled state
 * or else the appearance, a press halves the opacity, and the options for text scaling pass
 * through to the text.
 */
import type { Optional } from 'brindo/primitives'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type TextStyle } from 'react-native'
import { platformFontWeightMedium } from '../../theme/constants'
import { useScalableNumberOfLines } from '../../theme/font_scale'
import { Text, type TextVariant } from '../text'
import { type ButtonAppearance, getColorKey, type TitleScaling, useButtonColorOptionMap } from './button_colors'
import type { PlainPressableProps } from './platform_pressable'

export type TextButtonProps = Omit<PlainPressableProps, 'children'> &
  TitleScaling &
  Optional<{ children: ReactNode; appearance: ButtonAppearance; variant: TextVariant; textStyle: StyleProp<TextStyle> }>

export function TextButton({
  children,
  appearance = 'interaction',
  variant,
  disabled = false,
  textStyle,
  style,
  maxFontSizeMultiplier,
  minimumFontScale,
  adjustsFontSizeToFit = false,
  allowFontScaling = true,
  ...props
}: TextButtonProps) {
  // A disabled button gets the disabled colour whatever its appearance.
  const color = useButtonColorOptionMap()[getColorKey({ disabled, appearance })]
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      hitSlop={10}
      style={({ pressed }) => [pressed && { opacity: 0.5 }, style]}
      {...props}
    >
      <Text
        variant={variant}
        numberOfLines={useScalableNumberOfLines(1)}
        {...{ maxFontSizeMultiplier, minimumFontScale, adjustsFontSizeToFit, allowFontScaling }}
        style={[{ color, fontWeight: platformFontWeightMedium }, textStyle]}
      >
        {children}
      </Text>
    </Pressable>
  )
}
