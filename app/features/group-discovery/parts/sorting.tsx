import { Button, useTheme } from 'brindo'
import { useDeferredValue } from 'react'
import { ScrollView } from 'react-native'
import { useAsyncStorage } from '@/core-services/app-state/use_async_storage'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { Modal } from '@/ui-foundation/modal/modal'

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

export interface SortOption {
  label: string
  value: string
}

interface SortModalProps {
  visible: boolean
  options: readonly SortOption[]
  selectedValue: string
  onSelect: (value: string) => void
  onClose: () => void
}

export function FullGroupSortModal({ visible, options, selectedValue, onSelect, onClose }: SortModalProps) {
  const { surface0 } = useTheme()
  return (
    <Modal visible={visible} onClose={onClose}>
      <Modal.Header title="Sort by" backLabel="Cancel" />
      <Modal.Content>
        <ScrollView>
          {options.map(({ label, value }) => (
            <OptionListItem
              key={value}
              name={label}
              accessibilityRole="radio"
              selected={value === selectedValue}
              style={{ backgroundColor: surface0 }}
              onPress={() => onSelect(value)}
            />
          ))}
        </ScrollView>
      </Modal.Content>
    </Modal>
  )
}

/**
 * An order that outlives the app; the screen waits until it is read. After a change a list keeps its rows until those
 * of the new order are there. A stored order that is none of the `options` counts as the default.
 */
export function useDeferredSortBy(storageKey: string, defaultValue: string, options?: readonly SortOption[]) {
  const [stored, setSortBy] = useAsyncStorage<string>(storageKey, defaultValue, true)
  const isKnown = options ? options.some(({ value }) => value === stored) : typeof stored === 'string'
  return [useDeferredValue(isKnown ? stored : defaultValue), setSortBy] as const
}
