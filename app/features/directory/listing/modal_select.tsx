import { ScrollView } from 'react-native'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'

interface ModalSelectProps<Option> {
  visible: boolean
  title: string
  options: readonly Option[]
  selected: Option
  getOptionLabel: (option: Option) => string
  /** The sheet stays: whoever is called closes it. */
  onSelect: (option: Option) => void
  onClose: () => void
}

/** A sheet in which one of several options is chosen. */
export function ModalSelect<Option>(props: ModalSelectProps<Option>) {
  const { visible, title, options, selected, getOptionLabel, onSelect, onClose } = props
  const rows = () => (
    <ScrollView>
      {options.map((option) => (
        <OptionListItem
          key={getOptionLabel(option)}
          name={getOptionLabel(option)}
          accessibilityRole="radio"
          selected={getOptionLabel(option) === getOptionLabel(selected)}
          onPress={() => onSelect(option)}
        />
      ))}
    </ScrollView>
  )
  return (
    <Modal visible={visible} onRequestClose={onClose}>
      <OptionSelectModal title={title} closeModalHandler={onClose} contentRenderer={rows} />
    </Modal>
  )
}
