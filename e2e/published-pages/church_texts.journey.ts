// What churches write, and the places and people that they name.
import type { Page } from '@playwright/test'
import { calendarEventIds } from '../../stand-in/src/areas/calendar-registrations/calendar/samples.ts'
import { expect, expectWindow, test } from '../journey.ts'

test('pictures fit the text, and a broken one harms nothing', async ({ page }) => {
  await page.goto('/samples/html')
  // Gives [width, height]. A picture that has no box yet gives two undefined values, so the polls
  // below try again instead of failing on null.
  const sizeOf = async (name: string) => {
    const { width, height } = (await page.getByRole('img', { name, exact: true }).boundingBox()) ?? {}
    return [width, height]
  }
  // 2000 × 1000 dots, 100 × 50, and none at all.
  await expect.poll(() => sizeOf('Large')).toEqual([350, 175])
  // Only what is too wide gets scaled, with its proportions kept: 2000 × 1000 becomes 350 × 175,
  // while 100 × 50 stays as it is.
  await expect.poll(() => sizeOf('Small')).toEqual([100, 50])
  await expect.poll(() => sizeOf('Broken')).toEqual([40, 40])
  await expect(page.getByText('The end.')).toBeVisible()
})

const openEventAtChurch = (page: Page) =>
  page.evaluate((id) => globalThis.kirkwayTest?.openLink(`kirkway://calendar/event/${id}`), calendarEventIds.breakfast)

const street = '200 Main St, #4, Chicago, IL 60614'

test('an address is copied whole and found on the map', async ({ app: page }) => {
  await openEventAtChurch(page)
  const address = page.getByText('200 Main St, #4').last()
  const choose = async (option: string) => {
    // Held for 700 ms, the press brings up the menu; the plain click further down must not.
    await address.click({ delay: 700 })
    await page.getByRole('button', { name: option }).click()
  }
  await address.click()
  await expect(page.getByRole('button', { name: 'Copy' })).toHaveCount(0)
  await choose('Copy')
  // The church's name comes along on a line of its own, though the press was on the street alone.
  await expect.poll(() => page.evaluate(() => globalThis.kirkwayTest?.copiedText)).toBe(`Grace Church\n${street}`)

  await choose('Open in Maps app')
  const opened = await page.evaluate(() => globalThis.kirkwayTest?.openedLinks.at(-1))
  // Left unescaped, the "#" of "#4" would begin the fragment and cut the query short. Reading "q"
  // back and comparing it whole shows that nothing was lost.
  expect(new URL(opened ?? '').searchParams.get('q')).toBe(street)
})

test('a small map opens a large one, time and again', async ({ app: page }) => {
  await openEventAtChurch(page)
  const largeMap = page.getByText('Open Maps')
  // "Done" comes again after Escape, so that the map is opened anew after either way of closing
  // it.
  for (const close of ['Done', 'Escape', 'Done']) {
    await page.getByRole('button', { name: 'Map of Grace Church' }).first().click()
    await expect(largeMap).toBeVisible()
    await expectWindow(page)
    if (close === 'Escape') await page.keyboard.press('Escape')
    else await page.getByRole('button', { name: close }).click()
    // The next round must not take the map of this one for its own.
    await expect(largeMap).toHaveCount(0)
  }
})
