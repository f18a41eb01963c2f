import { inZone } from '@/date-formatting/zoned_time'
import type { BlockoutDateIds } from '../services_api'
import { NULL_RECURRENCE, type Recurrence } from './recurrence'

/** One date of a blockout, as the editor finds it. */
export interface Blockout {
  /** A new one has none. */
  stored: BlockoutDateIds | undefined
  starts_at: string
  ends_at: string
  /** In which its times are read and written. */
  timeZone: string
  reason: string
  recurrence: Recurrence
  /** With the person's linked accounts. */
  share: boolean
  isOwner: boolean
  organizationName: string | null
  /** What its copies for the household have in common. */
  group_identifier: string | null
  hasLinkedAccounts: boolean
  manageableHouseholdMemberIds: string[]
  isSharedWithHouseholdMembers: boolean
}

/** All of the church's today. */
export const newBlockout = (timeZone: string): Blockout => ({
  stored: undefined,
  starts_at: inZone(new Date(), timeZone).startOf('day').toISOString(),
  ends_at: inZone(new Date(), timeZone).endOf('day').toISOString(),
  timeZone,
  reason: '',
  recurrence: NULL_RECURRENCE,
  share: false,
  isOwner: true,
  organizationName: null,
  group_identifier: null,
  hasLinkedAccounts: false,
  manageableHouseholdMemberIds: [],
  isSharedWithHouseholdMembers: false,
})

export const canShareWithLinkedAccounts = ({ stored, isOwner, hasLinkedAccounts }: Blockout): boolean =>
  !stored && isOwner && hasLinkedAccounts

export const canApplyToHousehold = (blockout: Blockout): boolean =>
  blockout.isOwner &&
  (blockout.stored ? blockout.isSharedWithHouseholdMembers : blockout.manageableHouseholdMemberIds.length > 0)

export function sharedNotice({ share, hasLinkedAccounts, isOwner, organizationName }: Blockout): string | undefined {
  if (!share || !hasLinkedAccounts) return undefined
  return isOwner
    ? 'This blockout is shared with your linked accounts.'
    : `Shared from ${organizationName || 'a linked account'}`
}
