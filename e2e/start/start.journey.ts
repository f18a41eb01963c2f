// What a person sees when the app starts, and what gets in its way: no network, a busy service, a church that has left.
import type { Page } from '@playwright/test'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, heading, leaveAndReturn, logOut, openLink, pressBack, shownWith, tab, worldOf } from '../steps.ts'

const setReachable = (page: Page, reachable: boolean) =>
  page.evaluate((value) => globalThis.kirkwayTest?.setReachable(value), reachable)

const menu = (start_page_path: string) => ({
  type: 'KirkwayMenu',
  church: grace,
  attributes: {
    version: 'published',
    start_page_path,
    items: [{ label: 'Home', icon: 'home', uri: '/home', position: 0 }],
  },
})

test('a new phone begins with the welcome, asking nobody about a session', async ({ page, service }) => {
  await page.goto('/')
  await expectScreen(page, 'Welcome')
  await expect(page.getByLabel('Loading spinner')).toHaveCount(0)
  expect(service.control.requests({ path: '/people/*' })).toEqual([])
})

test('who comes back by a link finds its screen above the start page, however slow the service is', async ({
  app,
  service,
}) => {
  service.control.add(menu('/me'))
  for (let round = 0; round < 5; round += 1) {
    service.control.disturb({ path: '*', times: 40, delay: Math.random() * 40 })
    await app.goto('/?link=kirkway://groups')
    await expectScreen(app, 'Groups')
    service.control.settle()
  }
  await app.getByLabel(/back/i).tap()
  await expectScreen(app, 'MyKirkway')

  await openLink(app, 'conversations/12')
  await expect(app.getByRole('textbox', { name: 'Send a message' })).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'Conversations')
  await pressBack(app)
  await expectScreen(app, 'MyKirkway')
})

test('what the church has changed since the last visit is there without another start', async ({ app, service }) => {
  const [giving] = worldOf(service).store.all('ActiveApp', grace)
  if (giving) service.control.remove(giving)
  // From now on starts are answered from storage.
  for (let starts = 0; starts < 2; starts += 1) {
    await app.reload()
    await firstScreen(app)
  }
  await app.goto('about:blank')
  service.control.add({ type: 'ActiveApp', church: grace, attributes: { name: 'Giving' } })
  service.control.publishPage({ slug: 'home', content: '<h1>Snow day</h1>', blocks: [] })
  await app.goto('/')
  await expect(heading(app, 'Snow day')).toBeVisible()
  await tab(app, 'Give').tap()
  await expect(button(app, 'Next')).toBeVisible()
})

test('when the church writes its days and times in another way, the open screens do so throughout', async ({
  app,
  service,
}) => {
  const sermon = (day: string) => expect(shownWith(app, `Sunday, ${day}, 2026`)).toBeVisible()
  await sermon('December 20')
  await openLink(app, 'calendar')
  const calendar = app.getByTestId('calendar-list-view')
  await expect(calendar).toContainText('5–7pm')
  const attributes = { time_format: 'twenty_four_hour', date_format: 'day_month' }
  service.control.change({ type: 'Organization', id: grace, attributes })
  await leaveAndReturn(app)
  await expect(calendar).toContainText('17:00–19:00')
  await expect(calendar).not.toContainText(/\d[ap]m/)
  await pressBack(app)
  await sermon('20 December')
})

test('the link that started the app opens once, not again after each sign-in', async ({ app }) => {
  await app.goto('/?link=kirkway://groups')
  await expectScreen(app, 'Groups')
  await logOut(app)
  await expectScreen(app, 'LoggedOut')
  await signIn(app)
  await expectScreen(app, 'ChurchHome')
})

test('a link that comes while the app still starts opens above the first screen', async ({ app, service }) => {
  const campusRequests = () => service.control.requests({ path: '/global/v2/campuses/421' }).length
  const before = campusRequests()
  service.control.disturb({ path: '/global/v2/campuses/421', hold: true })
  await app.reload()
  await expect.poll(campusRequests).toBeGreaterThan(before)
  await openLink(app, 'groups')
  service.control.settle()
  await expectScreen(app, 'Groups')
  await app.getByLabel(/back/i).tap()
  await expectScreen(app, 'ChurchHome')
})

