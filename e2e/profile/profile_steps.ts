import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect } from '../journey.ts'
import { button, input, openLink, standsStill, worldOf } from '../steps.ts'

type Place = Page | Locator

export const text = (place: Place, words: string) => place.getByText(words, { exact: true })
export const memberTabs = (page: Page) => page.getByRole('tablist', { name: 'Members' }).getByRole('tab')

export async function openEditor(page: Page): Promise<void> {
  await openLink(page, 'me/profile/contact-and-info/edit')
  await button(page, 'Add Phone').waitFor()
}

export const expectClosed = (page: Page) => expect(button(page, 'Update')).toHaveCount(0)

export async function update(page: Page): Promise<void> {
  await button(page, 'Update').tap()
  await expectClosed(page)
}

export async function chooseOption(page: Page, field: string, option?: string): Promise<void> {
  await button(page, `${field} select`).tap()
  if (option) await page.getByRole('radio', { name: option, exact: true }).tap()
  await button(page, 'Save').tap()
}

export async function addItem(page: Page, kind: 'Phone' | 'Email', value: string): Promise<void> {
  const add = button(page, `Add ${kind}`)
  // While the rows above it grow, a tap may reach one of them and write over what is stored.
  await standsStill(add)
  await add.tap()
  const added = input(page, kind === 'Phone' ? 'Phone number' : 'Email').last()
  await expect(added).toBeFocused()
  await added.fill(value)
}

export async function pickFile(page: Page, source: string, name: string, { size = 0, width = 10 } = {}): Promise<void> {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, source).tap()])
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="10"/>`
  await chooser.setFiles({ name, mimeType: 'image/svg+xml', buffer: Buffer.from(picture.padEnd(size)) })
}

/** What has been sent about people, as "POST 1001/emails". */
export const writes = (service: StandIn, below = '') =>
  service.control
    .requests({ path: `/people/v2/people/${below}*` })
    .filter(({ method }) => method !== 'GET' && method !== 'OPTIONS')
    .map(({ method, path }) => `${method} ${path.replace('/people/v2/people/', '').replace(/\b7\d{5}\b/g, ':id')}`)

const store = (service: StandIn) => worldOf(service).store

export const stored = (service: StandIn, id: string) => store(service).get('Person', id)

export const storedItems = (service: StandIn, type: string, id: string) =>
  store(service)
    .owned(type, 'person', { type: 'Person', id })
    .map(({ attributes }) => attributes)

export const storedNamed = (service: StandIn, type: string, name: string, value: string) =>
  store(service)
    .all(type, grace)
    .filter(({ attributes }) => attributes[name] === value)

export function switchOn(service: StandIn, feature: string): void {
  const settings = store(service).get('AppSettings', grace)
  settings.attributes['features'] = { ...(settings.attributes['features'] as object), [feature]: true }
}

export const changeSettings = (service: StandIn, attributes: Record<string, unknown>) =>
  service.control.change({ type: 'KirkwaySettings', id: grace, attributes })
