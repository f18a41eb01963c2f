import type { Locator, Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect } from '../journey.ts'
import { button, dismissAlert, openLink } from '../sign-in/sign_in_steps.ts'

export { button, dismissAlert }

export const open = (page: Page, path: string) => openLink(page, `kirkway://${path}`)

/** Of the screen in front. */
export const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true })

export const pressBack = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pressBack())

export const expectNoSheet = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0)

/** The parameters of the reads of a path. A screen that was slow to appear reads again: that counts once. */
export function queriesTo(service: StandIn, path: string) {
  const addresses = new Set(service.control.requests({ path, method: 'GET' }).map(({ url }) => url))
  return [...addresses].map((address) => Object.fromEntries(new URL(address).searchParams))
}

export const bodiesTo = (service: StandIn, path: string, method = 'POST') =>
  service.control.requests({ path, method }).map(({ body }) => body)

export const expectListening = (service: StandIn, channel: string) =>
  expect.poll(() => service.control.listeners().vexo.flatMap(({ channels }) => channels)).toContain(channel)

/** Ends the outage and presses the button that asks again, unless a read behind it has brought the content by then. */
export async function recover(page: Page, service: StandIn, name: string, content: Locator) {
  await expect(button(page, name)).toBeVisible()
  service.control.settle()
  await expect(async () => {
    if (!(await content.isVisible())) await button(page, name).tap({ timeout: 5000 })
    await expect(content).toBeVisible()
  }).toPass()
}

/** Starts the app in a church with these settings. */
export async function startWith(page: Page, service: StandIn, attributes: Record<string, unknown>) {
  service.control.change({ type: 'AppSettings', id: grace, attributes })
  await page.goto('/')
  await signIn(page)
}
