import { Checkbox, platformMargin, ScrollView, space, Text } from 'brindo'
import { Fragment, useState } from 'react'
import { StyleSheet } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { FieldText, InputWrapper } from '../fields/input_wrapper'
import type { CustomFieldProps } from './custom_field_props'

export function CheckboxesField(props: CustomFieldProps) {
  const { values, label, readonly } = props
  const [isOpen, setIsOpen] = useState(false)
  const saved = values.items.flatMap(({ attributes: { value } }) => (value ? String(value) : []))
  const text = saved.join(', ')
  const close = () => setIsOpen(false)
  return (
    <>
      <InputWrapper
        label={label}
        text={text}
        readonly={readonly}
        accessibilityLabel={`${label} checkboxes field`}
        onPress={() => setIsOpen(true)}
      >
        <FieldText text={text} />
      </InputWrapper>
      <Modal visible={isOpen} onClose={close}>
        <CheckboxOptions {...props} saved={saved} onClose={close} />
      </Modal>
    </>
  )
}

function CheckboxOptions({ field, values, label: title, saved, onClose }: CustomFieldProps & Sheet) {
  const [toggled, setToggled] = useState<Record<string, boolean>>({})
  const options = (field.field_options ?? []).map(({ id, attributes: { label } }) => ({
    id,
    label,
    checked: toggled[id] ?? saved.includes(label),
  }))
  useUnsavedChanges(options)
  const save = () => {
    onClose()
    for (const option of options) {
      if (option.checked !== saved.includes(option.label)) values.setTicked(option, option.checked)
    }
  }
  return (
    <OptionSelectModal
      title={title}
      closeModalHandler={onClose}
      headerRight={<Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>}
      contentRenderer={() => (
        <ScrollView>
          {options.map(({ id, label, checked }) => (
            <Fragment key={id}>
              <Checkbox
                checked={checked}
                label={<Text style={styles.label}>{label}</Text>}
                accessibilityLabel={`${checked ? 'Uncheck' : 'Check'} ${label}`}
                onCheckedChange={(isChecked) => setToggled((before) => ({ ...before, [id]: isChecked }))}
                labelWrapperStyle={styles.option}
              />
              <ItemSeparator />
            </Fragment>
          ))}
        </ScrollView>
      )}
    />
  )
}

interface Sheet {
  /** The labels that are ticked. */
  saved: string[]
  onClose: () => void
}

const styles = StyleSheet.create({
  option: { paddingHorizontal: platformMargin, paddingVertical: space(1.5) },
  label: { flexShrink: 1 },
})
