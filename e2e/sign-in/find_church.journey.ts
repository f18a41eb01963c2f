// From a new phone to one's church: by its setup link, by the phone's location, or by an address.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, logOut, pressBack } from '../steps.ts'
import { openChurch } from './sign_in_steps.ts'

type Location = NonNullable<typeof globalThis.kirkwayTest>['location']

const chicago = { latitude: 41.9, longitude: -87.6 }
const addressHint = 'Enter an address, city and state, or postal code'

const churches = (page: Page) => page.getByRole('button', { name: /^Select / })
const addressField = (page: Page) => page.getByPlaceholder(addressHint)
const alert = (page: Page, name: string) => page.getByRole('alertdialog', { name })

/**
 * The script sets the location before the app's own code runs, so this has to come before `goto`.
 * It runs again on a reload.
 */
const locatePhone = (page: Page, location: Location) =>
  page.addInitScript((chosen) => Object.assign(globalThis, { kirkwayTest: { location: chosen } }), location)

/**
 * With the default, `blocked`, "Continue" leads straight to the address field, as
 * `searchByAddress` needs.
 */
async function getStarted(page: Page, location: Location = { permission: 'blocked' }) {
  await locatePhone(page, location)
  await page.goto('/')
  await button(page, 'Get started').tap()
}

async function enterAddress(page: Page, address: string) {
  await addressField(page).fill(address)
  await addressField(page).press('Enter')
}

async function searchByAddress(page: Page, address: string) {
  await getStarted(page)
  await button(page, 'Continue').tap()
  await enterAddress(page, address)
}

test.use({ scenario: 'rich' })

test('who refuses the location goes on with an address', async ({ page }) => {
  // `permission` is what the phone says at first and `answer` what the person replies when asked.
  // `denied` still allows the question here; after the reply `blocked` the second "Continue" goes
  // to the address instead.
  await getStarted(page, { permission: 'denied', answer: 'blocked' })
  await expect(page.getByRole('heading')).toContainText('we need your location.')
  await button(page, 'Continue').tap()
  await expect(alert(page, 'Location Access Disabled')).toBeVisible()
  await button(page, 'Cancel').tap()
  await expect(page.getByRole('heading')).toHaveText('First, we need to\nfind your church.')
  await button(page, 'Continue').tap()
  await expect(addressField(page)).toBeFocused()
  // What is only painted behind the pages takes no focus.
  await expect(page.locator('[aria-hidden="true"] [tabindex="0"]')).toHaveCount(0)
})

test('churches round the phone stay when the country is known late', async ({ page, service }) => {
  // Held back until `settle`, so that the churches are found while the country is still unknown.
  service.control.disturb({ path: '/utils/ip', hold: true, body: { data: { attributes: { country_name: 'Canada' } } } })
  await getStarted(page, { permission: 'denied', answer: 'granted', ...chicago })
  await button(page, 'Continue').tap()
  await expect(churches(page)).toHaveCount(4)
  // The waiting has to begin before `settle`, or the answer could pass before anyone listens, and
  // the test would wait in vain.
  const answered = page.waitForResponse(/utils\/ip/)
  service.control.settle()
  await answered
  await page.getByPlaceholder('Current Location').fill('6')
  await expect(button(page, 'Country: Canada')).toBeVisible()
  await expect(churches(page)).toHaveCount(4)
})

test('on the way to another church whoever was never asked for the location is asked, and can go back', async ({
  page,
}) => {
  await locatePhone(page, { permission: 'denied', answer: 'granted', ...chicago })
  await openChurch(page, 'Lincoln Park')
  await button(page, 'Continue as guest').tap()
  await firstScreen(page)
  await logOut(page)
  await button(page, 'Select a different church').tap()
  await expect(churches(page)).toHaveCount(4)
  await button(page, 'Select Riverside Church').tap()
  await expect(page.getByRole('img', { name: 'Riverside Church' })).toBeVisible()
  await pressBack(page)
  await page.getByPlaceholder('Current Location').tap()
  await button(page, 'Cancel').tap()
  await expectScreen(page, 'LoggedOut')
  // Looking at Riverside Church without going in doesn't change the church one came from: Grace
  // Church is shown again.
  await expect(page.getByRole('img', { name: 'Grace Church' })).toBeVisible()
})

