import type { GroupType } from '../data/records'

/** A description on one line, without the addresses that stand for its links. */
export const sanitizeGroupTypeDescription = (text: string | null | undefined): string =>
  (text ?? '')
    .replace(/[\r\n]+/g, ' ')
    .replace(/\(\s*https?:\/\/\S+\s*\)/g, '')
    .replace(/\s+/g, ' ')
    .replace(/ ([,.!?;:])/g, '$1')
    .trim()

/** The service puts the type for all other groups first, at the position -1. */
export function inShownOrder(groupTypes: GroupType[]): GroupType[] {
  const [first, ...others] = groupTypes
  return first?.attributes.position === -1 ? [...others, first] : groupTypes
}
