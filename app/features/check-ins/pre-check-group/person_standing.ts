import { relatedId } from '@/core-services/requests/json_api'
import type { PreCheckGroupSummary } from '../data/pre_check_group_data'
import { type CheckIn, securityCodeOf } from '../data/records'

export const TABS = { checkIn: 'Check-in', checkOut: 'Check-out' } as const

export type Tab = (typeof TABS)[keyof typeof TABS]

export interface CheckOut {
  at: string
  by: string
}

const isOut = (checkIn: CheckIn) => !!checkIn.attributes.checked_out_at && !!relatedId(checkIn, 'checked_out_by')

/** It counts only with the name of whoever did it. */
export function checkOutOf(
  checkIn: CheckIn | undefined,
  { checkedOutByPeople }: PreCheckGroupSummary,
  name: 'first_name' | 'name',
): CheckOut | undefined {
  const at = checkIn?.attributes.checked_out_at
  const by = checkedOutByPeople.find(({ id }) => id === relatedId(checkIn, 'checked_out_by'))?.attributes[name]
  return at && by ? { at, by } : undefined
}

export const preChecksOf = (personId: string | undefined, { preChecks }: PreCheckGroupSummary) =>
  preChecks.filter((preCheck) => relatedId(preCheck, 'person') === personId)

/** How far one person of the group has come. Who was picked up and brought again is in, with the new code. */
export function standingOf(personId: string, group: PreCheckGroupSummary) {
  const checkIns = group.checkIns.filter((checkIn) => relatedId(checkIn, 'person') === personId)
  const current = checkIns.find((checkIn) => !isOut(checkIn)) ?? checkIns[0]
  const securityCode = current && securityCodeOf(current)
  return {
    preChecks: preChecksOf(personId, group),
    hasCheckIn: !!current,
    checkOut: checkOutOf(current, group, 'first_name'),
    securityCode,
    /** Those who wait come first, then those who are in, by code, then those who are out, by time. */
    sortKey: `${current?.attributes.checked_out_at ?? ''},${securityCode ?? ''}`,
  }
}

export type PersonStanding = ReturnType<typeof standingOf>

export const isListedOn = (tab: Tab, { preChecks, hasCheckIn }: PersonStanding) =>
  preChecks.length > 0 && (tab === TABS.checkIn || hasCheckIn)

export const isPartlyCheckedIn = ({ checkIns, preChecks }: PreCheckGroupSummary) =>
  checkIns.length > 0 && preChecks.some((preCheck) => !relatedId(preCheck, 'check_in'))