// Width of the screen, churches in a row, and width of one tile. Two tiles of 167.5 take 335 of
// 375 points and leave 40 for gaps and edges; five of 141.6 take 708 of 784 and leave 76.
for (const [width, columns, tile] of [
  [375, 2, 167.5],
  [784, 5, 141.6],
] as const) {
  test.describe(`${width} points wide`, () => {
    // The width belongs to the browser context, so each size needs a group of its own for
    // `test.use`.
    test.use(phoneContext({ width }))

    test(`${columns} churches stand side by side, and each page is asked for once`, async ({ page, service }) => {
      // With pages of 50 the 120 campuses fill two and begin a third, so the offsets are none, 50
      // and 100.
      for (let number = 0; number < 120; number += 1) {
        service.control.add({
          type: 'Campus',
          church: '42',
          attributes: { name: `Campus ${number}`, zip: '92009', kirkway_app_enabled: true },
          relationships: { organization: { type: 'Organization', id: '42' } },
        })
      }
      await searchByAddress(page, '92009')
      await expect(churches(page).first()).toBeVisible()
      const boxes = await Promise.all((await churches(page).all()).map((church) => church.boundingBox()))
      // Churches with the same top edge as the first make up the first row, so their number is
      // that of the columns.
      expect(boxes.filter((box) => box?.y === boxes[0]?.y)).toHaveLength(columns)
      expect(boxes[0]?.width).toBeCloseTo(tile, 0)

      // The wheel turns where the pointer is, so it has to lie over the list first.
      await churches(page).first().hover()
      // One turn reaches at most the end of what is loaded, and the next page makes the list
      // longer. The block is repeated until the last campus comes into view; the short timeout
      // keeps a vain try brief.
      await expect(async () => {
        await page.mouse.wheel(0, 3000)
        await expect(page.getByText('Campus 119')).toBeInViewport({ timeout: 100 })
      }).toPass()
      const asked = service.control
        .requests({ path: '/global/v2/campuses' })
        .map(({ url }) => new URL(url).searchParams)
      // The first page is asked for without an offset, which `get` gives as null. A page asked for
      // twice would make this list longer.
      expect(asked.map((query) => query.get('offset'))).toEqual([null, '50', '100'])
      expect(asked[0]?.get('where[zip]')).toBe('92009,United States')
      expect(asked[0]?.get('per_page')).toBe('50')
    })
  })
}

