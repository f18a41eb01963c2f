import { useAlerts } from '../data/choices_api'
import { useEvent, useEventEventTime, useEventLocation } from '../data/events_api'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import { usePreChecks } from './pre_checks_context'
import { choiceOf, type PreCheckEntry } from './pre_checks_state'
import { usePreCheckAttributes } from './settled_choices'

/** A person's times and rooms, in the event's order: among the choices, whatever is changed moves to the end. */
export function CheckInDetails({ personId }: { personId: string }) {
  const order = (useEvent()?.current_event_times ?? []).map(({ id }) => id)
  const placeOf = ({ eventTime }: PreCheckEntry) => order.indexOf(eventTime.id ?? '')
  const preChecks = usePreCheckAttributes(personId)
  const { recommendations } = usePreChecks()
  if (preChecks.length === 0 && recommendations.isPendingFor(personId)) return <AwaitedDetails />
  return [...preChecks]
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
  if (!alerts) return <AwaitedDetails />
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

/** As high as a time with its room: the next name mustn't move away when they come. */
function AwaitedDetails() {
  const showTime = !useEvent()?.attributes.integration_event
  return <CheckInTimeDetailsDisplay showTime={showTime} displayName={BLANK} locationName={BLANK} />
}

const BLANK = '\u00A0'
