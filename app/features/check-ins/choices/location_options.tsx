/*
 * Shows the options chosen at one location in a field, and opens a sheet in which each can be
 * switched on or off. The selection is read from the shared choices, and a tap writes the complete
 * new list back to them, so field and sheet can't drift apart.
 */
import { ScrollView } from 'brindo'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { REGULAR } from '../data/records'
import { DoneSheet } from '../parts/done_sheet'
import { ChoiceField, fieldSpacing } from './choice_field'
import { useLocationOptions } from './choice_hooks'
import { useUpdatePreCheckForPersonAndEventTime } from './pre_checks_context'

interface LocationOptionsProps {
  personId: string
  eventTimeId: string
  timeName: string | undefined
  locationId: string
}

export function LocationOptions({ personId, eventTimeId, timeName, locationId }: LocationOptionsProps) {
  const modal = useModal()
  const update = useUpdatePreCheckForPersonAndEventTime(eventTimeId, personId)
  const { allLocationOptions, selectedLocationOptions } = useLocationOptions(personId, eventTimeId, locationId)
  // This return has to stay below the hooks, because React needs the same hooks to run in each
  // render.
  if (allLocationOptions.length === 0) return null

  // The update carries the whole list, not a difference: with a and b selected, tapping b sends
  // [a], and tapping c sends [a, b, c].
  const addOrRemoveSelectedOption = (optionId: string) => {
    const ids = selectedLocationOptions.map(({ id }) => id)
    const option_ids = ids.includes(optionId) ? ids.filter((id) => id !== optionId) : [...ids, optionId]
    // The location goes along because the ids belong to it. The kind is sent as REGULAR whatever
    // it was before.
    update({ location: { id: locationId }, kind: REGULAR, option_ids })
  }
  const summary = selectedLocationOptions.map(({ attributes }) => attributes.body).join(', ')
  return (
    <>
      <ChoiceField
        label="Options"
        value={summary}
        spokenDetails={[timeName]}
        onPress={modal.open}
        style={fieldSpacing}
      />
      <DoneSheet title="Options" modal={modal}>
        <ScrollView>
          {allLocationOptions.map(({ id, attributes, isSelected }) => (
            <OptionListItem
              key={id}
              name={attributes.body}
              selected={isSelected}
              onPress={() => addOrRemoveSelectedOption(id)}
            />
          ))}
        </ScrollView>
      </DoneSheet>
    </>
  )
}
