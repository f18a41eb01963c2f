import { useState } from 'react'
import type { CalendarDate } from '@/date-formatting/calendar_dates'
import { pageChanged } from '@/platform/gestures/second_taps'
import { CVNDatePicker } from '@/ui-foundation/date-picker/cvn_date_picker'
import { Modal } from '@/ui-foundation/modal/modal'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { formattedDateWithOptionalYear, isStoredDate, storedDateOf } from '../../data/stored_dates'
import { IconButton } from '../icon_button'
import { type FieldFrame, FieldText, InputWrapper } from './input_wrapper'

interface ProfileDateFieldProps extends FieldFrame {
  value: CalendarDate | null | undefined
  clearable?: boolean
  onUpdate: (value: CalendarDate | null) => void
}

export function ProfileDateField({ value, clearable, onUpdate, ...frame }: ProfileDateFieldProps) {
  const [isOpen, setIsOpen] = useState(false)
  const { label, text = formattedDateWithOptionalYear(value ?? '') } = frame
  function clear() {
    onUpdate(null)
    // The button goes, and what it lies on opens the picker.
    pageChanged()
  }
  const close = () => setIsOpen(false)
  return (
    <>
      <InputWrapper
        {...frame}
        text={text}
        accessibilityLabel={`${label} input`}
        accessory={
          clearable && !!text && <IconButton icon="general#x" size={14} label={`Clear ${label}`} onPress={clear} />
        }
        onPress={() => setIsOpen(true)}
      >
        <FieldText text={text} />
      </InputWrapper>
      <Modal visible={isOpen} onClose={close}>
        <DateModal label={label} value={value} onSave={onUpdate} onClose={close} />
      </Modal>
    </>
  )
}

interface DateModalProps {
  label: string | undefined
  value: CalendarDate | null | undefined
  onSave: (value: CalendarDate) => void
  onClose: () => void
}

/** Opens on today where there is no date. To store that, it has to be chosen. */
function DateModal({ label, value, onSave, onClose }: DateModalProps) {
  const [pending, setPending] = useState(isStoredDate(value) ? value : undefined)
  useUnsavedChanges(pending)
  const save = () => {
    if (pending) onSave(pending)
    onClose()
  }
  return (
    <Modal.Content>
      <Modal.Header title={label} headerRight={<Modal.HeaderDoneButton onPress={save}>Save</Modal.HeaderDoneButton>} />
      <CVNDatePicker
        date={pending ?? storedDateOf(new Date())}
        futureYears
        onDateChange={(picked) => setPending(storedDateOf(picked))}
      />
    </Modal.Content>
  )
}
