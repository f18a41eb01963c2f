import type { Locator, Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { test as journey } from '../journey.ts'
import { button, worldOf } from '../steps.ts'

/** The clocks change on the Sunday after. */
export const tuesday = '2027-03-09T10:00:00-06:00'

/** The home of these journeys has no events of its own to ask for, and to be found behind other screens. */
export const test = journey.extend({
  app: async ({ page, service }, use) => {
    service.control.publishPage({ slug: 'home', content: '<p>Welcome</p>', blocks: [] })
    await page.goto('/')
    await signIn(page)
    await use(page)
  },
})

export const webPage = (page: Page) => page.locator('iframe').filter({ visible: true }).last().contentFrame()

export async function choose(page: Page, picker: string, option: string) {
  await button(page, picker).tap()
  await page.getByRole('radio', { name: option }).tap()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}

export const scrollBy = (list: Locator, distance: number) =>
  list.evaluate((element, top) => element.scrollBy({ top }), distance)

/** The queries of the requests to a path, the oldest first. */
export const queriesTo = ({ control }: StandIn, path: string) =>
  control.requests({ path, method: 'GET' }).map(({ url }) => Object.fromEntries(new URL(url).searchParams))

/** Before the app starts. */
export const preferOwnCampus = ({ control }: StandIn) =>
  control.change({ type: 'AppSettings', id: grace, attributes: { features: { ROLLOUT_filter_default_campus: true } } })

export function emptyCalendar(service: StandIn) {
  const { store } = worldOf(service)
  for (const type of ['CalendarEvent', 'CampusTag', 'CategoryTag']) for (const one of store.all(type)) store.remove(one)
}
