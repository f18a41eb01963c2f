import { useAlerts } from '../data/choices_api'
import { useEvent, useEventEventTime, useEventLocation } from '../data/events_api'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import { choiceOf, type PreCheckEntry } from './pre_checks_state'
import { usePreCheckAttributes } from './settled_choices'

/** A person's times and rooms. The rows are keyed by time, because whatever is changed moves to the end. */
export const CheckInDetails = ({ personId }: { personId: string }) =>
  usePreCheckAttributes(personId).map((preCheck) => (
    <CheckInTimeDetail key={`${personId} ${preCheck.eventTime.id}`} personId={personId} preCheck={preCheck} />
  ))

function CheckInTimeDetail({ personId, preCheck }: { personId: string; preCheck: PreCheckEntry }) {
  const event = useEvent()
  const eventTime = useEventEventTime({ id: preCheck.eventTime.id })
  const location = useEventLocation({ id: preCheck.location?.id })
  const [alerts] = useAlerts([choiceOf(personId, preCheck)])
  if (!alerts) return null
  return (
    <CheckInTimeDetailsDisplay
      showTime={!event?.attributes.integration_event}
      displayName={eventTime?.attributes.display_name}
      locationName={location?.attributes.name}
      milestoneName={location?.attributes.milestone}
      alerts={alerts}
    />
  )
}
