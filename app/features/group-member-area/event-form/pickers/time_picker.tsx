import { useTheme } from 'brindo'
import { useModal } from '@/app-shell/hooks/use_toggle'
import type { Moment } from '@/date-formatting/zoned_time'
import { operatingSystem } from '@/platform/device/operating_system'
import { DateTimePicker } from '@/platform/pickers/date_time_picker'
import { Modal } from '@/ui-foundation/modal/modal'
import { EventSelectWrapper, type RowProps } from './select_picker'

interface TimePickerProps extends RowProps {
  value: Moment
  /** Gets the value with the chosen hour and minute. */
  onChangeHandler: (value: Moment) => void
}

const isDialog = operatingSystem === 'android'

export function TimePicker({ value, onChangeHandler, ...row }: TimePickerProps) {
  const { name, text1 } = useTheme()
  const sheet = useModal()
  const answer = (picked: Date | 'dismissed') => {
    if (isDialog) sheet.close()
    if (picked !== 'dismissed')
      onChangeHandler(value.clone().set({ hour: picked.getUTCHours(), minute: picked.getUTCMinutes() }))
  }
  // The same clock time in UTC: the phone's own zone may skip that hour.
  const picker = (
    <DateTimePicker
      mode="time"
      accessibilityLabel={row.accessibilityLabel}
      display="spinner"
      timeZone="UTC"
      value={new Date(Date.UTC(value.year(), value.month(), value.date(), value.hour(), value.minute()))}
      themeVariant={name}
      textColor={text1}
      style={{ width: '100%' }}
      onAnswer={answer}
    />
  )
  return (
    <EventSelectWrapper
      {...row}
      title={value.format('h:mm A')}
      accessibilityHint="Opens more options to select a time of the day."
      onPress={sheet.open}
    >
      {isDialog ? (
        sheet.isVisible && picker
      ) : (
        <Modal visible={sheet.isVisible} onClose={sheet.close}>
          <Modal.Header spokenTitle={row.accessibilityLabel} backLabel="Done" />
          <Modal.Content>{picker}</Modal.Content>
        </Modal>
      )}
    </EventSelectWrapper>
  )
}
