import { ScrollView } from 'react-native'
import { Modal } from '../modal/modal'
import { OptionListItem } from './option_list_item'
import { OptionSelectModal } from './option_select_modal'

interface ModalSelectProps<Option> {
  visible: boolean
  title?: string
  /** What is chosen, where no title shows. */
  spokenTitle?: string | undefined
  options: readonly Option[]
  getOptionLabel: (option: Option) => string
  isSelected: (option: Option) => boolean
  /** The sheet stays: whoever is called closes it. */
  onSelect: (option: Option) => void
  /** May be called twice for one closing. */
  onClose: () => void
  showsVerticalScrollIndicator?: boolean
}

/** A sheet in which one of several options is chosen. */
export function ModalSelect<Option>(props: ModalSelectProps<Option>) {
  const { visible, title, spokenTitle, options, getOptionLabel, isSelected, onSelect, onClose, ...list } = props
  const rows = () => (
    <ScrollView {...list}>
      {options.map((option, place) => (
        <OptionListItem
          key={String(place)}
          name={getOptionLabel(option)}
          accessibilityRole="radio"
          selected={isSelected(option)}
          onPress={() => onSelect(option)}
        />
      ))}
    </ScrollView>
  )
  return (
    <Modal visible={visible} onClose={onClose}>
      <OptionSelectModal title={title} spokenTitle={spokenTitle} closeModalHandler={onClose} contentRenderer={rows} />
    </Modal>
  )
}
