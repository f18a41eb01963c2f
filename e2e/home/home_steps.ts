import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen } from '../journey.ts'
import { button, shown } from '../steps.ts'

export { posts, tuesday } from '../scheduling/steps.ts'

export const feedPath = '/publishing/v2/me/my_kirkway'

export async function openMe(page: Page) {
  await page.getByRole('link', { name: 'Profile', exact: true }).tap()
  await expectScreen(page, 'MyKirkwaySubscreen')
  await expect(shown(page, 'My churches')).toBeVisible()
}

export const cards = (page: Page, words = '') =>
  page.getByTestId('Schedule card').filter({ hasText: words, visible: true })

export const rows = (page: Page, words = '') =>
  page.getByTestId('Schedule item').filter({ hasText: words, visible: true })

/** From now on the service answers with this feed. */
export function giveFeed({ control }: StandIn, attributes: { upcoming?: unknown; pending?: unknown }) {
  control.settle()
  control.disturb({ path: feedPath, times: 100, body: { data: { type: 'MyKirkway', id: '1001', attributes } } })
}

/** What the church publishes and allows, from a new start on. */
export async function publishOnly(page: Page, { control }: StandIn, pages: string[], abilities: object = {}) {
  const built_in_pages = Object.fromEntries(pages.map((key) => [key, 'published']))
  control.change({ type: 'AppSettings', id: '42', attributes: { built_in_pages, abilities } })
  // A start would show the settings that the one before has kept.
  await page.addInitScript(() => {
    for (const key of Object.keys(localStorage)) if (key.includes('PublishingStore.boot')) localStorage.removeItem(key)
  })
  await page.reload()
  await firstScreen(page)
}

export const choose = (page: Page, label: string) => button(page.getByRole('dialog'), label).tap()

/** The list draws only what is near the view. */
export async function scrollToRow(page: Page, words: string) {
  await page.mouse.move(200, 400)
  await expect(async () => {
    if ((await rows(page, words).count()) === 0) await page.mouse.wheel(0, 500)
    await expect(rows(page, words).first()).toBeVisible({ timeout: 300 })
  }).toPass({ intervals: [50] })
  return rows(page, words).first()
}
