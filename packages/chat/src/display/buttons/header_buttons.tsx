/*
 * Provides the buttons for a screen's header: one that submits, one that dismisses and one that
 * closes. The first two differ between iOS and other platforms in colour or in form, and their
 * texts are held at normal size, whatever the system's text size.
 */
import { phone } from 'brindo/host'
import { usePressAfterCorrection } from 'brindo/primitives'
import { Pressable, StyleSheet } from 'react-native'
import { useChatTheme } from '../../theme/theme_context'
import { Icon } from '../icon'
import { TextButton, type TextButtonProps } from './text_button'

type HeaderButtonProps = TextButtonProps & { title?: string | undefined; tintColor?: string | undefined }

/**
 * The tint is taken out of the props so that it does not reach the text button; the colour comes
 * from the theme instead.
 */
export function HeaderTextButton({ title = 'Submit', tintColor: _tintColor, onPress, ...props }: HeaderButtonProps) {
  const { colors } = useChatTheme()
  const enabled = phone() === 'ios' ? colors.iOSModalHeaderButtonTextColor : colors.androidModalHeaderButtonTextColor
  // TextButton lays textStyle over its own colour, disabled one included, so the disabled colour
  // has to be chosen again here.
  const color = props.disabled ? colors.textColorDefaultDisabled : enabled
  return (
    <TextButton maxFontSizeMultiplier={1} textStyle={{ color }} {...props} onPress={usePressAfterCorrection(onPress)}>
      {title}
    </TextButton>
  )
}

/** A word on iOS, a cross on Android. */
export function HeaderDismissButton({ title = 'Cancel', tintColor, ...props }: HeaderButtonProps) {
  if (phone() === 'ios') {
    return (
      <TextButton maxFontSizeMultiplier={1} textStyle={styles.plain} {...props}>
        {title}
      </TextButton>
    )
  }
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={title} hitSlop={14} style={styles.cross} {...props}>
      <Icon name="general.x" size={16} color={tintColor} />
    </Pressable>
  )
}

export function HeaderCloseButton({ tintColor, onPress }: { tintColor?: string | undefined; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel="Close" hitSlop={8} style={styles.close} onPress={onPress}>
      <Icon name="general.x" size={18} color={tintColor} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  plain: { fontWeight: 'normal' },
  cross: { marginRight: 16 },
  close: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
})
