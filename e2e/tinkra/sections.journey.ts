/*
 * Works through the developer tools on their sample page: environment, routes, log filters,
 * request overrides and stored keys. The tests use the labelled controls and then look at what
 * lasts, by a reload or by the JSON stored under the two keys `LOGS` and `REQUESTS`. Only the
 * first test opens the app itself, to see that it reads these settings but neither shows the tools
 * nor loads them at the start.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../journey.ts'
import { button, storedJson } from '../steps.ts'

const LOGS = 'devsettings.logs.filters'
const REQUESTS = 'devsettings.request.filters'

/**
 * `from` is the label that the button shows now, so it changes with every choice. The last match
 * is taken because several rows can carry the same label. The dialog must be gone before the next
 * click, which it would otherwise catch.
 */
async function choose(page: Page, from: string, to: string) {
  await button(page, from).last().click()
  await page.getByRole('alertdialog').getByRole('button', { name: to, exact: true }).click()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
}

test('the app reads both settings once, after its first scripts, and shows no tool', async ({ page, request }) => {
  // An init script runs before the page's own scripts, so even the first read is seen. The
  // original `getItem` is called with the same `this`, and the console carries the key out to the
  // test.
  await page.addInitScript(() => {
    const { getItem } = Storage.prototype
    Storage.prototype.getItem = function (key) {
      if (key.startsWith('devsettings.')) console.debug(key)
      return getItem.call(this, key)
    }
  })
  const reads: string[] = []
  page.on('console', (message) => message.text().startsWith('devsettings.') && reads.push(message.text()))
  await page.goto('/')
  // Comparing the whole list checks order and number together: a key read twice by then would make
  // it three entries long.
  await expect.poll(() => reads).toEqual([LOGS, REQUESTS])
  await expect(page.getByText('Current environment:')).toHaveCount(0)

  const html = await (await request.get('/')).text()
  const scripts = Array.from(html.matchAll(/<script[^>]* src="([^"]+)"/g), ([, address = '']) => address)
  // If the pattern found no script, the loop below would check nothing and the test would still
  // pass.
  expect(scripts.length).toBeGreaterThan(0)
  for (const address of scripts) {
    const script = await (await request.get(address)).text()
    // These strings belong to the tools and the editor, so one of them in a script of the start
    // page means that this code is loaded with the app. The address is the message that names the
    // script.
    expect(/devsettings\.|setEditorText|Add Url Override/.test(script), address).toBe(false)
  }
})

test('the tools follow the phone’s scheme, switch the environment and jump to a route', async ({ page }) => {
  await page.goto('/samples/dev-tools')
  // The page's own choice of "Dark" leaves the tools' text dark. It turns light only when the
  // scheme of the device changes below.
  await page.getByRole('radio', { name: 'Dark' }).click()
  await expect(page.getByText('Log Settings')).toHaveCSS('color', 'rgb(31, 31, 31)')
  await page.emulateMedia({ colorScheme: 'dark' })
  await expect(page.getByText('Log Settings')).toHaveCSS('color', 'rgb(250, 250, 250)')

  await choose(page, 'DEVELOPMENT', 'Staging')
  await expect(button(page, 'STAGING')).toBeVisible()

  await expect(button(page, 'Navigate')).toBeDisabled()
  // A name without a route must leave the page standing, or the field couldn't be filled again two
  // lines on.
  await page.getByPlaceholder('Enter route name').fill('Nowhere')
  await button(page, 'Navigate').click()
  await page.getByPlaceholder('Enter route name').fill('Parameters')
  // Of two equal keys the later value wins, and a row without a key is dropped: the three rows end
  // as `{"id":"2"}`.
  for (const [key, value] of [
    ['id', '1'],
    ['id', '2'],
    ['', '3'],
  ] as const) {
    await button(page, 'Add Param').click()
    // `exact` is needed because "Key" would also match the placeholder "Enter keywords or regex".
    // The last row is the one just added.
    await page.getByPlaceholder('Key', { exact: true }).last().fill(key)
    await page.getByPlaceholder('Value').last().fill(value)
  }
  await button(page, 'Navigate').click()
  await expect(page.getByText('{"id":"2"}')).toBeVisible()
})

test('log filters that were applied outlast a restart, the others don’t', async ({ page }) => {
  await page.goto('/samples/dev-tools')
  await expect(button(page, 'Add Filter')).toBeDisabled()
  await page.getByRole('switch', { name: 'Show logs where...' }).click()
  await button(page, 'Add Filter').click()
  await expect(button(page, 'Log')).toBeVisible()
  await choose(page, 'Type is', 'Log includes')
  await page.getByPlaceholder('Enter keywords or regex').fill('auth')
  await button(page, 'Add Filter').click()
  await choose(page, 'Log', 'Warning')
  await expect(page.getByText('- AND -')).toHaveCount(1)
  // Log filters and overrides have an "Apply" each. The first on the page belongs to the log
  // filters, the last to the overrides.
  await button(page, 'Apply').first().click()
  await expect(button(page, 'Apply').first()).toBeDisabled()
  // This third filter is never applied, so the reload must bring back two.
  await button(page, 'Add Filter').click()

  await page.reload()
  await expect(button(page, 'Remove filter')).toHaveCount(2)
  await expect(button(page, 'Warning')).toBeVisible()
  await expect(page.getByPlaceholder('Enter keywords or regex')).toHaveValue('auth')

  // After the reload the "Warning" row comes first, so "auth" is what remains. "Apply" isn't
  // pressed again: removing a filter and turning the switch reach the storage without it.
  await button(page, 'Remove filter').first().click()
  await page.getByRole('switch', { name: 'Show logs where...' }).click()
  const filters = { typeIs: [], typeIsNot: [], contains: ['auth'], doesNotContain: [] }
  expect(await storedJson(page, LOGS)).toEqual({ enabled: false, filters })
})

