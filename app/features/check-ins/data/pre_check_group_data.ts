import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { type Person, type PreCheckGroup, securityCodeOf } from './records'

const onceEach = (people: Person[] = []) =>
  people.filter((person, index) => people.findIndex(({ id }) => id === person.id) === index)

/** What screens read of a group. Without one every list is empty. */
export function summarizePreCheckGroup(preCheckGroup: PreCheckGroup | undefined) {
  const checkIns = preCheckGroup?.check_ins ?? []
  const channelAddress = preCheckGroup?.links?.['vexo_channel']
  return {
    preCheckGroup,
    preChecks: preCheckGroup?.pre_checks ?? [],
    checkIns,
    securityCodes: [...new Set(checkIns.map(securityCodeOf))],
    checkedInPeople: preCheckGroup?.person ?? [],
    checkedInByPeople: onceEach(preCheckGroup?.checked_in_by),
    checkedOutByPeople: onceEach(preCheckGroup?.checked_out_by),
    vexoSubscribeUrl: channelAddress && `${channelAddress}/subscribe`,
  }
}

export type PreCheckGroupSummary = ReturnType<typeof summarizePreCheckGroup>

/** Among those of an event. */
export const getPreCheckGroupForHousehold = (groups: Resource[], householdId: string): Resource | undefined =>
  groups.find((group) => relatedId(group, 'household') === householdId)