test('without an address the search says what it needs, or leads there from the name', async ({ page }) => {
  await searchByAddress(page, '')
  await expect(alert(page, 'Oops!')).toContainText('Enter a city, state/province\nor postal code or use your current')
  await button(page, 'OK').tap()
  const name = page.getByPlaceholder('Enter church name (optional)')
  // A name alone is not enough to search by. Enter leads to the address field, without the alert
  // that an empty address brings.
  await name.fill('grace')
  await name.press('Enter')
  await expect(addressField(page)).toBeFocused()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test('countries that could not be read are no empty list, and can be asked for again', async ({ page, service }) => {
  // Enough failures for the list to stay unread however often the app tries; `settle` ends them
  // early, and then "Refresh" can succeed.
  service.control.disturb({ path: '/global/v2/countries', status: 500, times: 100 })
  await searchByAddress(page, '60614')
  await button(page, 'Country: United States').tap()
  await expect(button(page, 'Refresh')).toBeVisible()
  service.control.settle()
  await button(page, 'Refresh').tap()
  await page.getByRole('radio', { name: 'Canada' }).tap()
  await expect(button(page, 'Country: Canada')).toBeVisible()
})

test('who finds no church can pass on how a church gets into the app, also in large letters on a small phone', async ({
  page,
}) => {
  // `tap` waits until its target can be touched, so the steps below fail if large letters leave a
  // button covered or out of reach.
  await page.setViewportSize({ width: 320, height: 568 })
  await searchByAddress(page, 'Nowhere')
  await expect(page.getByText('No churches were\nfound in your area.')).toBeVisible()
  await page.evaluate(() => globalThis.kirkwayTest?.setFontScale(1.6))
  await button(page, "Don't see your church?").tap()
  await page.getByRole('link', { name: 'learn how' }).tap()
  const sheet = page.getByRole('dialog', { name: 'List your church on Kirkway' })
  await expect(sheet.getByRole('button')).toHaveText(['Open', 'Copy', 'Share', 'Cancel'])
  await button(page, 'Copy').tap()
  expect(await page.evaluate(() => globalThis.kirkwayTest?.copiedText)).toContain('find-your-church')
  await button(page, 'Close').tap()
  // The curly apostrophe sets this text apart from the button tapped above, whose name has a
  // straight one.
  await expect(page.getByText('Don’t see your church?')).toHaveCount(0)
})

test('developers find hidden campuses and switch the environment', async ({ page }) => {
  // A leading `@` is no part of the address: it also brings up hidden campuses, and with
  // `testenv-enabled` or `testenv-disabled` it is an order and not a search.
  await searchByAddress(page, '@60614')
  await expect(page.getByText('Staff')).toBeVisible()

  await enterAddress(page, '@testenv-enabled')
  await expect(alert(page, 'Kirkway')).toContainText('Staging enabled!')
  await button(page, 'OK').tap()
  await expect(addressField(page)).toHaveValue('')
  await expect(churches(page)).toHaveCount(0)

  // The chosen environment has to outlive the reload. The names of the churches end in the
  // environment that answered.
  await page.reload()
  await button(page, 'Get started').tap()
  await button(page, 'Continue').tap()
  await expect(button(page, 'Environment: STAGING')).toBeVisible()
  await enterAddress(page, '60614')
  await expect(page.getByRole('button', { name: 'Select Grace Church (staging)' }).first()).toBeVisible()

  await enterAddress(page, '@testenv-disabled')
  await expect(alert(page, 'Kirkway')).toContainText('Staging disabled!')
  await page.reload()
  await button(page, 'Get started').tap()
  await button(page, 'Continue').tap()
  await enterAddress(page, '60614')
  await expect(page.getByRole('button', { name: 'Select Grace Church (production)' }).first()).toBeVisible()
  await expect(page.getByText('Environment:')).toHaveCount(0)
})

test('a campus without text messages asks for the e-mail address, and only another church leads back', async ({
  page,
}) => {
  await searchByAddress(page, '60201')
  // `tap` without `first` demands exactly one match, so it also checks that this postal code finds
  // a single church.
  await churches(page).tap()
  await expect(page.getByText('1500 Lake Ave, Evanston, IL 60201')).toBeVisible()
  await expect(page.getByLabel('Map of Evanston')).toBeVisible()
  await button(page, 'Log in').tap()
  await expect(page.getByText('To continue, please enter your email')).toBeVisible()
  await expect(button(page, 'Next')).toBeVisible()
  // Without text messages there is no way over to a phone number, and neither a button nor the
  // back key leads away.
  await expect(page.getByRole('button', { name: /Use phone|Back/ })).toHaveCount(0)
  expect(await pressBack(page)).toBe(false)
  await button(page, 'Help').tap()
  await button(page, 'Select a different church').tap()
  await expectScreen(page, 'FindChurch')
})

test.describe('with a link on the clipboard of an Android phone', () => {
  test.use({ ...phoneContext({ android: true }), permissions: ['clipboard-read', 'clipboard-write'] })

  // The clipboard is written from within the page, so a page has to be open first, with the
  // permissions above.
  const copy = (page: Page, text: string) => page.evaluate((copied) => navigator.clipboard.writeText(copied), text)

  test('the church of a setup link opens, also of a staging one; a link without "https://" leads on to the location', async ({
    page,
    service,
  }) => {
    await page.goto('/')
    await copy(page, `grace.staging.kirkway.localhost:${service.port}/setup`)
    await button(page, 'Get started').tap()
    await button(page, 'Yes! Use the link').tap()
    await expectScreen(page, 'GetStarted')
    await pressBack(page)
    await expectScreen(page, 'SetupLinkPermission')

    // The app is back on the page with the question and reads the clipboard anew, so the second
    // tap uses this second copy.
    await copy(page, `https://grace.staging.kirkway.localhost:${service.port}/setup`)
    await button(page, 'Yes! Use the link').tap()
    await expect(page.getByRole('heading', { name: 'Grace Church' })).toBeVisible()
  })

  test('a link of an unknown church leads to the search, and can still be opened in a browser', async ({
    page,
    service,
  }) => {
    await page.goto('/')
    await copy(page, `https://nobody.kirkway.localhost:${service.port}/setup`)
    await button(page, 'Get started').tap()
    await button(page, 'Yes! Use the link').tap()
    await expect(alert(page, 'Sorry').getByRole('button')).toHaveText(['Open in browser', 'Cancel'])
    await button(page, 'Cancel').tap()
    await expectScreen(page, 'FindChurch')
  })
})
