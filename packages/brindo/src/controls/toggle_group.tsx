import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { Optional } from '../optional'
import { useTheme } from '../theme/theme_context'
import { Button, type ButtonProps } from './buttons'

type ToggleOption = { text: string } & Optional<{
  selected: boolean
  accessibilityLabel: string
  selectedProps: ButtonProps
  onPress: () => void
}>

type ToggleGroupProps = Optional<{
  options: ToggleOption[]
  /** Form flags of the buttons, with blanks between them: "minor secondary". */
  buttonType: string
  deselectedProps: ButtonProps
  style: StyleProp<ViewStyle>
}>

const yesOrNo: ToggleOption[] = [{ text: 'yes', selected: true }, { text: 'no' }]

/** Buttons of which one is selected. The caller keeps which. */
export function ToggleGroup({ options = yesOrNo, buttonType = '', deselectedProps, style }: ToggleGroupProps) {
  const { text3 } = useTheme()
  const form = Object.fromEntries(buttonType.split(' ').map((flag) => [flag, true]))
  const deselected = deselectedProps ?? { bgColor: 'transparent', textStyle: { color: text3 } }
  return (
    <View style={[styles.group, style]}>
      {options.map(({ text, accessibilityLabel = text, selected = false, selectedProps, onPress }) => (
        <Button
          key={text}
          text={text}
          accessibilityLabel={accessibilityLabel}
          accessibilityRole="radio"
          accessibilityState={{ checked: selected }}
          {...form}
          {...(selected ? selectedProps : deselected)}
          onPress={onPress}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  group: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, maxWidth: '100%' },
})
