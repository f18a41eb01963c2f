// Picking dates and times, and swiping a row, on both phones.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectWindow, test } from '../journey.ts'
import { swipe } from '../swipe.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const expectAnswer = (page: Page, answer: string) =>
  expect(page.getByRole('status')).toHaveText(`Last answer: ${answer}`)

test.beforeEach(({ page }) => page.goto('/samples/pickers'))

for (const android of [false, true]) {
  test.describe(android ? 'Android, dark' : 'iOS, light', () => {
    test.use(phoneContext({ android, dark: android }))

    test('a date keeps the time of day, a time keeps the date, and neither goes before the earliest', async ({
      page,
    }) => {
      const pick = async (field: 'Date' | 'Time', text: string) => {
        await button(page, `Pick a ${field.toLowerCase()}`).tap()
        await page.getByLabel(field, { exact: true }).fill(text)
        if (android) await button(page, 'OK').tap()
      }
      await pick('Date', '2027-07-04')
      await expectAnswer(page, '2027-07-04T07:30:00.000Z')
      await pick('Time', '00:15')
      await expectAnswer(page, '2027-07-03T22:15:00.000Z')
      await pick('Date', '')
      await expectAnswer(page, 'dismissed')
      await pick('Date', '2026-01-01')
      await expectAnswer(page, '2027-02-28T23:00:00.000Z')
      if (!android) return
      await button(page, 'Pick both').tap()
      await expectWindow(page)
      await page.evaluate(() => globalThis.kirkwayTest?.pressBack())
      await expectAnswer(page, 'dismissed')
    })

    test('a row opens by mouse and by touch, is not pressed by that, and closes again', async ({ page }) => {
      const row = button(page, 'Choir practice has moved')
      await swipe(row, 120, 'mouse')
      await expectAnswer(page, 'opened left')
      await button(page, 'Mark read').tap()
      await expectAnswer(page, 'closed')

      await swipe(row, -120, 'touch')
      await expectAnswer(page, 'opened right')
      await row.tap()
      await expectAnswer(page, 'closed')
      await row.tap()
      await expectAnswer(page, 'pressed')

      await swipe(row, 60, 'touch')
      await expectAnswer(page, 'closed')
      await expect(button(page, 'Mark read')).toBeHidden()
    })
  })
}
