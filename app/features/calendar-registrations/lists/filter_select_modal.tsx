import { ScrollView } from 'react-native'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import type { Tag } from '../records'

interface FilterSelectModalProps {
  allText: string
  options: readonly Tag[]
  selectedId: string | null
  show: boolean
  onSelect: (id: string | null) => void
  onClose: () => void
}

export function FilterSelectModal({ allText, options, selectedId, show, onSelect, onClose }: FilterSelectModalProps) {
  const entries = [{ id: null, name: allText }, ...options.map(({ id, attributes: { name } }) => ({ id, name }))]
  const choose = (id: string | null) => {
    onClose()
    onSelect(id)
  }
  return (
    <Modal visible={show} onClose={onClose}>
      <OptionSelectModal
        closeModalHandler={onClose}
        contentRenderer={() => (
          <ScrollView>
            {entries.map(({ id, name }) => (
              <OptionListItem
                key={id ?? 'all'}
                accessibilityRole="radio"
                name={name}
                selected={id === selectedId}
                onPress={() => choose(id)}
              />
            ))}
          </ScrollView>
        )}
      />
    </Modal>
  )
}
