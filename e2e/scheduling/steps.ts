import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'

/** The clocks change on the Sunday after it, the 14th. */
export const tuesday = '2027-03-09T10:00:00-06:00'

export const openLink = (page: Page, path: string) =>
  page.evaluate((url) => globalThis.kirkwayTest?.openLink(url), `kirkway://${path}`)

export const openScreen = (page: Page, name: string, params?: object) =>
  page.evaluate((route) => globalThis.kirkwayTest?.openScreen(route.name, route.params), { name, params })

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true })

export const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true })

/** Presses a button of the alert that holds these words. */
export async function answerAlert(page: Page, words: string, answer = 'OK') {
  const alert = page.getByRole('alertdialog').filter({ hasText: words })
  await button(alert, answer).tap()
}

/** What was sent to the scheduling area, by the end of its path. */
export const posts = (service: StandIn, ending = '') =>
  service.control
    .requests({ path: '/services/v2/*', method: 'POST' })
    .filter(({ path }) => path.endsWith(ending))
    .map(({ path, body }) => ({ path: path.split('/').slice(-2).join('/'), body }))

export async function pullToRefresh(from: Locator) {
  const page = from.page()
  await from.hover()
  await page.mouse.wheel(0, -400)
  await expect(page.getByLabel('Refreshing')).toBeVisible()
}
