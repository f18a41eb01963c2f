// Rubbish answers and damaged storage: the app gets over them by itself, and nobody meets another's session.
import type { Page } from '@playwright/test'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { alert, dismissAlert, logOut, openLink, storedJson } from '../steps.ts'

/** Between two runs, so that the running app can't write over it. */
async function restartWith(page: Page, damage: Record<string, string>) {
  await page.goto('/control/sessions')
  await page.evaluate((values) => {
    for (const [key, text] of Object.entries(values)) localStorage.setItem(key, text)
  }, damage)
  await page.goto('/')
}

test('a logout ends the web session; if it cannot, the next sign-in does', async ({ app, context, service }) => {
  const cookies = async () => (await context.cookies()).map(({ name }) => name)
  const openPage = async () => {
    await openLink(app, 'serve')
    await expect.poll(cookies).toEqual(['kirkway_session'])
  }
  await openPage()
  await logOut(app)
  expect(await cookies()).toEqual([])

  await signIn(app)
  await openPage()
  // Signing in as a test begins with a logout of its own.
  service.control.disturb({ path: '/logout', status: 500, times: 2 })
  await logOut(app)
  expect(await cookies()).toEqual(['kirkway_session'])
  await signIn(app)
  expect(await cookies()).toEqual([])
})

test('rubbish for a token and for the campus costs nobody the login', async ({ app, service }) => {
  const person = await storedJson(app, '@PersonStore:person')
  const token = await storedJson(app, 'secure:com.kirkway.access_key')
  const { storageId } = (await storedJson(app, '@CurrentTokenType')).state
  service.control.disturb({ path: '/oauth/token', body: { data: null }, times: 2 })
  service.control.disturb({ path: '/global/v2/campuses/*', body: { data: { id: '421', attributes: {} } }, times: 9 })
  await restartWith(app, { [`secure:${storageId}`]: JSON.stringify({ ...token, expires_in: 0 }) })
  await expect.poll(() => service.control.requests({ path: '/global/v2/campuses/*' }).length).toBeGreaterThan(1)
  await firstScreen(app)
  await expect(alert(app)).toHaveCount(0)
  expect((await storedJson(app, '@PersonStore:person')).id).toBe(person.id)
})

test('damaged values are got over; a session that is destroyed ends in the sign-in', async ({ app }) => {
  const person = await storedJson(app, '@PersonStore:person')
  const { storageId } = (await storedJson(app, '@CurrentTokenType')).state
  const needed = [storageId, `secure:${storageId}`, '@CurrentTokenType', '@PersonStore:organization']
  const others = (await app.evaluate(() => Object.keys(localStorage))).filter((key) => !needed.includes(key))
  const unset = [
    '@ThemeContext:Theme',
    '@BiometricStore',
    '@RemoteConfiguration:published',
    '@PersonStore:PreparedCheckin',
  ]
  for (const text of ['{no json', '[1]']) {
    await restartWith(app, Object.fromEntries([...others, ...unset].map((key) => [key, text])))
    await firstScreen(app)
    expect((await storedJson(app, '@PersonStore:person')).id).toBe(person.id)
  }

  await restartWith(app, { '@PersonStore:person': 'null', [storageId]: '{}' })
  await expectScreen(app, 'LoggedOut')
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)
  await signIn(app)
})

test.describe(() => {
  test.use({ scenario: 'two-churches' })
  test("a logout during a switch leaves the other church's login alone", async ({ app, service }) => {
    const saved = await storedJson(app, '@savedSessionsv2')
    const reads = () => service.control.requests({ path: '/people/v2/active_apps' }).length
    const before = reads()
    service.control.disturb({ path: '/people/v2/active_apps', hold: true })
    await openLink(app, 'https://riverside.kirkway.localhost/groups')
    await dismissAlert(app, 'Different church', 'Switch to this church')
    await expect.poll(reads).toBeGreaterThan(before)
    await logOut(app)
    service.control.settle()
    await expectScreen(app, 'LoggedOut')
    await expect(alert(app)).toHaveCount(0)
    expect(await storedJson(app, '@savedSessionsv2')).toEqual(saved)
  })
})
