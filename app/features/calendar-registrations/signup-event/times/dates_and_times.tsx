import { Button } from 'brindo'
import { useState } from 'react'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { SectionHeading } from '@/ui-foundation/headers/section_heading'
import { Modal } from '@/ui-foundation/modal/modal'
import type { AttendeeType, SignupTime } from '../../signups/signup_records'
import { PageShelf } from '../page_shelf'
import { EventTimeModal } from './event_time_modal'
import { EventTimeShelfItem } from './event_time_shelf_item'
import { EventTimesListModal } from './event_times_list_modal'
import { isEventTimeFull, takesRegistrations } from './time_rules'

interface DatesAndTimesProps {
  /** The earliest first. */
  eventTimes: SignupTime[]
  attendeeTypes: AttendeeType[]
  timeZone: string
  hasSeparateTimes: boolean
}

export function DatesAndTimes({ eventTimes, attendeeTypes, timeZone, hasSeparateTimes }: DatesAndTimesProps) {
  const { isVisible, open, close } = useModal()
  const [pickedId, setPickedId] = useState<string>()
  const picked = eventTimes.find(({ id }) => id === pickedId)

  const handleSelectTime = ({ id }: SignupTime) => {
    setPickedId(id)
    open()
  }
  const canBePicked = (eventTime: SignupTime) =>
    hasSeparateTimes && takesRegistrations(eventTime) && !isEventTimeFull(eventTime, attendeeTypes)

  const single = eventTimes.length === 1
  const items = eventTimes.map((eventTime) => (
    <EventTimeShelfItem
      key={eventTime.id}
      eventTime={eventTime}
      timeZone={timeZone}
      single={single}
      onPress={canBePicked(eventTime) ? () => handleSelectTime(eventTime) : undefined}
    />
  ))
  const sheet = { attendeeTypes, closeModalHandler: close }
  return (
    <>
      <SectionHeading title="Dates and times">
        {hasSeparateTimes && <Button minor secondary text="View availability" onPress={open} />}
      </SectionHeading>
      {single ? items : <PageShelf>{items}</PageShelf>}
      <Modal visible={isVisible} onClose={close}>
        {picked ? (
          <EventTimeModal {...sheet} eventTime={picked} />
        ) : (
          <EventTimesListModal {...sheet} eventTimes={eventTimes} timeZone={timeZone} />
        )}
      </Modal>
    </>
  )
}
