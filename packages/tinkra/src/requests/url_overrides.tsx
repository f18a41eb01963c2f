/*
 * Edits the URL overrides as a draft and hands them to `RequestManager` on Apply. `useRows` starts
 * from the manager's filters; `changeRow` and `removeRow` alter the draft and mark it as changed,
 * and `apply` passes the rows on. The switch is apart from the draft and takes effect at once.
 * `editedId` allows one open payload at a time.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { Button, Text } from '../ui'
import { Dimmed } from '../ui/dimmed'
import { ButtonRow, EmptyNote, layout, SwitchRow } from '../ui/section_parts'
import { useRows } from '../use_rows'
import { isComplete, newOverride, type Override, withPayload } from './overrides'
import { RequestFilter } from './request_filter'
import { RequestManager } from './request_manager'
import { RequestPayloadEditor } from './request_payload_editor'

export function UrlOverrides() {
  const [enabled, setEnabled] = useState(RequestManager.overridesEnabled)
  const { entries, rows, add, replace, remove } = useRows(() => RequestManager.filters)
  // Adding a row doesn't set this. The new row has no pattern or status, so `isComplete` keeps
  // Apply disabled until the row is edited or removed, and both of these set it.
  const [hasChanges, setHasChanges] = useState(false)
  /** The row whose payload is open. */
  const [editedId, setEditedId] = useState<number>()

  const toggle = (isOn: boolean) => {
    if (isOn) RequestManager.enableOverrides()
    else RequestManager.disableOverrides()
    setEnabled(isOn)
  }

  const changeRow = (id: number, row: Override) => {
    replace(id, row)
    setHasChanges(true)
  }

  // If the open row goes, `editedId` has to go with it. Otherwise it would match no row and still
  // keep `canOpen` false, so that no other payload could be opened.
  const removeRow = (id: number) => {
    remove(id)
    setHasChanges(true)
    if (id === editedId) setEditedId(undefined)
  }

  const apply = () => {
    setHasChanges(false)
    // The rows go over as they are: Apply is enabled only when each of them is complete. An empty
    // list passes too, which is how the last override is removed.
    RequestManager.setFilters(rows)
  }

  return (
    <View>
      <SwitchRow label="Enable URL overrides" value={enabled} onChange={toggle} />
      <Dimmed unless={enabled} style={[layout.indented, layout.column]}>
        <Text tertiary>Enter a url regex and the desired response</Text>
        {entries.map(({ id, row }) => (
          <View key={id} style={layout.column}>
            <RequestFilter row={row} onChange={(next) => changeRow(id, next)} onRemove={() => removeRow(id)} />
            <RequestPayloadEditor
              payload={row.value.data ?? ''}
              isOpen={id === editedId}
              canOpen={editedId === undefined}
              onOpen={() => setEditedId(id)}
              onChange={(typed) => changeRow(id, withPayload(row, typed))}
              onDone={() => setEditedId(undefined)}
            />
          </View>
        ))}
        {rows.length === 0 && <EmptyNote>No filters set.</EmptyNote>}
        <ButtonRow>
          <Button secondary text="Add Url Override" onPress={() => add(newOverride)} />
          <Button text="Apply" disabled={!hasChanges || !rows.every(isComplete)} onPress={apply} />
        </ButtonRow>
      </Dimmed>
    </View>
  )
}
