// What `npm start` prints: the app at a phone's size, on a laptop.
import { devices, type Locator } from '@playwright/test'
import { expect, expectScreen, test } from '../journey.ts'

const { userAgent } = devices['Desktop Chrome']
test.use({ userAgent, viewport: { width: 1440, height: 900 }, isMobile: false, hasTouch: false })

test('a newcomer clicks through the church as on an iPhone, and goes on as on Android', async ({ page }) => {
  const app = page.frameLocator('iframe')
  const site = app.frameLocator('iframe >> nth=-1')
  await page.goto('/phone?sign-in')
  await expect(app.getByText('There is a seat for you')).toBeVisible()
  expect((await app.locator('body').boundingBox())?.width).toBe(390)
  await expect(page).toHaveURL('/phone')
  await expectScreen(page, 'ChurchHome')

  await app.getByRole('tab', { name: 'More' }).click()
  await app.getByRole('button', { name: 'Sermons' }).click()
  await site.getByRole('link', { name: 'Sunday mornings' }).click()
  await site.getByRole('link', { name: 'Bread for the road' }).click()
  await site.getByRole('button', { name: 'Play audio' }).click()
  await expect(app.getByRole('dialog').getByRole('button', { name: 'Pause', exact: true })).toBeVisible()

  await page.getByRole('link', { name: 'Android' }).click()
  // Android's titles stand at the left.
  const left = async (part: Locator) => (await part.boundingBox())?.x ?? Number.NaN
  const title = app.getByRole('heading', { name: 'Home' })
  expect((await left(title)) - (await left(page.locator('iframe')))).toBeLessThan(30)
  await app.getByRole('link', { name: 'Plan a visit' }).click()
  await expect(app.getByText('Come as you are.')).toBeVisible()
  await page.getByRole('button', { name: 'Android’s back button' }).click()
  await expect(app.getByText('Come as you are.')).toHaveCount(0)
})
