import { date } from 'datetime-fmt'
import { useState } from 'react'
import { type CalendarDate, toCalendarDate } from '@/date-formatting/calendar_dates'
import { inPhoneZone } from '@/date-formatting/zoned_time'
import { CVNDatePicker } from '@/ui-foundation/date-picker/cvn_date_picker'
import { Modal } from '@/ui-foundation/modal/modal'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { EventSelectWrapper, type RowProps } from './select_picker'

interface DateChoice {
  value: CalendarDate
  maxDate?: Date | undefined
  onSelectHandler: (day: CalendarDate) => void
}

export function DatePicker({
  value,
  maxDate,
  prefaceText,
  onSelectHandler,
  ...row
}: DateChoice & RowProps & { prefaceText?: string }) {
  const sheet = useSheet()
  const save = (day: CalendarDate) => {
    onSelectHandler(day)
    sheet.close()
  }
  return (
    <EventSelectWrapper
      {...row}
      title={[prefaceText, date(value, { year: true })].filter(Boolean).join(' ')}
      accessibilityHint="Opens more options to select a month, day, and year"
      onPress={() => sheet.open()}
    >
      <Sheet of={sheet}>
        <DateSheet name={row.accessibilityLabel} value={value} maxDate={maxDate} onSelectHandler={save} />
      </Sheet>
    </EventSelectWrapper>
  )
}

function DateSheet({ name, value, maxDate, onSelectHandler }: DateChoice & { name: string | undefined }) {
  const [day, setDay] = useState(value)
  useUnsavedChanges(day)
  return (
    <>
      <Modal.Header
        spokenTitle={name}
        headerRight={<Modal.HeaderDoneButton onPress={() => onSelectHandler(day)}>Save</Modal.HeaderDoneButton>}
      />
      <Modal.Content>
        <CVNDatePicker
          date={value}
          maxDate={maxDate}
          futureYears
          pastYears
          onDateChange={(picked) => setDay(toCalendarDate(inPhoneZone(picked)))}
        />
      </Modal.Content>
    </>
  )
}
