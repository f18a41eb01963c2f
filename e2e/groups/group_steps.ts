import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'
import { openLink } from '../sign-in/sign_in_steps.ts'

export { alert, button, dismissAlert } from '../sign-in/sign_in_steps.ts'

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
