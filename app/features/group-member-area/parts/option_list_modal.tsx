import { ModalSelect } from '@/ui-foundation/lists/modal_select'

export interface Option<Value = string> {
  title: string
  value: Value
}

interface OptionListModalProps<Value> {
  /** What is chosen. */
  name: string | undefined
  sheet: { isVisible: boolean; close: () => void }
  options: readonly Option<Value>[]
  chosen: Option<Value> | undefined
  onChoose: (option: Option<Value>) => void
}

export function OptionListModal<Value>({ name, sheet, options, chosen, onChoose }: OptionListModalProps<Value>) {
  const choose = (option: Option<Value>) => {
    onChoose(option)
    sheet.close()
  }
  return (
    <ModalSelect
      visible={sheet.isVisible}
      spokenTitle={name}
      options={options}
      getOptionLabel={({ title }) => title}
      isSelected={({ value }) => value === chosen?.value}
      onSelect={choose}
      onClose={sheet.close}
    />
  )
}
