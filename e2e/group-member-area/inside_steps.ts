import type { Page } from '@playwright/test'
import { expect } from '../journey.ts'
import { alert, lastButton, standsStill } from '../steps.ts'

export {
  alphaEventIds as events,
  alphaResourceIds as resources,
} from '../../stand-in/src/areas/group-member-area/samples.ts'
export * from '../group-discovery/group_steps.ts'

export const alpha = '/groups/v2/me/groups/7'

/** A Sunday. Alpha's next meeting is on Tuesday the 12th. */
export const sunday = '2027-01-10T15:00:00-06:00'

export const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name })
export const box = (page: Page, name: string) => page.getByRole('checkbox', { name })

/** Presses a button, then an entry of the menu that it opens. */
export async function chooseFrom(page: Page, opener: string, entry: string) {
  await standsStill(lastButton(page, opener))
  await lastButton(page, opener).tap()
  await lastButton(page, entry).tap()
}

export async function pick(page: Page, row: string, option: string) {
  await lastButton(page, row).tap()
  await page.getByRole('radio', { name: option, exact: true }).tap()
  await expect(lastButton(page, row)).toHaveText(option)
}

export const expectNoAlert = (page: Page) => expect(alert(page)).toHaveCount(0)

/** Scrolls the list in front until this is drawn and in view. */
export const scrollTo = (page: Page, target: ReturnType<Page['locator']>, by = 900) =>
  expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, by)
    await expect(target).toBeVisible({ timeout: 250 })
  }).toPass({ intervals: [0] })

export const withAttributes = (attributes: object) => ({ data: { attributes } })
