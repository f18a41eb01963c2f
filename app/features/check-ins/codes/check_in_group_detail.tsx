import { FlashList } from '@shopify/flash-list'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import { initials } from '@/core-services/session/person_names'
import { useEventEventTime, useEventLocation } from '../data/events_api'
import { type CheckIn, type CheckInTime, type Person, securityCodeOf } from '../data/records'
import { CheckInTimeDetailsDisplay } from '../parts/check_in_time_details_display'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { PersonContainer, PersonLabel } from '../parts/person_display'
import { SecurityBarCode } from './security_bar_code'

/** The people who were checked in together, under their code. */
export function CheckInGroupDetail({ route }: ScreenProps<'CheckInGroupDetail'>) {
  const { checkIns, checkInTimes, householdPeople, householdName } = route.params
  const [first] = checkIns
  useTitle(householdName || undefined)
  return (
    <CheckInsScreenSetup>
      <FlashList<CheckIn>
        data={checkIns}
        keyExtractor={({ id }) => id}
        ListHeaderComponent={first && <SecurityBarCode securityCode={securityCodeOf(first)} hideCompletedMessage />}
        renderItem={({ item }) => (
          <CheckInItem
            person={householdPeople.find(({ id }) => id === relatedId(item, 'person'))}
            times={checkInTimes.filter(({ id }) => relatedIds(item, 'check_in_times').includes(id))}
          />
        )}
      />
    </CheckInsScreenSetup>
  )
}

const CheckInItem = ({ person, times }: { person: Person | undefined; times: CheckInTime[] }) => (
  <PersonContainer>
    <PersonLabel
      name={person?.attributes.name}
      avatarUrl={person?.attributes.avatar_url}
      initials={person && initials(person)}
    >
      {times.map((time) => (
        <CheckInTimeItem key={time.id} time={time} />
      ))}
    </PersonLabel>
  </PersonContainer>
)

function CheckInTimeItem({ time }: { time: CheckInTime }) {
  const eventTime = useEventEventTime({ id: relatedId(time, 'event_time') })
  const location = useEventLocation({ id: relatedId(time, 'location') })
  return (
    <CheckInTimeDetailsDisplay
      showTime
      displayName={eventTime?.attributes.display_name}
      locationName={location?.attributes.name}
      milestoneName={location?.attributes.milestone}
    />
  )
}
