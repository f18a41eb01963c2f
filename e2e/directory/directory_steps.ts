import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'

export const peoplePath = '/people/v2/directory_people'

const byRole = (role: Parameters<Page['getByRole']>[0]) => (within: Page | Locator, name: string) =>
  within.getByRole(role, { name, exact: true })

export const button = byRole('button')
export const checkbox = byRole('checkbox')
export const radio = byRole('radio')
export const heading = byRole('heading')
/** A person's part of the sheet "My Directory Profile". */
export const section = byRole('group')

export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })

export const open = (page: Page, path: string) =>
  page.evaluate((link) => globalThis.kirkwayTest?.openLink(link), `kirkway://${path}`)

export async function search(page: Page, text: string) {
  await page.getByRole('searchbox').fill(text)
  await page.getByRole('searchbox').press('Enter')
}

export async function pull(from: Locator) {
  await from.hover()
  await from.page().mouse.wheel(0, -400)
}

export async function answerAlert(page: Page, text: string, answer = 'OK') {
  await expect(page.getByRole('alertdialog')).toContainText(text)
  await button(page.getByRole('alertdialog'), answer).tap()
}

export const changePerson = (service: StandIn, id: string, attributes: Record<string, unknown>) =>
  service.control.change({ type: 'Person', id, attributes })

/** The field types that the service holds as shared. */
export function sharedBy({ control }: StandIn, id: string): unknown[] {
  const data = control.find({ type: 'Person', id })?.relationships['directory_field_data']?.data
  return [data ?? []].flat().map((datum) => control.find(datum)?.attributes['field_type'])
}
