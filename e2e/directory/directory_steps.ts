import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'

export const peoplePath = '/people/v2/directory_people'

export async function search(page: Page, text: string) {
  await page.getByRole('searchbox').fill(text)
  await page.getByRole('searchbox').press('Enter')
}

export const changePerson = (service: StandIn, id: string, attributes: Record<string, unknown>) =>
  service.control.change({ type: 'Person', id, attributes })

/** The field types that the service holds as shared. */
export function sharedBy({ control }: StandIn, id: string): unknown[] {
  const data = control.find({ type: 'Person', id })?.relationships['directory_field_data']?.data
  return [data ?? []].flat().map((datum) => control.find(datum)?.attributes['field_type'])
}
