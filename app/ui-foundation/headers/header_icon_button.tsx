import { BRINDO_IMAGE_ZINDEX, Icon, type IconType } from 'brindo'
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
} from 'react-native'
import { HeaderButtonBackdrop } from './header_button_backdrop'
import { ProfileAvatar } from './profile_avatar'

/** The usual size of a header button's glyph. */
export const ICON_SIZE = 26

type HeaderIconButtonProps = TouchableOpacityProps & {
  /** A dark disc behind the glyph, which a view with a poster lets fade. */
  withAnimatedBackground?: boolean | undefined
  /** A red dot. */
  hasNotifications?: boolean | undefined
  /** The signed-in person's picture in place of the glyph. */
  isProfile?: boolean | undefined
  iconProps?: {
    name?: string | undefined
    type?: IconType | undefined
    size?: number | undefined
    style?: StyleProp<TextStyle>
  }
}

export function HeaderIconButton({
  withAnimatedBackground = false,
  hasNotifications = false,
  isProfile = false,
  iconProps: { name = '', type, size = ICON_SIZE, style: iconStyle } = {},
  style,
  ...props
}: HeaderIconButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.5}
      hitSlop={{ top: 0, left: 0, bottom: 20, right: 20 }}
      style={[styles.button, style]}
      {...(hasNotifications && { accessibilityValue: { text: 'Something new' } })}
      {...props}
    >
      {withAnimatedBackground && <HeaderButtonBackdrop style={styles.backdrop} />}
      {isProfile ? (
        <ProfileAvatar
          size={ICON_SIZE + 8}
          style={styles.avatar}
          fallback={<Icon name={name} type={type} solid style={[glyphStyle(size - 4), styles.nobody]} />}
        />
      ) : (
        <Icon name={name} type={type} style={[glyphStyle(size), iconStyle]} />
      )}
      {hasNotifications && <View style={styles.dot} />}
    </TouchableOpacity>
  )
}

const glyphStyle = (size: number): TextStyle => ({
  color: 'white',
  backgroundColor: 'transparent',
  fontSize: size,
  width: size,
  height: size,
})

const diameter = ICON_SIZE + 12

const styles = StyleSheet.create({
  button: { width: diameter, height: diameter, alignItems: 'center', justifyContent: 'center' },
  backdrop: {
    position: 'absolute',
    zIndex: -1,
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  avatar: { borderRadius: ICON_SIZE },
  nobody: { marginTop: 8 },
  dot: {
    position: 'absolute',
    top: 2,
    right: 0,
    zIndex: BRINDO_IMAGE_ZINDEX + 1,
    width: 12,
    height: 12,
    borderRadius: 6,
    borderWidth: 2,
    borderColor: '#fff',
    backgroundColor: '#ff2d2d',
  },
})
