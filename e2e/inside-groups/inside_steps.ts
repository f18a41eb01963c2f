import type { Page } from '@playwright/test'
import { expect } from '../journey.ts'
import { alert, button } from '../sign-in/sign_in_steps.ts'

export {
  alphaEventIds as events,
  alphaResourceIds as resources,
} from '../../stand-in/src/areas/inside-groups/samples.ts'
export * from '../groups/group_steps.ts'

export const alpha = '/groups/v2/me/groups/7'

/** A Sunday. Alpha's next meeting is on Tuesday the 12th. */
export const sunday = '2027-01-10T15:00:00-06:00'

export const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
export const sheet = (page: Page) => page.getByRole('dialog').last()
export const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name })
export const box = (page: Page, name: string) => page.getByRole('checkbox', { name })

/** Presses a button, then an entry of the menu that it opens. */
export async function chooseFrom(page: Page, opener: string, entry: string) {
  await button(page, opener).tap()
  await button(page, entry).tap()
}

export async function pick(page: Page, row: string, option: string) {
  await button(page, row).tap()
  await page.getByRole('radio', { name: option, exact: true }).tap()
  await expect(button(page, row)).toHaveText(option)
}

export const expectNoAlert = (page: Page) => expect(alert(page)).toHaveCount(0)

export async function leaveAndReturn(page: Page) {
  await page.evaluate(() => globalThis.kirkwayTest?.setAppState('background'))
  await page.evaluate(() => globalThis.kirkwayTest?.setAppState('active'))
}

/** Scrolls the list in front until this is drawn and in view. */
export const scrollTo = (page: Page, target: ReturnType<Page['locator']>, by = 900) =>
  expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, by)
    await expect(target).toBeVisible({ timeout: 250 })
  }).toPass({ intervals: [0] })

export const withAttributes = (attributes: object) => ({ data: { attributes } })
