// What the phone does for the app, and what a browser would swallow in silence: alerts, sheets, back, pull-to-refresh.
import type { Page } from '@playwright/test'
import { expect, test } from '../journey.ts'
import { button, pressBack, pullToRefresh } from '../steps.ts'

const lastAnswer = (page: Page) => page.getByRole('status')

test.beforeEach(({ page }) => page.goto('/samples/phone'))

test('alerts that come together are read one after the other', async ({ page }) => {
  await button(page, 'Two at once').tap()
  await expect(page.getByRole('alertdialog', { name: 'First' })).toBeVisible()
  // The second alert has to wait its turn and not lie hidden under the first.
  await expect(page.getByRole('alertdialog')).toHaveCount(1)
  await button(page, 'First read').tap()
  await button(page, 'Second read').tap()
  // Both alerts give an answer, and the later one stays in the status line.
  await expect(lastAnswer(page)).toHaveText('Last answer: Second read')
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test('Escape and the back button press "Cancel", and can not pass by an alert that must be answered', async ({
  page,
}) => {
  await button(page, 'Question').tap()
  await page.keyboard.press('Escape')
  await expect(lastAnswer(page)).toHaveText('Last answer: Cancel')

  await button(page, 'Must be answered').tap()
  await page.keyboard.press('Escape')
  await page.keyboard.press('Escape')
  // If one of these three presses had closed the alert, there would be no "Continue" left to tap.
  // The answer would not tell them apart before that, as it still reads "Cancel" from the first
  // question.
  await pressBack(page)
  await button(page, 'Continue').tap()
  await expect(lastAnswer(page)).toHaveText('Last answer: Continue')
})

test('only the topmost window closes: alert, then modal, then the app is asked', async ({ page }) => {
  await button(page, 'Over a modal').tap()
  await button(page, 'Ask').tap()
  // Each press may take away one layer only: Escape the alert, the first back the modal, and the
  // second back, with nothing left to close, goes to the app.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
  await expect(page.getByRole('heading', { name: 'A modal' })).toBeVisible()
  await pressBack(page)
  await expect(page.getByRole('heading', { name: 'A modal' })).toHaveCount(0)
  await pressBack(page)
  await expect(lastAnswer(page)).toHaveText('Last answer: back button')
})

test('a sheet answers with the chosen option, or with "Cancel" when dismissed', async ({ page }) => {
  await button(page, 'Actions').tap()
  await button(page, 'Remove photo').tap()
  await expect(lastAnswer(page)).toHaveText('Last answer: Remove photo')
  await button(page, 'Actions').tap()
  // A point in the upper part of the window, outside the sheet.
  await page.touchscreen.tap(190, 100)
  await expect(lastAnswer(page)).toHaveText('Last answer: Cancel')
})

test('pulling the list down reloads it', async ({ page }) => {
  await pullToRefresh(page.getByRole('heading', { name: 'More' }))
  await expect(lastAnswer(page)).toHaveText('Last answer: list reloaded')
})

test('the safe area and the text size reach the components', async ({ page }) => {
  // The components print the values they receive, so the test reads them as text.
  await page.evaluate(() => globalThis.kirkwayTest?.setSafeArea({ top: 200, bottom: 34 }))
  await expect(page.getByText('text × 1')).toContainText('bottom 34')

  const heading = page.getByRole('heading', { name: 'Phone' })
  // Taken before the text grows, to have something to compare with.
  const height = (await heading.boundingBox())?.height ?? 0
  await page.evaluate(() => globalThis.kirkwayTest?.setFontScale(2))
  // The heading is measured just once below, so the new size has to have arrived by then.
  await expect(page.getByText('text × 2')).toBeVisible()
  // Slightly less than double, which leaves room for parts of the height that don't grow with the
  // text.
  expect((await heading.boundingBox())?.height).toBeGreaterThan(height * 1.8)
})
