import type { Locator, Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect } from '../journey.ts'
import { lastButton } from '../steps.ts'

export const expectNoSheet = (page: Page) => expect(page.getByRole('dialog')).toHaveCount(0)

/** The parameters of the reads of a path. A screen that was slow to appear reads again: that counts once. */
export function queriesTo(service: StandIn, path: string) {
  const addresses = new Set(service.control.requests({ path, method: 'GET' }).map(({ url }) => url))
  return [...addresses].map((address) => Object.fromEntries(new URL(address).searchParams))
}

/** Ends the outage and presses the button that asks again, unless a read behind it has brought the content by then. */
export async function recover(page: Page, service: StandIn, name: string, content: Locator) {
  await expect(lastButton(page, name)).toBeVisible()
  service.control.settle()
  await expect(async () => {
    if (!(await content.isVisible())) await lastButton(page, name).tap({ timeout: 5000 })
    await expect(content).toBeVisible()
  }).toPass()
}

/** Starts the app in a church with these settings. */
export async function startWith(page: Page, service: StandIn, attributes: Record<string, unknown>) {
  service.control.change({ type: 'AppSettings', id: grace, attributes })
  await page.goto('/')
  await signIn(page)
}
