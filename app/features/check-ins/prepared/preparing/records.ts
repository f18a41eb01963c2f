// What these steps share. No screen calls them.
import type { Resource } from '@/core-services/requests/json_api'
import { byCharacterCode } from '@/ui-foundation/household_member_sorting'
import { CheckInsStore as store } from '../check_ins_store'

export function linkOf(record: Resource | null, name = 'self'): string {
  const address = record?.links?.[name]
  if (!address) throw new Error(`There is no link "${name}" to follow`)
  return address
}

export const sortByName = (a: Resource, b: Resource) => byCharacterCode(a.attributes['name'], b.attributes['name'])

export const sortContents = (a: Resource, b: Resource) => Math.sign(a.attributes['position'] - b.attributes['position'])

export const selectedEventLocation = (id: string | undefined) =>
  store.selectedEventLocations.find((location) => location.id === id)
