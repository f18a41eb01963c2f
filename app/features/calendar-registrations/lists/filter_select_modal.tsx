import { ModalSelect } from '@/ui-foundation/lists/modal_select'
import type { Tag } from '../records'

interface FilterSelectModalProps {
  label: string
  allText: string
  options: readonly Tag[]
  selectedId: string | null
  show: boolean
  onSelect: (id: string | null) => void
  onClose: () => void
}

export function FilterSelectModal({
  label,
  allText,
  options,
  selectedId,
  show,
  onSelect,
  onClose,
}: FilterSelectModalProps) {
  const entries = [{ id: null, name: allText }, ...options.map(({ id, attributes: { name } }) => ({ id, name }))]
  const choose = (id: string | null) => {
    onClose()
    onSelect(id)
  }
  return (
    <ModalSelect
      visible={show}
      spokenTitle={label}
      options={entries}
      getOptionLabel={({ name }) => name}
      isSelected={({ id }) => id === selectedId}
      onSelect={({ id }) => choose(id)}
      onClose={onClose}
    />
  )
}
