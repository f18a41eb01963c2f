import { useTitle } from '@/app-shell/hooks/use_title'
import type { AppRoutes, ScreenProps } from '@/core-services/app-state/routes'
import { relatedId, relatedIds } from '@/core-services/requests/json_api'
import { initials } from '@/core-services/session/person_names'
import { useLatestCheckInGroups } from '../data/check_in_groups_api'
import { useOrgFormattedPastDay } from '../data/org_time'
import { type CheckIn, type CheckInGroup, securityCodeOf } from '../data/records'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { OutdatedNote } from '../parts/outdated_note'
import { PersonContainer, PersonLabel } from '../parts/person_display'
import { CheckInTimeRows } from './check_in_time_rows'
import { CodesWithPeople } from './codes_with_people'

/** The people who were checked in together, under their codes. */
export function CheckInGroupDetail({ route }: ScreenProps<'CheckInGroupDetail'>) {
  useTitle(route.params.householdName || undefined)
  return (
    <CheckInsScreenSetup>
      <LatestCodes {...route.params} />
    </CheckInsScreenSetup>
  )
}

function LatestCodes({ checkInGroup, ...household }: AppRoutes['CheckInGroupDetail']) {
  const { latest, outdatedSince } = useLatestCheckInGroups(household)
  const listed = latest?.find(({ id }) => id === checkInGroup.id)
  const group: CheckInGroup = listed ?? checkInGroup
  const createdOn = useOrgFormattedPastDay(group.attributes.created_at)
  const { check_ins: checkIns = [] } = group
  return (
    <>
      <OutdatedNote since={listed ? outdatedSince : createdOn} />
      <CodesWithPeople
        checkIns={checkIns}
        securityCodes={[...new Set(checkIns.map(securityCodeOf))]}
        isOut={({ attributes }) => !!attributes.checked_out_at}
        renderPerson={(checkIn) => <CheckInItem checkIn={checkIn} group={group} />}
      />
    </>
  )
}

function CheckInItem({ checkIn, group }: { checkIn: CheckIn; group: CheckInGroup }) {
  const { person: people = [], check_in_times = [] } = group
  const person = people.find(({ id }) => id === relatedId(checkIn, 'person'))
  const at = checkIn.attributes.checked_out_at
  return (
    <PersonContainer>
      <PersonLabel
        name={person?.attributes.name}
        avatarUrl={person?.attributes.avatar_url}
        initials={person && initials(person)}
      >
        <CheckInTimeRows
          withMilestones
          times={check_in_times.filter(({ id }) => relatedIds(checkIn, 'check_in_times').includes(id))}
          checkOut={at ? { at } : undefined}
        />
      </PersonLabel>
    </PersonContainer>
  )
}
