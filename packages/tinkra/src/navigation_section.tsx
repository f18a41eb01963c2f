/*
 * Takes a route name and a list of key and value rows, and hands both to `onNavigate` when
 * Navigate is pressed. The rows live in `useRows`, which pairs each with an id, so a row can be
 * edited or removed while its key is still being typed. A row without a key carries a marker in
 * the key's place: its field shows the marker as empty, and `paramsOf` leaves the row out.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Button, Heading, Text, TextInput } from './ui'
import { DevToolsSection } from './ui/section'
import { ButtonRow, layout, RemoveButton } from './ui/section_parts'
import { useDevToolsTheme } from './ui/theme'
import { useRows } from './use_rows'

type Param = { key: string; value: string }

/** The key of a row in which none has been entered. */
const NO_KEY = '$new-param'

/**
 * Of two rows with the same key the later one wins: a=1 and a=2 give { a: '2' }. A row with a key
 * but no value stays, as an empty string.
 */
const paramsOf = (rows: Param[]) =>
  Object.fromEntries(rows.filter(({ key }) => key !== NO_KEY).map(({ key, value }) => [key, value]))

type NavigationSectionProps = { onNavigate: (name: string, params: Record<string, string>) => void }

export function NavigationSection({ onNavigate }: NavigationSectionProps) {
  const [routeName, setRouteName] = useState('')
  const { entries, rows, add, replace, remove } = useRows<Param>(() => [])
  return (
    <DevToolsSection title="Navigation Settings">
      <Text tertiary>Enter a route name and params to jump to that screen</Text>
      <TextInput placeholder="Enter route name" value={routeName} onChangeText={setRouteName} />
      {rows.length > 0 && <Heading level={4}>Params</Heading>}
      {entries.map(({ id, row }) => (
        <ParamRow key={id} row={row} onChange={(next) => replace(id, next)} onRemove={() => remove(id)} />
      ))}
      <ButtonRow>
        <Button secondary text="Add Param" onPress={() => add({ key: NO_KEY, value: '' })} />
        <Button text="Navigate" disabled={!routeName} onPress={() => onNavigate(routeName, paramsOf(rows))} />
      </ButtonRow>
    </DevToolsSection>
  )
}

/**
 * Holds no state: each edit passes a whole new row up. Clearing the key field puts the marker
 * back, so that row is skipped again on Navigate.
 */
function ParamRow({ row, onChange, onRemove }: { row: Param; onChange: (row: Param) => void; onRemove: () => void }) {
  const { iconContrastHigh } = useDevToolsTheme()
  return (
    <View style={[layout.row, layout.indented]}>
      <TextInput
        placeholder="Key"
        autoCapitalize="none"
        value={row.key === NO_KEY ? '' : row.key}
        onChangeText={(typed) => onChange({ ...row, key: typed || NO_KEY })}
        style={layout.narrowField}
      />
      <TextInput
        placeholder="Value"
        autoCapitalize="none"
        value={row.value}
        onChangeText={(value) => onChange({ ...row, value })}
        style={layout.wideField}
      />
      <RemoveButton label="Remove param" color={iconContrastHigh} onPress={onRemove} />
    </View>
  )
}
