/*
 * Edits the pattern and the status of one override without state of its own. Each keystroke
 * becomes a new row through `withPattern` or `withStatus`, and `onChange` hands it to the parent.
 * The status field shows what `withStatus` kept, so a typed letter vanishes: "4x04" comes back as
 * "404".
 */
import { View } from 'react-native'
import { TextInput } from '../ui'
import { layout, RemoveButton } from '../ui/section_parts'
import { useDevToolsTheme } from '../ui/theme'
import { type Override, patternOf, withPattern, withStatus } from './overrides'

type RequestFilterProps = { row: Override; onChange: (row: Override) => void; onRemove: () => void }

export function RequestFilter({ row, onChange, onRemove }: RequestFilterProps) {
  const { iconContrastHigh } = useDevToolsTheme()
  return (
    <View style={layout.row}>
      <TextInput
        placeholder="Url regex"
        autoCapitalize="none"
        value={patternOf(row)}
        onChangeText={(typed) => onChange(withPattern(row, typed))}
        style={layout.wideField}
      />
      <TextInput
        placeholder="Status"
        keyboardType="numeric"
        autoCapitalize="none"
        value={row.value.status}
        onChangeText={(typed) => onChange(withStatus(row, typed))}
        style={layout.narrowField}
      />
      <RemoveButton label="Remove override" color={iconContrastHigh} onPress={onRemove} />
    </View>
  )
}
