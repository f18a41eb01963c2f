// Picking dates and times on both phones.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectWindow, test } from '../journey.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * Returns the promise of the check, so callers have to await it.
 */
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
        // The field's name serves twice: in lower case for the button, "Pick a date", and as it
        // stands for the label of the input.
        await button(page, `Pick a ${field.toLowerCase()}`).tap()
        await page.getByLabel(field, { exact: true }).fill(text)
        // Android waits for "OK"; on iOS the filled value counts at once.
        if (android) await button(page, 'OK').tap()
      }
      await pick('Date', '2027-07-04')
      await expectAnswer(page, '2027-07-04T07:30:00.000Z')
      await pick('Time', '00:15')
      // 00:15 on 4 July is 22:15 UTC on the day before, as local time is two hours ahead in
      // summer. The local date has stayed the same.
      await expectAnswer(page, '2027-07-03T22:15:00.000Z')
      await pick('Date', '')
      await expectAnswer(page, 'dismissed')
      // Too early a date is moved up to the earliest one: midnight on 1 March 2027, which is 23:00
      // UTC the day before, with local time one hour ahead in winter.
      await pick('Date', '2026-01-01')
      await expectAnswer(page, '2027-02-28T23:00:00.000Z')
      if (!android) return
      await button(page, 'Pick both').tap()
      await expectWindow(page)
      await page.evaluate(() => globalThis.kirkwayTest?.pressBack())
      await expectAnswer(page, 'dismissed')
    })
  })
}
