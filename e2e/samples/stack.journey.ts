// The browser's own stack: its headers, and form sheets.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectWindow, test } from '../journey.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const title = (page: Page, name: string) => page.getByRole('heading', { name })
const sheet = (page: Page, name: string) => page.getByRole('dialog', { name })
const pressBack = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pressBack())

/**
 * Leaves the sheet on "Teams", its second screen, with "Groups" below it in the same sheet. The
 * tests rely on that depth.
 */
async function openSecondScreenOfSheet(page: Page) {
  await button(page, 'Open Filters').tap()
  await expectWindow(page)
  await button(page, 'Open Teams').tap()
  await expect(title(page, 'Teams')).toBeVisible()
}

// Each test begins one screen deep, so the screen below the sheet has a back button of its own.
test.beforeEach(async ({ page }) => {
  await page.goto('/samples/stack')
  await button(page, 'Open Conversations').tap()
})

for (const { android, dark, headerHeight } of [
  { android: false, dark: false, headerHeight: 44 },
  { android: true, dark: true, headerHeight: 64 },
]) {
  test.describe(android ? 'on Android, dark' : 'on iOS, light', () => {
    test.use(phoneContext({ android, dark }))

    test('a form sheet with a stack in it closes in three ways, and takes nothing else along', async ({ page }) => {
      await expect(page.getByText(`Header height: ${headerHeight}`).last()).toBeVisible()
      // Measured while nothing covers it. Once the sheet is open, the tap has to go to bare
      // coordinates, since Playwright would not tap a button that something else covers.
      const backButton = await button(page, 'Start, back').boundingBox()
      const ways = [
        async () => {
          // One Escape for each screen in the sheet: the first leaves "Teams", the second closes
          // the sheet.
          await page.keyboard.press('Escape')
          await page.keyboard.press('Escape')
        },
        // Right on the back button of the screen below, which must not feel it.
        () => page.touchscreen.tap((backButton?.x ?? 0) + 20, (backButton?.y ?? 0) + 20),
        async () => {
          // The same two steps by the back button, with a look at "Groups" between them.
          await pressBack(page)
          await expect(title(page, 'Groups')).toBeVisible()
          await pressBack(page)
        },
      ]
      for (const close of ways) {
        await openSecondScreenOfSheet(page)
        // The screen below can still be seen, but is no longer offered as a button: while the
        // sheet is open, a lookup by role must not find it.
        await expect(page.getByText('Open Filters')).toBeVisible()
        await expect(button(page, 'Open Filters')).toHaveCount(0)
        await close()
        await expect(sheet(page, 'Filters')).toHaveCount(0)
        // The focus goes back to the button that opened the sheet. That also shows that its screen
        // has not been closed along with the sheet.
        await expect(button(page, 'Open Filters')).toBeFocused()
      }
    })
  })
}

test('what opens from a form sheet lies above it, and closes alone', async ({ page }) => {
  await openSecondScreenOfSheet(page)

  await button(page, 'An alert').tap()
  await expect(title(page, 'Above the sheet')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(title(page, 'Above the sheet')).toHaveCount(0)

  await button(page, 'A modal').tap()
  // The focus has to be inside the modal, or the Escape that follows could reach the sheet below.
  await expect(page.locator('[role="dialog"][aria-modal] :focus')).toHaveCount(1)
  await page.keyboard.press('Escape')
  // The modal has the same title as the alert before it, so it must be gone before anything else
  // is checked.
  await expect(title(page, 'Above the sheet')).toHaveCount(0)

  await button(page, 'Open Actions').tap()
  await expect(sheet(page, 'Actions').locator(':focus')).toHaveCount(1)
  await page.keyboard.press('Escape')
  // With the focus back on its button, the sheet of filters is shown to be open still, at the
  // screen where it was left.
  await expect(button(page, 'Open Actions')).toBeFocused()

  await button(page, 'Open Tabs').tap()
  await expect(page.getByText('The own header of Tabs')).toBeVisible()
  await expect(page.getByText('Header height: 80')).toBeVisible()
  await pressBack(page)
  // The sheet is still on "Teams": back closed the screen above it and took no step inside the
  // sheet.
  await expect(sheet(page, 'Filters').getByRole('heading', { name: 'Teams' })).toBeVisible()
})
