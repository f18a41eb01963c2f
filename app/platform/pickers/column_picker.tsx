import { Picker } from '@react-native-picker/picker'
import { View } from 'react-native'
import { type ColumnPickerProps, type PickerItem, withEntryFor } from './column_picker_props'

export type { ColumnPickerProps, PickerItem }

/** One of a list: a wheel on iOS, a drop-down on Android. */
export function ColumnPicker({ label, items, value, onChange, mode = 'dropdown', color, style }: ColumnPickerProps) {
  return (
    <View style={style}>
      <Picker
        accessibilityLabel={label}
        selectedValue={value}
        onValueChange={(chosen) => onChange(Number(chosen))}
        mode={mode}
        style={{ color }}
        itemStyle={{ color }}
        dropdownIconColor={color}
      >
        {withEntryFor(value, items).map((item) => (
          <Picker.Item key={item.value} label={item.label} value={item.value} />
        ))}
      </Picker>
    </View>
  )
}
