import { useEffect, useEffectEvent } from 'react'
import { useAlerts, useAvailableLocationsForPerson } from '../data/choices_api'
import { useEvent, useEventEventTime, useEventLocation } from '../data/events_api'
import { REGULAR } from '../data/records'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import { useUpdateAlertsForPersonAndEventTime } from './choice_hooks'
import { usePreCheckAttributes, useUpdatePreCheckForPersonAndEventTime } from './pre_checks_context'
import type { PreCheckEntry } from './pre_checks_state'

/** A person's times and rooms. The rows are keyed by time, because whatever is written moves to the end. */
export const CheckInDetails = ({ personId }: { personId: string }) =>
  usePreCheckAttributes(personId).map((preCheck) => (
    <CheckInTimeDetail key={`${personId} ${preCheck.eventTime.id}`} personId={personId} preCheck={preCheck} />
  ))

/** A pre-check without one of the event's rooms gets the first that the person may go to. */
function useBestLocationAndKind(personId: string, preCheck: PreCheckEntry) {
  const [firstAllowed] = useAvailableLocationsForPerson(personId).records
  const location = useEventLocation({ id: preCheck.location?.id }) ?? firstAllowed
  const update = useUpdatePreCheckForPersonAndEventTime(preCheck.eventTime.id, personId)
  const moveTo = useEffectEvent((id: string) =>
    update({ location: { id }, kind: preCheck.location ? preCheck.kind : REGULAR }),
  )
  const otherId = location?.id === preCheck.location?.id ? undefined : location?.id
  useEffect(() => {
    if (otherId) moveTo(otherId)
  }, [otherId])
  return location
}

function CheckInTimeDetail({ personId, preCheck }: { personId: string; preCheck: PreCheckEntry }) {
  const event = useEvent()
  const eventTime = useEventEventTime({ id: preCheck.eventTime.id })
  const location = useBestLocationAndKind(personId, preCheck)
  const alerts = useAlerts({ personId, eventTimeId: eventTime?.id, locationId: location?.id, kind: preCheck.kind })
  useUpdateAlertsForPersonAndEventTime(personId, preCheck.eventTime.id, alerts)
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
