// Ways through the app by taps alone: no link is opened, and no session is laid into the storage.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { openMe } from '../home/home_steps.ts'
import { test as journey } from '../journey.ts'
import { tuesday } from '../scheduling/steps.ts'
import { verify } from '../sign-in/sign_in_steps.ts'
import { button, link, tab } from '../steps.ts'

export { tuesday }

export const back = (page: Page) =>
  page
    .getByRole('button', { name: /, back$|^Go back$/ })
    .last()
    .tap()

/** A tab that is tapped while it is in front goes back to its first screen. */
export async function openTab(page: Page, name: string) {
  await tab(page, name).tap()
  await tab(page, name).and(page.locator('[aria-selected=true]')).waitFor()
  await tab(page, name).tap()
}

export async function openFromMore(page: Page, entry: string) {
  await openTab(page, 'More')
  await button(page, entry).tap()
}

export async function goToMe(page: Page) {
  await openTab(page, 'Home')
  await openMe(page)
}

export async function openProfile(page: Page, row: string) {
  await goToMe(page)
  await link(page, 'My profile and settings').tap()
  await link(page, row).tap()
}

/** From the list of the near churches to the church's home. */
export async function chooseGrace(page: Page, service: StandIn, contact: string, name: string) {
  await page.getByRole('button', { name: /^Select .*Lincoln Park/ }).tap()
  await button(page, 'Log in').tap()
  if (contact.includes('@')) await button(page, 'Use email').tap()
  await verify(page, service, contact)
  await button(page, `Log in as ${name}`).tap()
  await firstScreen(page)
}

export async function give(page: Page, amount: string) {
  await openTab(page, 'Give')
  for (const key of amount) await button(page, key).tap()
  await button(page, 'Next').tap()
  await button(page, `Give $${amount} now`).tap()
  await button(page.getByRole('dialog', { name: 'Apple Pay' }), 'Pay').tap()
  await page.getByText(`You just gave $${amount} to General.`).waitFor()
  await button(page, 'Done').tap()
}

export const inChicago = (page: Page) =>
  page.addInitScript(() =>
    Object.assign(globalThis, {
      kirkwayTest: { location: { permission: 'denied', answer: 'granted', latitude: 41.9, longitude: -87.6 } },
    }),
  )

/** Its `app` is a new phone on which Ann has just signed in. */
export const test = journey.extend({
  scenario: 'rich',
  now: tuesday,
  app: async ({ page, service }, use) => {
    await inChicago(page)
    await page.goto('/')
    await button(page, 'Get started').tap()
    await button(page, 'Continue').tap()
    await chooseGrace(page, service, ann.phone, 'Ann')
    await use(page)
  },
})
