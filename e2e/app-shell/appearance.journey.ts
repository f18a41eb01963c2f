// Light, dark, and the church's own colour.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { liveChannels, openLink } from '../steps.ts'

const chosenRow = (page: Page) => page.getByRole('radio', { checked: true })
const background = (page: Page) => chosenRow(page).evaluate((row) => getComputedStyle(row).backgroundColor)
const churchColor = (page: Page) =>
  chosenRow(page)
    .locator('path')
    .evaluate((check) => getComputedStyle(check).fill)

/** Those of everything on the page. */
const colors = (page: Page, kind: 'backgroundColor' | 'backgroundImage' | 'color') =>
  page
    .locator('div:visible')
    .evaluateAll((parts, kind) => parts.map((part) => getComputedStyle(part)[kind]).join(), kind)

async function openAppearance(page: Page): Promise<void> {
  await openLink(page, 'profile')
  await page.getByRole('link', { name: 'Appearance' }).tap()
}

async function logOut(page: Page): Promise<void> {
  await page.evaluate(() => globalThis.kirkwayTest?.logOut?.())
  await expectScreen(page, 'LoggedOut')
}

const white = 'rgb(255, 255, 255)'
const nearlyBlack = 'rgb(18, 18, 18)'

test.use({ colorScheme: 'dark' })
test.beforeEach(({ app }) => openAppearance(app))

test('the phone decides until the person chooses, and the choice outlives a reload', async ({ page }) => {
  const stored = () => page.evaluate(() => localStorage.getItem('@ThemeContext:Theme'))
  await expect.poll(() => background(page)).toBe(nearlyBlack)
  await page.emulateMedia({ colorScheme: 'light' })
  await expect.poll(() => background(page)).toBe(white)
  expect(await stored()).toBeNull()

  await page.getByRole('radio', { name: 'Dark' }).tap()
  await expect.poll(() => background(page)).toBe(nearlyBlack)
  await page.goto('/')
  await firstScreen(page)
  await openAppearance(page)
  await expect.poll(() => background(page)).toBe(nearlyBlack)
  // The sign-in screens are always light.
  await logOut(page)
  await expect.poll(() => colors(page, 'backgroundColor')).not.toContain(nearlyBlack)
})

test('the church changes its colour while the app is open', async ({ page, service }) => {
  const turquoise = 'rgb(39, 155, 143)'
  const headerColor = () => colors(page, 'backgroundImage')
  const publish = (attributes: Record<string, unknown>) => {
    const theme = service.control.add({
      type: 'ThemeSettings',
      church: grace,
      attributes: { version: 'published', dark_primary_color: '', theme_enabled: true, ...attributes },
    })
    service.control.announce({ ...theme, change: 'created' })
    return theme
  }
  await expect.poll(() => liveChannels(service).some((channel) => channel.includes('theme_settings'))).toBe(true)

  publish({ primary_color: '#AA0000' })
  await expect.poll(() => churchColor(page)).toBe('rgb(170, 0, 0)')
  const gray = await headerColor()
  expect(gray).not.toContain('rgb(170, 0, 0)')
  await page.emulateMedia({ colorScheme: 'light' })
  await expect.poll(headerColor).toContain('rgb(170, 0, 0)')
  expect(await churchColor(page)).toBe('rgb(170, 0, 0)')

  // One that can't be read changes nothing.
  service.control.disturb({ path: '/publishing/v2/theme_settings/*', status: 500, times: 9 })
  const unreadable = publish({ primary_color: '#00AA00' })
  await expect
    .poll(() => service.control.requests({ path: `/publishing/v2/theme_settings/${unreadable.id}` }).length)
    .toBeGreaterThan(0)
  expect(await churchColor(page)).toBe('rgb(170, 0, 0)')
  service.control.settle()

  publish({ primary_color: '#AA0000', theme_enabled: false })
  await expect.poll(() => churchColor(page)).toBe(turquoise)
})

test('a long title takes the room that the buttons leave, in the middle', async ({ app }) => {
  await openLink(app, 'notifications')
  await app.getByRole('button', { name: 'Notification preferences' }).tap()
  const title = app.getByRole('heading', { name: 'Notification preferences' })
  const measure = () =>
    title.evaluate((text) => {
      const { left, right } = text.getBoundingClientRect()
      return {
        isCut: text.scrollWidth > text.clientWidth,
        offCentre: Math.round(Math.abs(left + right - innerWidth) / 2),
      }
    })
  await expect.poll(measure).toEqual({ isCut: false, offCentre: 0 })
})
