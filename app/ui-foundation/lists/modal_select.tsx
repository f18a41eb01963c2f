import { ScrollView } from 'brindo'
import { Modal } from '../modal/modal'
import { OptionListItem } from './option_list_item'
import { OptionSelectModal } from './option_select_modal'

interface OptionListProps<Option> {
  options: readonly Option[]
  getOptionLabel: (option: Option) => string
  isSelected: (option: Option) => boolean
  /** The sheet stays: whoever is called closes it. */
  onSelect: (option: Option) => void
  showsVerticalScrollIndicator?: boolean
}

interface ModalSelectProps<Option> extends OptionListProps<Option> {
  visible: boolean
  title?: string
  /** What is chosen, where no title shows. */
  spokenTitle?: string | undefined
  /** May be called twice for one closing. */
  onClose: () => void
}

export function OptionList<Option>(props: OptionListProps<Option>) {
  const { options, getOptionLabel, isSelected, onSelect, ...list } = props
  return (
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
}

/** A sheet in which one of several options is chosen. */
export function ModalSelect<Option>(props: ModalSelectProps<Option>) {
  const { visible, title, spokenTitle, onClose, ...list } = props
  const rows = () => <OptionList {...list} />
  return (
    <Modal visible={visible} onClose={onClose}>
      <OptionSelectModal title={title} spokenTitle={spokenTitle} closeModalHandler={onClose} contentRenderer={rows} />
    </Modal>
  )
}
