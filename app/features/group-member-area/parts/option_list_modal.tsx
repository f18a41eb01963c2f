import { ModalSelect } from '@/ui-foundation/lists/modal_select'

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
  const choose = (option: Option<Value>) => {
    onChoose(option)
    sheet.close()
  }
  return (
    <ModalSelect
      visible={sheet.isVisible}
      options={options}
      getOptionLabel={({ title }) => title}
      isSelected={({ value }) => value === chosen?.value}
      onSelect={choose}
      onClose={sheet.close}
    />
  )
}
