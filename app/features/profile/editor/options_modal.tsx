/*
 * Shows options in a modal sheet with the current one ticked. A tap is kept inside the sheet and
 * reported at once through `onSelect`; `onSave` gets it when "Save" is pressed. Closing the sheet
 * without saving drops the tap, as the state goes with the sheet.
 */
import { FlashList } from '@shopify/flash-list'
import { Icon, platformMargin, space, Text, useFontScale, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'

export interface Option<Value> {
  text: string
  value: Value
  /**
   * Still listed, but dimmed and closed to taps.
   */
  disabled?: boolean | undefined
}

interface OptionsModalProps<Value> {
  show: boolean
  data: Option<Value>[]
  /**
   * Undefined is treated as null, so with `allowBlank` either one ticks the empty entry.
   */
  value?: Value | null | undefined
  title?: string | undefined
  spokenTitle?: string | undefined
  /** Begins with an empty entry, whose value is null. */
  allowBlank?: boolean | undefined
  /**
   * The caller has to turn `show` off here, since saving doesn't hide the sheet by itself.
   */
  onClose: () => void
  /** Brings the "Save" button. Called only when an option has been tapped. */
  onSave?: ((value: Value | null) => void) | undefined
  /**
   * Runs at each tap and leaves the sheet open.
   */
  onSelect?: ((value: Value | null) => void) | undefined
}

export function OptionsModal<Value>({ show, ...props }: OptionsModalProps<Value>) {
  return (
    <Modal visible={show} onClose={props.onClose}>
      <Options {...props} />
    </Modal>
  )
}

/** Lives as long as the sheet shows, so every opening begins with `value`. */
function Options<Value>({ data, value = null, allowBlank, ...sheet }: Omit<OptionsModalProps<Value>, 'show'>) {
  const { title, spokenTitle, onClose, onSave, onSelect } = sheet
  // Keeps the whole option, because a tapped empty entry has the value null and must differ from
  // no tap at all. With `value` 5, tapping the empty entry selects null; falling back on a null
  // value would bring the 5 back.
  const [tapped, setTapped] = useState<Option<Value | null>>()
  const selection = tapped ? tapped.value : value
  // Without `onSave` this passes undefined whatever is tapped, as nothing waits to be saved then.
  useUnsavedChanges(onSave && selection)
  const options: Option<Value | null>[] = allowBlank ? [{ text: '', value: null }, ...data] : data

  // With no tap this just closes, so a `value` that isn't in `data` survives. After a tap the
  // caller gets the value before the sheet is told to close.
  const save = () => {
    if (tapped) onSave?.(tapped.value)
    onClose()
  }
  const choose = (option: Option<Value | null>) => {
    setTapped(option)
    onSelect?.(option.value)
  }
  return (
    <OptionSelectModal
      title={title}
      spokenTitle={spokenTitle}
      closeModalHandler={onClose}
      headerRight={onSave && <Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>}
      contentRenderer={() => (
        <FlashList
          data={options}
          extraData={selection}
          renderItem={({ item }) => (
            <ProfileOptionListItem option={item} selected={item.value === selection} onPress={() => choose(item)} />
          )}
        />
      )}
    />
  )
}

interface ProfileOptionListItemProps {
  option: Option<unknown>
  selected: boolean
  onPress: () => void
}

function ProfileOptionListItem({ option: { text, disabled = false }, selected, onPress }: ProfileOptionListItemProps) {
  const { borderContrastLow, text4, textSuccess } = useTheme()
  // Grows with the reader's font: a scale of 1.5 gives 72.
  const minHeight = 48 * useFontScale()
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      accessibilityLabel={text || 'None'}
      aria-checked={selected}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={[styles.option, { minHeight, borderColor: borderContrastLow }]}
    >
      <Text style={[styles.text, disabled && { color: text4 }]}>{text}</Text>
      {selected && <Icon name="general#check" size={16} style={{ color: textSuccess }} />}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    paddingHorizontal: platformMargin,
    borderBottomWidth: 1,
  },
  text: { flex: 1 },
})
