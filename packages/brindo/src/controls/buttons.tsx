import type { ReactNode } from 'react'
import {
  type StyleProp,
  StyleSheet,
  type TextProps,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import { ariaState } from '../aria_state'
import { useFontScale } from '../host'
import { Icon, type IconType } from '../icons/icon'
import type { Optional } from '../optional'
import { Avatar } from '../pictures/avatar'
import { GradientFill } from '../pictures/gradient_fill'
import { fontFamily } from '../text/font_family'
import { NativeText } from '../text/native_text'
import { useTheme } from '../theme/theme_context'
import { type ButtonFlags, buttonForm, touchMargin } from './button_form'

export type ButtonProps = ButtonFlags &
  Optional<{
    text: string
    onPress: TouchableOpacityProps['onPress']
    onLongPress: TouchableOpacityProps['onLongPress']
    hitSlop: TouchableOpacityProps['hitSlop']
    testID: string
    accessibilityLabel: string
    accessibilityHint: string
    accessibilityRole: ViewProps['accessibilityRole']
    accessibilityState: ViewProps['accessibilityState']
    accessibilityValue: ViewProps['accessibilityValue']
    /** Takes the place of the gradient. */
    bgColor: string
    icon: string
    iconType: IconType
    iconStyle: StyleProp<TextStyle>
    iconRight: string
    iconRightType: IconType
    iconRightStyle: StyleProp<TextStyle>
    /** Only shown on a `badge`. */
    avatarUrl: string
    avatarScale: number
    avatarStyle: StyleProp<ViewStyle>
    style: StyleProp<ViewStyle>
    buttonInnerStyle: StyleProp<ViewStyle>
    textStyle: StyleProp<TextStyle>
    /** Keeps the label on one line. */
    preserveWhitespace: boolean
    allowFontScaling: boolean
    adjustsFontSizeToFit: boolean
    minimumFontScale: number
    maxFontSizeMultiplier: number
  }>

export function Button({ onPress, onLongPress, ...props }: ButtonProps) {
  const { disabled = false, testID, accessibilityHint = '', accessibilityRole = 'button' } = props
  const margin = touchMargin(props)
  // An icon alone is no wider than it is high.
  const side = props.text ? 0 : margin
  return (
    <TouchableOpacity
      disabled={disabled}
      onPress={onPress}
      onLongPress={onLongPress}
      hitSlop={props.hitSlop ?? { top: margin, bottom: margin, left: side, right: side }}
      testID={disabled ? undefined : testID}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={props.accessibilityLabel}
      accessibilityHint={accessibilityHint}
      {...ariaState(props.accessibilityState)}
      accessibilityValue={props.accessibilityValue}
    >
      <ButtonFace {...props} />
    </TouchableOpacity>
  )
}

function ButtonFace({ text = '', badge, avatarUrl, avatarScale = 32, bgColor, ...props }: ButtonProps) {
  const theme = useTheme()
  const scale = useFontScale(props.maxFontSizeMultiplier)
  const hasAvatar = Boolean(badge && avatarUrl)
  const form = buttonForm({ ...props, badge }, theme, scale, { hasAvatar, bgColor })

  return (
    <Fill
      colors={form.fill}
      style={[
        { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', borderRadius: 20 * scale },
        form.outer,
        form.compactShape,
        props.style,
      ]}
    >
      <View style={[styles.inside, form.inner, props.buttonInnerStyle]}>
        <Icon
          name={props.icon}
          type={props.iconType}
          style={[{ marginRight: 6 * scale }, form.label, props.iconStyle]}
        />
        {hasAvatar && (
          <Avatar
            image={avatarUrl}
            size={avatarScale}
            style={[props.avatarStyle, badge && props.disabled && { opacity: 0.35 }]}
          />
        )}
        <NativeText
          allowFontScaling={props.allowFontScaling}
          adjustsFontSizeToFit={props.adjustsFontSizeToFit}
          minimumFontScale={props.minimumFontScale}
          maxFontSizeMultiplier={props.maxFontSizeMultiplier}
          style={[
            { backgroundColor: 'transparent', flexShrink: 1, fontFamily, fontWeight: '700', textAlign: 'center' },
            form.label,
            props.textStyle,
          ]}
        >
          {props.preserveWhitespace ? text.replaceAll(' ', '\u00A0') : text}
        </NativeText>
        <Icon
          name={props.iconRight}
          type={props.iconRightType}
          style={[{ marginLeft: 6 * scale }, form.label, props.iconRightStyle]}
        />
      </View>
    </Fill>
  )
}

const styles = StyleSheet.create({
  // Fills a stretched button, so that a ring stays a ring.
  inside: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', flexGrow: 1, flexShrink: 1 },
})

function Fill({ colors, style, children }: { colors: readonly [string, string] } & ViewProps) {
  const [start, end] = colors
  if (start !== end) {
    return (
      <GradientFill colors={colors} style={style}>
        {children}
      </GradientFill>
    )
  }
  return <View style={[style, start !== 'transparent' && { backgroundColor: start }]}>{children}</View>
}

type TextLinkProps = TextProps & { children?: ReactNode }

export function TextLink({ style, ...props }: TextLinkProps) {
  const { brand } = useTheme()
  return <NativeText accessibilityRole="link" {...props} style={[{ fontFamily, color: brand, fontSize: 16 }, style]} />
}
