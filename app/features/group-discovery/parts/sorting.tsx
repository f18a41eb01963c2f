import { Button, useTheme } from 'brindo'
import { useDeferredValue } from 'react'
import type { useModal } from '@/app-shell/hooks/use_toggle'
import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { ModalSelect } from '@/ui-foundation/lists/modal_select'

export function SortButton({
  onPress,
  isDefaultOrderSelected = true,
}: {
  onPress: () => void
  isDefaultOrderSelected?: boolean
}) {
  const { iconContrastHigh, brand } = useTheme()
  return (
    <Button
      plain
      icon="kirkway#sort"
      iconStyle={{ fontSize: 20, marginRight: 0, color: isDefaultOrderSelected ? iconContrastHigh : brand }}
      style={{ borderRadius: 0 }}
      hitSlop={{ top: 10, bottom: 10, left: 15, right: 15 }}
      accessibilityLabel="Sort by"
      onPress={onPress}
    />
  )
}

interface SortOption {
  label: string
  value: string
}

interface SortModalProps {
  sheet: ReturnType<typeof useModal>
  options: readonly SortOption[]
  selectedValue: string
  onSelect: (value: string) => void
}

export const FullGroupSortModal = ({ sheet, options, selectedValue, onSelect }: SortModalProps) => (
  <ModalSelect
    visible={sheet.isVisible}
    title="Sort by"
    options={options}
    getOptionLabel={({ label }) => label}
    isSelected={({ value }) => value === selectedValue}
    onSelect={({ value }) => {
      sheet.close()
      onSelect(value)
    }}
    onClose={sheet.close}
  />
)

/**
 * An order that outlives the app; the screen waits until it is read. After a change a list keeps its rows until those
 * of the new order are there. A stored order that is none of the `options` counts as the default.
 */
export function useDeferredSortBy(storageKey: string, defaultValue: string, options?: readonly SortOption[]) {
  const [stored, setSortBy] = useAsyncStorage<string>(storageKey, defaultValue, true)
  const isKnown = options ? options.some(({ value }) => value === stored) : typeof stored === 'string'
  return [useDeferredValue(isKnown ? stored : defaultValue), setSortBy] as const
}
