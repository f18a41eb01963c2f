// Light, dark, and the church's own colour.
import type { Locator, Page } from '@playwright/test'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, test } from '../journey.ts'

const followsChurch = (page: Page) => page.getByTestId('follows-church')
const alwaysLight = (page: Page) => page.getByTestId('always-light')
const link = (part: Locator) => part.getByRole('link')
const background = (page: Page) => followsChurch(page).evaluate((part) => getComputedStyle(part).backgroundColor)

const white = 'rgb(255, 255, 255)'
const nearlyBlack = 'rgb(18, 18, 18)'

test.use({ colorScheme: 'dark' })
test.beforeEach(({ page }) => page.goto('/samples/settings'))

test('the phone decides until the person chooses, and the choice outlives a reload', async ({ page }) => {
  const stored = () => page.evaluate(() => localStorage.getItem('@ThemeContext:Theme'))
  await expect.poll(() => background(page)).toBe(nearlyBlack)
  await page.emulateMedia({ colorScheme: 'light' })
  await expect.poll(() => background(page)).toBe(white)
  // Following the phone must store nothing, or the app could no longer tell it from a choice.
  expect(await stored()).toBeNull()

  // The phone is light at this point, so a dark background can only come from the choice.
  await page.getByRole('checkbox', { name: 'Dark' }).tap()
  await expect.poll(() => background(page)).toBe(nearlyBlack)
  expect(await alwaysLight(page).evaluate((part) => getComputedStyle(part).backgroundColor)).toBe(white)
  await page.reload()
  await expect.poll(() => background(page)).toBe(nearlyBlack)
})

test('the church changes its colour while the app is open', async ({ page, service }) => {
  const color = (part: Locator) => link(part).evaluate((text) => getComputedStyle(text).color)
  const turquoise = 'rgb(39, 155, 143)'
  // The header is painted with a background image, not a plain colour, so the tests look for the
  // colour inside that string.
  const headerColor = () =>
    page
      .getByRole('heading', { name: 'Appearance' })
      .locator('..')
      .evaluate((header) => getComputedStyle(header).backgroundImage)
  // Adding the theme only stores it; the announcement is what tells the open app. The attributes
  // given win over the defaults, as with `theme_enabled: false`.
  const publish = (attributes: Record<string, unknown>) => {
    const theme = service.control.add({
      type: 'ThemeSettings',
      church: grace,
      attributes: { version: 'published', dark_primary_color: '', theme_enabled: true, ...attributes },
    })
    service.control.announce({ ...theme, change: 'created' })
    return theme
  }
  // An announcement made before the app listens on the channel would reach nobody, so wait for it.
  await expect
    .poll(() =>
      service.control
        .listeners()
        .vexo.flatMap(({ channels }) => channels)
        .some((channel) => channel.includes('theme_settings')),
    )
    .toBe(true)

  publish({ primary_color: '#AA0000' })
  await expect.poll(() => color(followsChurch(page))).toBe('rgb(170, 0, 0)')
  expect(await color(alwaysLight(page))).toBe(turquoise)
  // In the dark the church's colour shows on the links but not on the header; in the light the
  // header takes it too.
  const gray = await headerColor()
  expect(gray).not.toContain('rgb(170, 0, 0)')
  await page.emulateMedia({ colorScheme: 'light' })
  await expect.poll(headerColor).toContain('rgb(170, 0, 0)')
  expect(await color(followsChurch(page))).toBe('rgb(170, 0, 0)')

  // One that can't be read changes nothing.
  service.control.disturb({ path: '/publishing/v2/theme_settings/*', status: 500, times: 9 })
  const unreadable = publish({ primary_color: '#00AA00' })
  // The request has to be seen first. Checked at once, the old colour would prove nothing, as the
  // app might not have asked yet.
  await expect
    .poll(() => service.control.requests({ path: `/publishing/v2/theme_settings/${unreadable.id}` }).length)
    .toBeGreaterThan(0)
  expect(await color(followsChurch(page))).toBe('rgb(170, 0, 0)')
  service.control.settle()

  // The same colour, but switched off: the links fall back to the turquoise of the part that is
  // always light.
  publish({ primary_color: '#AA0000', theme_enabled: false })
  await expect.poll(() => color(followsChurch(page))).toBe(turquoise)
})
