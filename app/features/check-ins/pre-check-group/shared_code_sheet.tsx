import { relatedId } from '@/core-services/requests/json_api'
import { CheckInTimeRows } from '../codes/check_in_time_rows'
import { CodesWithPeople } from '../codes/codes_with_people'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import type { CheckIn } from '../data/records'
import { DoneSheet, type SheetState } from '../parts/done_sheet'
import { PersonContainer, PersonLabel } from '../parts/person_display'
import { checkOutOf, timesOf } from './person_standing'

interface SharedCodeSheetProps {
  /** All with which one person can be picked up. */
  securityCodes: string[]
  group: PreCheckGroupSummary
  modal: SheetState
}

/** One person's codes, with everybody else whom they pick up. */
export const SharedCodeSheet = ({ securityCodes, group, modal }: SharedCodeSheetProps) => (
  <DoneSheet title="Check out" modal={modal}>
    <CodesWithPeople
      checkIns={group.checkIns}
      securityCodes={securityCodes}
      isOut={(checkIn) => !!checkOutOf(checkIn, group, 'name')}
      renderPerson={(checkIn) => <CheckInRow checkIn={checkIn} group={group} />}
    />
  </DoneSheet>
)

function CheckInRow({ checkIn, group }: { checkIn: CheckIn; group: PreCheckGroupSummary }) {
  const personId = relatedId(checkIn, 'person')
  const person = group.checkedInPeople.find(({ id }) => id === personId)
  return (
    <PersonContainer>
      <PersonLabel name={person?.attributes.name} avatarUrl={person?.attributes.avatar_url}>
        <CheckInTimeRows times={timesOf(personId, group)} checkOut={checkOutOf(checkIn, group, 'name')} />
      </PersonLabel>
    </PersonContainer>
  )
}
