/*
 * Edits the log filter as a draft: the rows start from the manager's filters, and changes stay in
 * the section until `apply` hands them over as a `FilterSet`. The switch acts at once, and applies
 * the draft along with it.
 */
import { Fragment, useState } from 'react'
import { Button, Text } from '../ui'
import { Dimmed } from '../ui/dimmed'
import { DevToolsSection } from '../ui/section'
import { ButtonRow, EmptyNote, layout, SwitchRow } from '../ui/section_parts'
import { useRows } from '../use_rows'
import { filtersOf, rowsOf } from './log_filters'
import { DevToolsLogManager } from './log_manager'
import { LogOption } from './log_option'

export function LogSection() {
  // A copy for drawing: the manager is a plain object, and changing it redraws nothing. `toggle`
  // therefore sets both.
  const [enabled, setEnabled] = useState(DevToolsLogManager.enabled)
  const { entries, rows, add, replace, remove } = useRows(() => rowsOf(DevToolsLogManager.filters))
  const [hasChanges, setHasChanges] = useState(false)

  // Row changes go through here, so that "Apply" becomes available; `apply` makes it unavailable
  // again.
  const edit = (change: () => void) => {
    change()
    setHasChanges(true)
  }

  const apply = () => {
    DevToolsLogManager.setFilters(filtersOf(rows))
    setHasChanges(false)
  }

  const toggle = (isOn: boolean) => {
    // The manager's flag has to change before `apply`, which stores it together with the filters;
    // afterwards, the old flag would be saved.
    if (isOn) DevToolsLogManager.enable()
    else DevToolsLogManager.disable()
    setEnabled(isOn)
    apply()
  }

  return (
    <DevToolsSection title="Log Settings">
      <SwitchRow label="Show logs where..." value={enabled} onChange={toggle} />
      <Dimmed unless={enabled} style={layout.column}>
        {entries.map(({ id, row }, index) => (
          <Fragment key={id}>
            {index > 0 && (
              <Text tertiary style={{ textAlign: 'center' }}>
                - AND -
              </Text>
            )}
            <LogOption
              row={row}
              onChange={(next) => edit(() => replace(id, next))}
              onRemove={() => edit(() => remove(id))}
            />
          </Fragment>
        ))}
        {rows.length === 0 && <EmptyNote>No filters set.</EmptyNote>}
        <ButtonRow>
          <Button secondary text="Add Filter" onPress={() => edit(() => add({ type: 'typeIs', value: 'log' }))} />
          <Button text="Apply" disabled={!hasChanges} onPress={apply} />
        </ButtonRow>
      </Dimmed>
    </DevToolsSection>
  )
}