test('an override is stored by "Apply" once it is whole, a ticked box at once', async ({ page }) => {
  await page.goto('/samples/dev-tools')
  const apply = button(page, 'Apply').last()
  const payload = page.getByPlaceholder('JSON response (optional)')
  await page.getByRole('switch', { name: 'Enable URL overrides' }).click()
  await button(page, 'Add Url Override').click()
  await page.getByPlaceholder('Url regex').fill('/me')
  await page.getByPlaceholder('Status').fill('abc')
  await expect(apply).toBeDisabled()
  // Only digits are kept: "4x04" becomes "404", while "abc" left nothing that could be applied.
  await page.getByPlaceholder('Status').fill('4x04')
  await button(page, 'Add payload').click()
  await payload.fill('{')
  await expect(page.getByText('Please enter valid JSON')).toBeVisible()
  await expect(button(page, 'Done')).toHaveCount(0)
  await expect(apply).toBeDisabled()
  // Curly quotes are turned into straight ones, which makes this valid JSON. The space after the
  // colon stays, as the stored `data` is the text and not a formatted copy.
  await payload.fill('{“a”: 1}')
  await button(page, 'Done').click()
  await apply.click()
  const filters = [{ key: '/me', value: { status: '404', data: '{"a": 1}' } }]

  // This edit stays a draft. The switch and the boxes that follow are stored at once, and they
  // must not take the draft along: the stored key is still "/me".
  await page.getByPlaceholder('Url regex').fill('/not-applied')
  await page.getByRole('switch', { name: 'Enable request logging' }).click()
  await expect(page.getByRole('checkbox', { name: 'Include start time' })).toBeDisabled()
  await page.getByRole('checkbox', { name: 'Include initial log' }).click()
  await page.getByRole('checkbox', { name: 'Include start time' }).click()
  const settings = { initial: true, startTime: true, end: false, duration: false, responses: false }
  expect(await storedJson(page, REQUESTS)).toEqual({ overridesEnabled: true, filters, loggingEnabled: true, settings })

  await page.reload()
  // The new row is the second, and the payload being edited belongs to the first. While that one
  // is open the other row can't add its own, and removing the override that is being edited has to
  // free the button again.
  await button(page, 'Add Url Override').click()
  await button(page, 'Edit payload (1 line)').click()
  await expect(button(page, 'Add payload')).toBeDisabled()
  await button(page, 'Remove override').first().click()
  await expect(button(page, 'Add payload')).toBeEnabled()
})

test.describe('the storage section', () => {
  test.use({ now: '2027-03-14T10:00:00+01:00' })

  test('lists the keys and copies JSON indented, a plain text as it is', async ({ page }) => {
    await page.addInitScript(() => {
      // Three named keys and 500 numbered ones make 503, and the pattern `50\d` leaves room for a
      // few that the app stores itself. The long string gains two quotes as JSON, hence the
      // expected length of `1e6 + 2`.
      Object.assign(localStorage, { plain: 'just words', '@json': '{"a":1}', Large: JSON.stringify('x'.repeat(1e6)) })
      for (let index = 0; index < 500; index++) localStorage[`zz${index}`] = '1'
    })
    const copied = () => page.evaluate(() => globalThis.kirkwayTest?.copiedText)
    await page.goto('/samples/dev-tools')
    await button(page, /^Show keys \(50\d\)$/).click()
    await expect(button(page, /^(plain|@json|Large)$/)).toHaveText(['@json', 'Large', 'plain'])

    // From here the page's time moves only through `runFor`, so how long a key is marked as copied
    // doesn't depend on the speed of the machine.
    await page.clock.pauseAt('2027-03-14T11:00:00+01:00')
    await button(page, '@json').click()
    await expect.poll(copied).toBe('{\n  "a": 1\n}')
    await page.clock.runFor(1500)
    await button(page, 'Large').click()
    await expect.poll(async () => (await copied())?.length).toBe(1e6 + 2)
    await button(page, 'plain').click()
    await expect.poll(copied).toBe('just words')
    // Only the key copied last is marked, though "Large" was copied at the same paused moment. The
    // mark is gone 500 ms later.
    await expect(button(page, /copied$/)).toHaveText(['plain'])
    await page.clock.runFor(500)
    await expect(button(page, /copied$/)).toHaveCount(0)
  })
})
