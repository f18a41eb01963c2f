import { FlashList } from '@shopify/flash-list'
import { relatedId } from '@/core-services/requests/json_api'
import { SecurityBarCode } from '../codes/security_bar_code'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import { type CheckIn, securityCodeOf } from '../data/records'
import { DoneSheet, type SheetState } from '../parts/done_sheet'
import { PersonContainer, PersonLabel } from '../parts/person_display'
import { CheckInTimeRows } from './check_in_time_rows'
import { checkOutOf, preChecksOf } from './person_standing'

interface SharedCodeSheetProps {
  securityCode: string
  group: PreCheckGroupSummary
  modal: SheetState
}

/** One of the household's codes, with everybody whom it picks up. */
export const SharedCodeSheet = ({ securityCode, group, modal }: SharedCodeSheetProps) => (
  <DoneSheet title="Check out" modal={modal}>
    <FlashList
      data={group.checkIns.filter((checkIn) => securityCodeOf(checkIn) === securityCode)}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={<SecurityBarCode securityCode={securityCode} />}
      renderItem={({ item }) => <CheckInRow checkIn={item} group={group} />}
    />
  </DoneSheet>
)

function CheckInRow({ checkIn, group }: { checkIn: CheckIn; group: PreCheckGroupSummary }) {
  const personId = relatedId(checkIn, 'person')
  const person = group.checkedInPeople.find(({ id }) => id === personId)
  return (
    <PersonContainer>
      <PersonLabel name={person?.attributes.name} avatarUrl={person?.attributes.avatar_url}>
        <CheckInTimeRows preChecks={preChecksOf(personId, group)} checkOut={checkOutOf(checkIn, group, 'name')} />
      </PersonLabel>
    </PersonContainer>
  )
}
