import { type Resource, relatedId, relatedIds } from '@/core-services/requests/json_api'
import type { CheckOut } from '../codes/check_in_time_rows'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import { type CheckIn, securityCodeOf } from '../data/records'

export const TABS = { checkIn: 'Check-in', checkOut: 'Check-out' } as const

export type Tab = (typeof TABS)[keyof typeof TABS]

/** It counts only with the name of whoever did it, where the group tells names. */
export function checkOutOf(
  checkIn: CheckIn | undefined,
  { preCheckGroup, checkedOutByPeople }: PreCheckGroupSummary,
  name: 'first_name' | 'name',
): CheckOut | undefined {
  const at = checkIn?.attributes.checked_out_at
  const by = checkedOutByPeople.find(({ id }) => id === relatedId(checkIn, 'checked_out_by'))?.attributes[name]
  const isNamed = preCheckGroup?.check_ins?.some(({ id }) => id === checkIn?.id)
  return at && (by || !isNamed) ? { at, by: by ?? undefined } : undefined
}

/** What was chosen for the person; for somebody whom only the kiosk has added, where it has sent her. */
export function timesOf(personId: string | undefined, { preChecks, checkIns, checkInTimes }: PreCheckGroupSummary) {
  const isOfPerson = (record: Resource) => relatedId(record, 'person') === personId
  const chosen = preChecks.filter(isOfPerson)
  const ids = checkIns.filter(isOfPerson).flatMap((checkIn) => relatedIds(checkIn, 'check_in_times'))
  return chosen.length > 0 ? chosen : checkInTimes.filter(({ id }) => ids.includes(id))
}

/** How far one person of the group has come. Who was picked up and brought again is in, with the new code. */
export function standingOf(personId: string, group: PreCheckGroupSummary) {
  const checkIns = group.checkIns.filter((checkIn) => relatedId(checkIn, 'person') === personId)
  const open = checkIns.filter((checkIn) => !checkOutOf(checkIn, group, 'first_name'))
  const latest = open.at(-1) ?? checkIns.at(-1)
  return {
    isPreChecked: group.preChecks.some((preCheck) => relatedId(preCheck, 'person') === personId),
    times: timesOf(personId, group),
    hasArrived: group.arrivals.some((checkIn) => relatedId(checkIn, 'person') === personId),
    hasCheckIn: checkIns.length > 0,
    checkOut: open.length > 0 ? undefined : checkOutOf(latest, group, 'first_name'),
    /** Churches that check nobody out give another code at each service. The latest comes first. */
    securityCodes: [...new Set(open.map(securityCodeOf))].reverse(),
    /** Those who wait come first, then those who are in, by code, then those who are out, by time. */
    sortKey: `${latest?.attributes.checked_out_at ?? ''},${latest ? securityCodeOf(latest) : ''}`,
  }
}

export type PersonStanding = ReturnType<typeof standingOf>

export const isListedOn = (tab: Tab, { isPreChecked, hasCheckIn }: PersonStanding) =>
  tab === TABS.checkIn ? isPreChecked : hasCheckIn

/** The codes with which somebody can still be picked up. */
export const openCodesOf = (group: PreCheckGroupSummary): string[] => [
  ...new Set(group.checkIns.filter((checkIn) => !checkOutOf(checkIn, group, 'name')).map(securityCodeOf)),
]

/** What concerns those people. */
export function partOf(group: PreCheckGroupSummary, isMeant: (personId: string | undefined) => boolean) {
  const ofPeople = <Item extends Resource>(records: Item[]) =>
    records.filter((one) => isMeant(relatedId(one, 'person')))
  return {
    preChecks: ofPeople(group.preChecks),
    waitingPreChecks: ofPeople(group.waitingPreChecks),
    arrivals: ofPeople(group.arrivals),
    checkIns: ofPeople(group.checkIns),
  }
}

export type GroupPart = ReturnType<typeof partOf>

/** There are codes, and somebody whom the person sees still needs the kiosk. A child sees nobody else. */
export const isPartlyCheckedIn = ({ checkIns }: PreCheckGroupSummary, own: GroupPart): boolean =>
  checkIns.length > 0 && (own.waitingPreChecks.length > 0 || own.checkIns.length === 0)

export const holdsOthers = ({ preChecks, arrivals }: PreCheckGroupSummary, own: GroupPart): boolean =>
  preChecks.length > own.preChecks.length || arrivals.length > own.arrivals.length