test('a campus that has left the app leads to the choice of a church, and its session is gone, with its pushes', async ({
  app,
  service,
}) => {
  await expect.poll(() => service.control.devices()).toHaveLength(1)
  service.control.change({ type: 'Campus', id: '421', attributes: { kirkway_app_enabled: false } })
  // By then the phone is being registered for pushes. Nobody looks at an empty screen until that has its answer.
  service.control.disturb({ path: '/global/v2/campuses/421', delay: 1500 })
  service.control.disturb({ path: '/push-gateway/v2/devices', method: 'POST', hold: true })
  await app.reload()
  const alert = app.getByRole('alertdialog', { name: 'Sorry!' })
  await expect(alert).toContainText(
    'Kirkway is no longer available for this campus or your church. Please contact your church for help.',
  )
  await expect(heading(app, 'FindChurch')).toHaveCount(0)
  await button(app, 'OK').tap()
  await expectScreen(app, 'FindChurch')
  service.control.settle()
  const kept = await app.evaluate(() => Object.keys(localStorage).filter((key) => key.includes('session_42')))
  expect(kept).toEqual([])
  await expect.poll(() => service.control.devices()).toEqual([])
  await app.reload()
  await expectScreen(app, 'Welcome')
})

for (const trouble of [{ status: 500 }, { status: 429 }, { cut: true }]) {
  test(`nobody is logged out because the question about the campus meets ${JSON.stringify(trouble)}`, async ({
    app,
    service,
  }) => {
    service.control.disturb({ path: '/global/v2/campuses/421', times: 2, ...trouble })
    await app.reload()
    await firstScreen(app)
    await expectScreen(app, 'ChurchHome')
  })
}

for (const path of ['/publishing/v2/app_boot', '/people/v2/*', '/oauth/token']) {
  test(`who is signed in finds the home, if later, when ${path} fails at the start`, async ({ app, service }) => {
    service.control.disturb({ path, status: 500, times: Infinity })
    const failures = () => service.control.requests({ path }).filter(({ status }) => status === 500).length
    if (path === '/oauth/token') service.control.endTokens()
    await app.evaluate(() => {
      for (const key of Object.keys(localStorage)) if (key.startsWith('startupCache')) localStorage.removeItem(key)
    })
    await app.reload()
    await expect.poll(failures).toBeGreaterThan(2)
    await expect(app.getByLabel('Loading spinner')).toBeVisible()
    service.control.settle()
    await expectScreen(app, 'ChurchHome')
  })
}

test('a text whose script is lost on the way can be asked for again', async ({ app }) => {
  await app.route(/\/html_view-/, (route) => route.abort())
  await app.reload()
  // The second text lies among the blocks that are drawn later.
  await expect(app.getByText('This part of the page can’t be shown right now.').nth(1)).toBeVisible()
  await app.unrouteAll()
  await app.getByText('Try again').first().tap()
  await expect(app.getByText('We are a church in the north of Chicago')).toBeVisible()
})

test('a screen whose script is lost on the way is offered again in its place', async ({ page }) => {
  await page.route(/\/get_started-/, (route) => route.abort())
  await page.goto('/')
  await page.getByText('Get started').tap()
  await expect(page.getByText('We couldn’t open that page because of a temporary failure')).toBeVisible()
  // As long as the network is bad, the offer stands.
  await Promise.all([page.waitForEvent('requestfailed'), button(page, 'Try Again').tap()])
  await expect(heading(page, 'Sorry…')).toBeVisible()
  await page.unrouteAll()
  await button(page, 'Try Again').tap()
  await expect(page.getByText('First, we need to')).toBeVisible()
})

test('a web page whose script is lost on the way leaves the app standing, and is offered again', async ({ app }) => {
  await app.route(/\/kirkway_web_modal-/, (route) => route.abort())
  await openLink(app, 'serve')
  await expect(app.getByRole('alertdialog', { name: 'Sorry...' })).toBeVisible()
  await expectScreen(app, 'ChurchHome')
  await app.unrouteAll()
  await button(app, 'Try Again').tap()
  await expect(app.frameLocator('iframe').getByText('You are signed in as Ann.')).toBeVisible()
})

