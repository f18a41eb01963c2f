import type { ReactNode } from 'react'
import {
  type AccessibilityState,
  type AccessibilityValue,
  type StyleProp,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native'
import { ariaState } from '../aria_state'
import { Icon, type IconProps } from '../icons/icon'
import { space } from '../layout'
import type { Optional } from '../optional'
import { useTheme } from '../theme/theme_context'

export type CheckboxProps = Optional<{
  checked: boolean
  disabled: boolean
  label: ReactNode
  labelWrapperStyle: StyleProp<ViewStyle>
  onCheckedChange: (checked: boolean) => void
  /** Takes the place of `onCheckedChange`. */
  onPress: () => void
  iconProps: Pick<IconProps, 'name' | 'size' | 'type' | 'solid'> & { style?: StyleProp<TextStyle> }
  style: StyleProp<ViewStyle>
  testID: string
  accessibilityRole: 'checkbox' | 'radio'
  accessibilityLabel: string
  accessibilityHint: string
  accessibilityValue: AccessibilityValue
  accessibilityState: AccessibilityState
}>

/** The caller keeps whether it is checked. */
export function Checkbox({ checked = false, disabled = false, iconProps, style, ...props }: CheckboxProps) {
  const { textSuccess, iconContrastHigh, tint5 } = useTheme()
  const color = checked ? textSuccess : disabled ? tint5 : iconContrastHigh
  const press = props.onPress ?? (() => props.onCheckedChange?.(!checked))

  return (
    <View style={[{ flexGrow: 1, flexShrink: 1 }, style]}>
      <TouchableOpacity
        onPress={press}
        disabled={disabled}
        hitSlop={{ top: 10, bottom: 10 }}
        testID={props.testID}
        accessibilityRole={props.accessibilityRole ?? 'checkbox'}
        accessibilityLabel={props.accessibilityLabel}
        accessibilityHint={props.accessibilityHint ?? ''}
        accessibilityValue={props.accessibilityValue}
        {...ariaState({ checked, ...props.accessibilityState })}
      >
        <View
          style={[
            { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' },
            props.labelWrapperStyle,
          ]}
        >
          <Icon
            name={iconProps?.name ?? (checked ? 'general#check-circle' : 'radio-button-off')}
            size={iconProps?.size ?? 24}
            type={iconProps?.type}
            solid={iconProps?.solid}
            style={[{ marginRight: space(1.5), color }, iconProps?.style]}
          />
          {props.label}
        </View>
      </TouchableOpacity>
    </View>
  )
}
