import { useAlerts } from '../data/choices_api'
import { useEvent, useEventEventTime, useEventLocation } from '../data/events_api'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import { choiceOf, type PreCheckEntry } from './pre_checks_state'
import { usePreCheckAttributes } from './settled_choices'

/** A person's times and rooms, in the event's order: among the choices, whatever is changed moves to the end. */
export function CheckInDetails({ personId }: { personId: string }) {
  const order = (useEvent()?.current_event_times ?? []).map(({ id }) => id)
  const placeOf = ({ eventTime }: PreCheckEntry) => order.indexOf(eventTime.id ?? '')
  return [...usePreCheckAttributes(personId)]
    .sort((a, b) => placeOf(a) - placeOf(b))
    .map((preCheck) => (
      <CheckInTimeDetail key={`${personId} ${preCheck.eventTime.id}`} personId={personId} preCheck={preCheck} />
    ))
}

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
