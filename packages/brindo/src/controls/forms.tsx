import type { ComponentProps, ReactNode } from 'react'
import {
  type AccessibilityValue,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { useFontScale, useIsCramped } from '../host'
import { Icon, type IconType } from '../icons/icon'
import type { Optional } from '../optional'
import { fontFamily } from '../text/font_family'
import { NativeTextInput } from '../text/native_text_input'
import { Heading, Text, type TextProps } from '../text/typography'
import { useTheme } from '../theme/theme_context'

export type InputProps = ComponentProps<typeof TextInput> &
  Optional<{
    label: string
    labelStyle: StyleProp<TextStyle>
    /** Large, round and centred. */
    primary: boolean
    /** Large and boxed; wins over `primary`. */
    secondary: boolean
    disabled: boolean
  }>

export function Input({ label, labelStyle, primary, secondary, disabled = false, style, ...others }: InputProps) {
  const { text2, text4, topaz, tint5, borderContrastLow } = useTheme()
  const fontScale = useFontScale(others.maxFontSizeMultiplier)
  const round = { height: 44 * fontScale, borderRadius: 22 * fontScale }
  const framed = { borderColor: borderContrastLow }
  const form = secondary ? [styles.secondary, framed] : primary ? [styles.primary, framed, round] : styles.basic
  return (
    <>
      {label && <FieldLabel style={labelStyle}>{label}</FieldLabel>}
      <NativeTextInput
        multiline={false}
        scrollEnabled={false}
        autoCorrect={false}
        autoCapitalize="none"
        selectionColor={topaz}
        // In a large field it is an example. In the others it is often the only word for what they want.
        placeholderTextColor={primary || secondary ? tint5 : text4}
        underlineColorAndroid="transparent"
        editable={!disabled}
        {...others}
        style={[styles.input, { color: text2 }, form, style, disabled && { color: text4 }]}
      />
    </>
  )
}

export type SelectProps = Optional<{
  /** The text of the current choice. */
  title: string
  label: string
  /** The label stands above the row instead of in it. */
  labelOutside: boolean
  labelStyle: StyleProp<TextStyle>
  onPress: () => void
  icon: string
  iconType: IconType
  iconStyle: StyleProp<TextStyle>
  image: ReactNode
  textStyle: StyleProp<TextStyle>
  /** Where a long title is cut. */
  ellipsizeMode: TextProps['ellipsizeMode']
  style: StyleProp<ViewStyle>
  disabled: boolean
  accessibilityLabel: string
  accessibilityHint: string
  accessibilityValue: AccessibilityValue
}>

// Browsers would draw an empty row lower than the others.
const noTitle = '\u00A0'

/** Shows the current choice of a picker; the picker itself belongs to the caller. */
export function Select(props: SelectProps) {
  const { title, label, labelOutside = false, labelStyle, icon, image, disabled = false } = props
  const { surface4, text2, text4, borderContrastLow, iconContrastLow } = useTheme()
  const isCramped = useIsCramped()
  const name = props.accessibilityLabel ?? label
  return (
    <>
      {label && labelOutside && <FieldLabel style={labelStyle}>{label}</FieldLabel>}
      <TouchableOpacity
        onPress={props.onPress}
        disabled={disabled}
        accessibilityRole="button"
        accessibilityState={{ disabled }}
        // Without a name, its text is the name.
        accessibilityValue={{ text: name && title, ...props.accessibilityValue }}
        accessibilityLabel={name}
        accessibilityHint={props.accessibilityHint ?? ''}
        style={StyleSheet.flatten([
          styles.select,
          { borderColor: borderContrastLow },
          disabled && { backgroundColor: surface4 },
          props.style,
        ])}
      >
        {icon && <Icon name={icon} type={props.iconType} style={[{ color: text2 }, props.iconStyle]} />}
        {image && <View style={styles.image}>{image}</View>}
        {label && !labelOutside && (
          <Heading level={4} numberOfLines={1} style={[styles.insideLabel, labelStyle]}>
            {label}
          </Heading>
        )}
        <Text
          numberOfLines={isCramped ? undefined : 1}
          ellipsizeMode={props.ellipsizeMode}
          style={[styles.choice, disabled && { color: text4 }, props.textStyle]}
        >
          {title || noTitle}
        </Text>
        {!disabled && <Icon name="general#down-chevron" style={[styles.chevron, { color: iconContrastLow }]} />}
      </TouchableOpacity>
    </>
  )
}

function FieldLabel({ style, children }: { style?: StyleProp<TextStyle>; children: string }) {
  const { text3 } = useTheme()
  return <Text style={[styles.label, { color: text3 }, style]}>{children}</Text>
}

const large = {
  height: 44,
  backgroundColor: 'transparent',
  fontWeight: '300',
  fontSize: 25,
  borderWidth: 1,
  paddingVertical: 0,
} as const

const styles = StyleSheet.create({
  // The caret shows the focus, as it does on the phone.
  input: { fontFamily, fontWeight: '400', fontSize: 16, outlineStyle: 'solid', outlineWidth: 0 },
  basic: { flex: 1, paddingVertical: 4 },
  primary: { ...large, textAlign: 'center' },
  secondary: { ...large, textAlign: 'left', borderRadius: 5, paddingHorizontal: 5 },
  label: { fontSize: 13, textAlign: 'left' },
  select: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    alignItems: 'center',
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
  },
  image: { marginRight: 8 },
  insideLabel: { fontWeight: '400', fontSize: 13, marginRight: 8, flexGrow: 0, flexShrink: 0, flexBasis: 85 },
  choice: { flex: 1, paddingRight: 16 },
  chevron: { fontSize: 14, marginLeft: 'auto' },
})
