import { View } from 'react-native'
import { fieldStyle } from './browser_field_style'
import { type ColumnPickerProps, type PickerItem, withEntryFor } from './column_picker_props'

export type { ColumnPickerProps, PickerItem }

/** One of a list, as a select box. */
export function ColumnPicker({ label, items, value, onChange, color, style }: ColumnPickerProps) {
  return (
    <View style={[{ flexDirection: 'row', paddingHorizontal: 2 }, style]}>
      <select
        aria-label={label}
        value={value}
        onChange={({ target }) => onChange(Number(target.value))}
        style={{ ...fieldStyle, padding: '0 4px', fontSize: 16, color }}
      >
        {withEntryFor(value, items).map((item) => (
          // The open list has the browser's own background.
          <option key={item.value} value={item.value} style={{ color: 'CanvasText' }}>
            {item.label}
          </option>
        ))}
      </select>
    </View>
  )
}
