import { ScrollView } from 'brindo'
import { useState } from 'react'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { Modal } from '@/ui-foundation/modal/modal'
import { UPCOMING_FILTER_OPTIONS, withTypeToggled } from './type_filter'

interface FilterOptionsSelectProps {
  visible: boolean
  excludedComponentTypes: string[]
  onSave: (excluded: string[]) => void
  onHide: () => void
}

/** Every way out but "Reset" keeps what was ticked. */
export function FilterOptionsSelect({ visible, excludedComponentTypes, onSave, onHide }: FilterOptionsSelectProps) {
  const [changed, setChanged] = useState<string[]>()
  const excluded = changed ?? excludedComponentTypes

  function closeWith(types: string[]) {
    // The sheet tells of its end once more when it has slid away.
    if (!visible) return
    onSave(types)
    setChanged(undefined)
    onHide()
  }
  const done = () => closeWith(excluded)

  return (
    <Modal visible={visible} onClose={done}>
      <Modal.Header
        backLabel="Reset"
        closeModalHandler={() => closeWith([])}
        headerRight={<Modal.HeaderDoneButton onPress={done}>Done</Modal.HeaderDoneButton>}
      />
      <Modal.Content aboveEdge>
        <ScrollView>
          {UPCOMING_FILTER_OPTIONS.map((option) => (
            <OptionListItem
              key={option.type}
              name={option.name}
              selected={!excluded.includes(option.type)}
              onPress={() => setChanged(withTypeToggled(excluded, option))}
            />
          ))}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}
