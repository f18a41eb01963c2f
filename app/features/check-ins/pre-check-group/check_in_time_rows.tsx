import { relatedId } from '@/core-services/requests/json_api'
import { useEventEventTime, useEventLocation } from '../data/events_api'
import { useOrgFormattedStartTime } from '../data/org_time'
import type { PreCheck } from '../data/records'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import type { CheckOut } from './person_standing'

/** Each time with its room; after the check-out, who came and when. */
export const CheckInTimeRows = ({ preChecks, checkOut }: { preChecks: PreCheck[]; checkOut: CheckOut | undefined }) =>
  preChecks.map((preCheck) => <CheckInTimeRow key={preCheck.id} preCheck={preCheck} checkOut={checkOut} />)

function CheckInTimeRow({ preCheck, checkOut }: { preCheck: PreCheck; checkOut: CheckOut | undefined }) {
  const eventTime = useEventEventTime({ id: relatedId(preCheck, 'event_time') })
  const location = useEventLocation({ id: relatedId(preCheck, 'location') })
  const checkedOutTime = useOrgFormattedStartTime(checkOut?.at)
  return (
    <CheckInTimeDetailsDisplay
      showTime
      displayName={checkOut ? 'Checked out' : eventTime?.attributes.display_name}
      locationName={checkOut ? `at ${checkedOutTime} by ${checkOut.by}` : location?.attributes.name}
    />
  )
}
