// The sheets that screens open, as they close on either phone.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectWindow, test } from '../journey.ts'
import { button, pressBack } from '../steps.ts'

const title = (page: Page, name: string) => page.getByRole('heading', { name })
/**
 * What the app last asked of the system bars, as the test hook of the page reports it.
 */
const bars = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.systemBars)

test.beforeEach(({ page }) => page.goto('/samples/sheets'))

test('Escape and a touch beside a sheet close the one on top', async ({ page }) => {
  await button(page, 'A sheet').tap()
  await button(page, 'A sheet over it').tap()
  await expect(title(page, 'Sunday, 10am')).toBeVisible()
  await expectWindow(page)
  await page.keyboard.press('Escape')
  await expect(title(page, 'Sunday, 10am')).toHaveCount(0)
  // One Escape closes one sheet: the lower one has to be there still, ready for the touch beside
  // it.
  await expect(title(page, 'Time information')).toBeVisible()
  // So close to the top edge that the touch lands above the sheet.
  await page.touchscreen.tap(190, 20)
  await expect(title(page, 'Time information')).toHaveCount(0)
})

test('a sheet with unsaved changes asks, whichever way it is to close', async ({ page }) => {
  await button(page, 'Asks before it closes').tap()
  await expectWindow(page)
  await page.keyboard.press('Escape')
  // Escape only raised the question. Declining it must leave the sheet open, so that the second
  // way of closing can be tried on the same one.
  await button(page, "Don't leave").tap()
  await expect(title(page, 'Edit note')).toBeVisible()
  await button(page, 'Discard').tap()
  // The sheet and the alert both have a "Discard", so the lookup is limited to the alert.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Discard' }).tap()
  await expect(title(page, 'Edit note')).toHaveCount(0)
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('the back button closes a sheet and gives the system bars back', async ({ page }) => {
    await button(page, 'A sheet').tap()
    await expect(title(page, 'Time information')).toBeVisible()
    // With the sheet open, both bars are dark; closing it changes the status bar alone.
    expect(await bars(page)).toEqual({ statusBar: 'dark', navigationBar: 'dark', hidden: false })
    await pressBack(page)
    await expect(title(page, 'Time information')).toHaveCount(0)
    // Polled, as the bars may follow a moment after the sheet has gone.
    await expect.poll(() => bars(page)).toEqual({ statusBar: 'light', navigationBar: 'dark', hidden: false })
  })

  test('a sheet that refuses stays until its own button is pressed', async ({ page }) => {
    await button(page, 'Only its button closes it').tap()
    // Back and Escape are both tried before the sheet is looked for, so it has to withstand the
    // two together.
    await pressBack(page)
    await page.keyboard.press('Escape')
    await expect(title(page, 'Saving')).toBeVisible()
    await button(page, 'Done').tap()
    await expect(title(page, 'Saving')).toHaveCount(0)
  })
})
