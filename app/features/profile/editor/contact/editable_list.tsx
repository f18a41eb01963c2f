import { Icon, platformMargin, space, Text, useIsCramped, useTheme } from 'brindo'
import { type ComponentType, useState } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import type { Resource } from '@/core-services/requests/json_api'
import { pageChanged } from '@/platform/gestures/second_taps'
import { OptionsModal } from '../options_modal'
import { SectionWrapper } from '../section_wrapper'
import { useDraft } from '../use_draft'
import { contactKinds } from './contact_kinds'
import type { ContactList } from './contact_list'
import type { ItemProps } from './contact_row'

interface EditableListProps {
  list: ContactList
  EditableItem: ComponentType<ItemProps>
  personId: string
  disabled?: boolean
}

export function EditableList({ list, EditableItem, personId, disabled = false }: EditableListProps) {
  const items = useDraft(() => list.items)
  const { itemName } = contactKinds[list.kind]
  function add() {
    list.add()
    // It comes to lie under the finger, with its buttons.
    pageChanged()
  }
  return (
    <SectionWrapper title={itemName} readonly={disabled}>
      {items.map((item) => (
        <EditableItem key={item.id} list={list} item={item} personId={personId} disabled={disabled} canDelete />
      ))}
      {!disabled && <AddItemButton message={`Add ${itemName}`} onPress={add} />}
      {items.length > 1 && <SelectPrimary list={list} items={items} disabled={disabled} />}
    </SectionWrapper>
  )
}

function AddItemButton({ message, onPress }: { message: string; onPress: () => void }) {
  const { textSuccess, borderContrastLow } = useTheme()
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.row, { borderColor: borderContrastLow }]}
    >
      <Icon name="general#plus-circle" size={20} style={{ color: textSuccess }} />
      <Text>{message}</Text>
    </TouchableOpacity>
  )
}

function SelectPrimary({ list, items, disabled }: { list: ContactList; items: Resource[]; disabled: boolean }) {
  const { borderContrastLow, iconContrastLow } = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  const isCramped = useIsCramped()
  const title = `Primary ${contactKinds[list.kind].itemName}`
  const options = items.map((item) => ({
    text: list.textOf(item).replaceAll('\n', ' '),
    spoken: list.spokenTextOf(item),
    value: item.id,
  }))
  const primary = options[items.findIndex(({ attributes }) => attributes['primary'])] ?? options[0]
  const choose = (id: string | null) => {
    if (id) list.setNewPrimary(id)
    setIsOpen(false)
  }
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`Select ${title}`}
        accessibilityValue={{ text: primary?.spoken }}
        disabled={disabled}
        onPress={() => setIsOpen(true)}
        style={[styles.row, isCramped && { flexWrap: 'wrap', rowGap: 0 }, { borderColor: borderContrastLow }]}
      >
        <Text footnote style={isCramped && { width: '100%' }}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.primary}>
          {primary?.text}
        </Text>
        {!disabled && <Icon name="general#down-chevron" size={14} style={{ color: iconContrastLow }} />}
      </TouchableOpacity>
      <OptionsModal
        show={isOpen}
        title={title}
        data={options}
        value={primary?.value}
        onSelect={choose}
        onClose={() => setIsOpen(false)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1.5),
    minHeight: 44,
    paddingHorizontal: platformMargin,
    borderBottomWidth: 1,
  },
  primary: { flex: 1 },
})
