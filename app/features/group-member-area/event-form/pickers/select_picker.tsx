import { platformMargin, Select, type SelectProps, space } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { type Option, OptionListModal } from '../../parts/option_list_modal'

export type RowProps = Pick<SelectProps, 'disabled' | 'style' | 'accessibilityLabel' | 'accessibilityHint'>

const rowStyle = { borderWidth: 0, borderRadius: 0, paddingVertical: space(2), paddingHorizontal: platformMargin }

/** A row of the form that shows a value. Its children are the sheet that changes it. */
export const EventSelectWrapper = ({ style, children, ...row }: SelectProps & { children: ReactNode }) => (
  <View style={style}>
    <Select {...row} style={rowStyle} textStyle={{ paddingRight: space(0.5) }} />
    {children}
  </View>
)

interface SelectPickerProps<Value> extends RowProps {
  options: readonly Option<Value>[]
  /** One that is not among the options shows as the first. */
  value: Value
  onSelectHandler: (value: Value) => void
}

export function SelectPicker<Value>({ options, value, onSelectHandler, ...row }: SelectPickerProps<Value>) {
  const sheet = useModal()
  const chosen = options.find((option) => option.value === value) ?? options[0]
  return (
    <EventSelectWrapper {...row} title={chosen?.title} onPress={sheet.open}>
      <OptionListModal
        name={row.accessibilityLabel}
        sheet={sheet}
        options={options}
        chosen={chosen}
        onChoose={(option) => onSelectHandler(option.value)}
      />
    </EventSelectWrapper>
  )
}
