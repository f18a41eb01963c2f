// In a browser the library's own look like Android's, whichever phone it passes for, and ignore the text size.
import type { HeaderBackButtonProps, HeaderTitle as PhoneTitle } from '@react-navigation/elements'
import { useTheme } from '@react-navigation/native'
import { Icon, maxHeaderFontSizeMultiplier } from 'brindo'
import { useFontScale } from 'brindo/host'
import type { ComponentProps } from 'react'
import { Pressable, StyleSheet, Text, type TextProps } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { backGlyph } from './back_glyph'

const onIos = operatingSystem === 'ios'

export function HeaderTitle({ tintColor, maxFontSizeMultiplier, ...props }: ComponentProps<typeof PhoneTitle>) {
  // The browser's stack animates nothing.
  const style = props.style as TextProps['style']
  const { colors, fonts } = useTheme()
  const scale = useFontScale(maxFontSizeMultiplier ?? maxHeaderFontSizeMultiplier)
  const { fontSize = onIos ? 17 : 20 } = StyleSheet.flatten(style) ?? {}
  const look = [onIos ? fonts.bold : fonts.medium, { color: tintColor ?? colors.text }]
  return (
    <Text
      {...(!!props.children && { role: 'heading', 'aria-level': 1 })}
      numberOfLines={1}
      {...props}
      style={[look, style, { fontSize: fontSize * scale }]}
    />
  )
}

type BackButtonProps = Pick<HeaderBackButtonProps, 'label' | 'displayMode' | 'tintColor' | 'onPress'>

export function HeaderBackButton({ label, displayMode = 'default', tintColor, onPress }: BackButtonProps) {
  const { colors, fonts } = useTheme()
  const color = tintColor ?? colors.text
  const text = onIos && { default: label, generic: 'Back', minimal: undefined }[displayMode]
  return (
    <Pressable
      role="button"
      aria-label={label && label !== 'Back' ? `${label}, back` : 'Go back'}
      onPress={() => onPress?.()}
      style={styles.button}
    >
      <Icon name={backGlyph.name} type={backGlyph.type} size={onIos ? 30 : 24} style={{ color }} />
      {!!text && (
        <Text numberOfLines={1} style={[fonts.regular, styles.label, { color }]}>
          {text}
        </Text>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    minWidth: 44,
    minHeight: 44,
    marginLeft: -8,
    paddingLeft: onIos ? 0 : 8,
  },
  label: { fontSize: 17 },
})
