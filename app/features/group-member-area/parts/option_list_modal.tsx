import { ScrollView } from 'react-native'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'

export interface Option<Value = string> {
  title: string
  value: Value
}

interface OptionListModalProps<Value> {
  sheet: { isVisible: boolean; close: () => void }
  options: readonly Option<Value>[]
  chosen: Option<Value> | undefined
  onChoose: (option: Option<Value>) => void
}

export function OptionListModal<Value>({ sheet, options, chosen, onChoose }: OptionListModalProps<Value>) {
  const rows = options.map((option) => (
    <OptionListItem
      key={String(option.value)}
      name={option.title}
      accessibilityRole="radio"
      selected={option.value === chosen?.value}
      onPress={() => {
        onChoose(option)
        sheet.close()
      }}
    />
  ))
  return (
    <Modal visible={sheet.isVisible} onClose={sheet.close}>
      <OptionSelectModal closeModalHandler={sheet.close} contentRenderer={() => <ScrollView>{rows}</ScrollView>} />
    </Modal>
  )
}
