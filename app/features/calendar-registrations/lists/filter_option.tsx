import { Select, space, useIsCramped } from 'brindo'
import { useModal } from '@/app-shell/hooks/use_toggle'
import type { Tag } from '../records'
import { FilterSelectModal } from './filter_select_modal'

interface FilterOptionProps {
  /** For screen readers. */
  label: string
  /** What it says while nothing is chosen. */
  defaultValue: string
  /** In the order in which they are offered. */
  options: readonly Tag[]
  selectedId: string | null
  onSelect: (id: string | null) => void
}

/** A field that shows the chosen campus or category, and the sheet in which it is chosen. */
export function FilterOption({ label, defaultValue, ...choice }: FilterOptionProps) {
  const { isVisible, open, close } = useModal()
  // Two of them, and the button beside them.
  const isCramped = useIsCramped(350)
  const selected = choice.options.find(({ id }) => id === choice.selectedId)
  return (
    <>
      <Select
        accessibilityLabel={label}
        title={selected?.attributes.name || defaultValue}
        onPress={open}
        // So "All Categories" is whole on a small phone, too.
        style={{ flex: 1, minWidth: isCramped ? '60%' : 0, paddingHorizontal: space(1) }}
        textStyle={{ paddingRight: 4 }}
      />
      <FilterSelectModal {...choice} label={label} allText={defaultValue} show={isVisible} onClose={close} />
    </>
  )
}
