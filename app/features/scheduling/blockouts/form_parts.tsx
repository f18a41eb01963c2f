import { Button, type ButtonProps, Switch, space, Text, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { LayoutAnimation, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { DateTimePicker, type DateTimePickerProps } from '@/platform/pickers/date_time_picker'
import { ListItem } from '@/ui-foundation/lists/list_item'
import { Modal } from '@/ui-foundation/modal/modal'

export const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)

/** On iOS a picker stands in the page until it is closed; on Android it is a dialog that closes with its answer. */
export const pickersAreInline = operatingSystem === 'ios'

export const FormRow = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <ListItem>
    <ListItem.Content style={style}>{children}</ListItem.Content>
  </ListItem>
)

interface SwitchRowProps {
  label: string
  value: boolean
  onChange: (value: boolean) => void
}

export const SwitchRow = ({ label, value, onChange }: SwitchRowProps) => (
  <FormRow style={styles.switchRow}>
    <Text style={styles.label}>{label}</Text>
    <Switch accessibilityLabel={label} value={value} onValueChange={onChange} />
  </FormRow>
)

/** A value that opens what changes it. */
export function Toggle({ isExpanded = false, style, ...props }: ButtonProps & { isExpanded?: boolean }) {
  const { text2, iconContrastLow } = useTheme()
  return (
    <Button
      plain
      iconRight={isExpanded ? 'general#up-chevron' : 'general#down-chevron'}
      iconRightStyle={[styles.chevron, { color: iconContrastLow }]}
      textStyle={{ color: text2, textAlign: 'left' }}
      buttonInnerStyle={styles.spread}
      accessibilityState={{ expanded: isExpanded }}
      style={[styles.toggle, style]}
      {...props}
    />
  )
}

type PickerProps = Pick<DateTimePickerProps, 'value' | 'mode' | 'minimumDate'> & {
  /** What is being chosen. */
  accessibilityLabel: string
  onSelect: (value: Date) => void
  onClose: () => void
}

export function CustomDateTimePicker({ onSelect, onClose, ...props }: PickerProps) {
  const { name, text1 } = useTheme()
  const answer = (picked: Date | 'dismissed') => {
    if (!pickersAreInline) onClose()
    if (picked !== 'dismissed') onSelect(picked)
  }
  return (
    <DateTimePicker
      {...props}
      display="inline"
      themeVariant={name}
      textColor={text1}
      testID="dateTimePicker"
      style={styles.picker}
      onAnswer={answer}
    />
  )
}

/** Off without `onPress`. */
export function SaveButton({ text = 'Save', color, onPress }: Pick<ButtonProps, 'text' | 'onPress'> & ButtonColor) {
  const { text3 } = useTheme()
  const textColor = onPress ? color : text3
  return (
    <Modal.HeaderDoneButton
      accessibilityLabel="Save blockout"
      disabled={!onPress}
      textStyle={!!textColor && { color: textColor }}
      onPress={onPress}
    >
      {text}
    </Modal.HeaderDoneButton>
  )
}

type ButtonColor = { color?: string | undefined }

const styles = StyleSheet.create({
  switchRow: { gap: space(1) },
  label: { flexShrink: 1 },
  toggle: { minHeight: 36 },
  spread: { justifyContent: 'space-between' },
  chevron: { fontSize: 14, marginLeft: space(1) },
  picker: { width: '100%' },
})
