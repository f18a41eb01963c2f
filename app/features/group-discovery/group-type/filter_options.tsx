import { ScrollView } from 'brindo'
import { useState } from 'react'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import type { Campus, Tag } from '../data/records'
import { toggled, withOnly } from './filter_rules'

interface FilterOptionsProps {
  /** What is chosen. */
  name: string | undefined
  options: (Tag | Campus)[]
  allowsSeveral: boolean
  /** May hold ids of other lists, which stay as they are. */
  selectedIds: string[]
  onChosen: (ids: string[]) => void
  onClose: () => void
}

/** A single choice is made by its tap, several by "Done". Closing the list otherwise changes nothing. */
export function FilterOptions({ name, options, allowsSeveral, selectedIds, onChosen, onClose }: FilterOptionsProps) {
  const [ids, setIds] = useState(selectedIds)
  const finish = (chosen: string[]) => {
    onChosen(chosen)
    onClose()
  }
  const pick = (id: string) => (allowsSeveral ? setIds(toggled(ids, id)) : finish(withOnly(ids, options, id)))
  const accessibilityRole = allowsSeveral ? 'checkbox' : 'radio'
  return (
    <OptionSelectModal
      spokenTitle={name}
      closeModalHandler={onClose}
      headerRight={
        allowsSeveral ? <Modal.HeaderDoneButton onPress={() => finish(ids)}>Done</Modal.HeaderDoneButton> : undefined
      }
      contentRenderer={() => (
        <ScrollView>
          {!allowsSeveral && (
            <OptionListItem
              name="(any)"
              accessibilityRole="radio"
              selected={!options.some(({ id }) => ids.includes(id))}
              onPress={() => finish(withOnly(ids, options, undefined))}
            />
          )}
          {options.map(({ id, attributes }) => (
            <OptionListItem
              key={id}
              name={attributes.name ?? ''}
              accessibilityRole={accessibilityRole}
              selected={ids.includes(id)}
              onPress={() => pick(id)}
            />
          ))}
        </ScrollView>
      )}
    />
  )
}