test('menu and flags of a church that was left don’t come after its visitor', async ({ app, service }) => {
  service.control.disturb({ path: '/publishing/v2/app_boot', hold: true })
  await leaveAndReturn(app)
  await expect.poll(() => service.control.requests({ path: '/publishing/v2/app_boot' }).length).toBeGreaterThan(1)
  await logOut(app)
  await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('121'))
  await firstScreen(app)
  const riversideTabs = await app.getByRole('tab').allTextContents()
  service.control.settle()
  await app.waitForTimeout(500)
  expect(await app.getByRole('tab').allTextContents()).toEqual(riversideTabs)
  await app.reload()
  await firstScreen(app)
  expect(await app.getByRole('tab').allTextContents()).toEqual(riversideTabs)
})

test('after a quick update the app begins anew, with the person still signed in', async ({ app }) => {
  await openLink(app, 'directory')
  await expectScreen(app, 'Directory')
  await app.evaluate(() => globalThis.kirkwayTest?.publishConfiguration({ is_auth_v2_enabled: 'false' }))
  await expect(app.getByRole('alertdialog', { name: 'Quick update needed' })).toBeVisible()
  await button(app, 'Continue').tap()
  await expectScreen(app, 'ChurchHome')
  await expect(heading(app, 'Directory')).toHaveCount(0)
})

test('whoever comes back during maintenance reads of that, and not of a lost network', async ({ app, service }) => {
  const health = '/api/v2/health_check'
  const checks = () => service.control.requests({ path: health }).length
  const notice = heading(app, 'Down for maintenance')
  const before = checks()
  service.control.disturb({ path: '/*', status: 503, times: 999 })
  await leaveAndReturn(app, 60_000)
  await expect.poll(checks).toBeGreaterThan(before + 3)
  await expect(notice).toBeVisible()
  await expect(heading(app, 'Oh no!')).toHaveCount(0)
  service.control.settle()
  await button(app, 'Try again').tap()
  await expect(notice).toHaveCount(0)
  expect(await heading(app, 'Oh no!').count()).toBe(0)
})

test('without a network the app waits and asks for nothing; once it runs, a lost one only covers it', async ({
  app,
  service,
}) => {
  const notice = heading(app, 'Oh no!')
  await app.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => false, configurable: true }))
  await app.goto('about:blank')
  const before = service.control.requests().length
  await app.goto('/')
  await expect(notice).toBeVisible()
  await expect(app.getByText('No internet connection was found.')).toBeVisible()
  await expect(app.getByText('Trying to reconnect…')).toBeVisible()
  await expect(button(app, 'Refresh')).toBeVisible()
  const asked = service.control
    .requests()
    .slice(before)
    .map(({ path }) => path)
  expect(asked.filter((path) => /v2|oauth/.test(path))).toEqual([])

  await setReachable(app, true)
  await expectScreen(app, 'ChurchHome')

  await openLink(app, 'people/forms/987')
  const field = app.frameLocator('iframe').getByRole('textbox')
  await field.fill('a friend')
  await setReachable(app, false)
  await expect(notice).toBeVisible()
  await setReachable(app, true)
  await expect(notice).toHaveCount(0)
  await expect(field).toHaveValue('a friend')
})

test('the notice of a lost network covers an open web page, too, and can be put away until the next time', async ({
  app,
  service,
}) => {
  const notice = heading(app, 'Oh no!')
  await openLink(app, 'serve')
  const greeting = app.frameLocator('iframe').getByText('You are signed in as Ann.')
  await greeting.waitFor()
  await setReachable(app, false)
  // Covered things can't be tapped.
  await button(app, 'Refresh').tap()
  await pressBack(app)
  await expect(notice).toHaveCount(0)
  await expect(greeting).toBeVisible()

  const healthCheck = app.waitForResponse(/health_check/)
  await setReachable(app, true)
  await (await healthCheck).finished()
  await setReachable(app, false)
  await expect(notice).toBeVisible()
  expect(service.control.requests({ path: '/serve' })).toHaveLength(1)
})
