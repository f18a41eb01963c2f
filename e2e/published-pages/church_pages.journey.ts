// Pages of the church's web site: above the app, and as screens of it.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  lastWebPage,
  leaveAndReturn,
  openedLinks,
  openLink,
  openScreen,
  pressBack,
  tab,
  tapPageLink,
} from '../steps.ts'

const title = (app: Page, text: string) => app.getByRole('heading', { name: text, exact: true }).last()
const backArrow = (app: Page) => app.getByLabel(/back$/i).last()

test('a person reads them signed in, goes on in them, and comes back step by step', async ({ app, service }) => {
  service.control.change({ type: 'Organization', id: grace, attributes: { name: 'Grace (North)' } })
  await app.reload()
  await openLink(app, 'serve?team=choir')
  await expect(lastWebPage(app).getByText('You are signed in as Ann.')).toBeVisible()
  await expect(title(app, 'Serve')).toBeVisible()
  const [login, ...others] = service.control.requests({ path: '/login' })
  expect(others).toEqual([])
  expect(new URL(login?.url ?? '').searchParams.get('redirect')).toBe('serve?team=choir&source=kwa')

  await lastWebPage(app).getByRole('link', { name: 'What this page can ask' }).tap()
  await expect(title(app, 'App messages')).toBeVisible()
  const visits = () => service.control.requests({ path: '/serve' }).length
  const before = visits()
  await backArrow(app).tap()
  await expect(title(app, 'Serve')).toBeVisible()
  await expect.poll(visits).toBeGreaterThan(before)
  await backArrow(app).tap()
  await expect(app.locator('iframe')).toHaveCount(0)
})

test.describe(() => {
  test.use({ scenario: 'guest' })
  test('a guest stays a stranger to them', async ({ app, context, service }) => {
    await context.addCookies([{ name: 'kirkway_session', value: 'former', domain: '.kirkway.localhost', path: '/' }])
    await openLink(app, 'serve')
    await expect(lastWebPage(app).getByText('We are glad that you are here.')).toBeVisible()
    const [visit] = service.control.requests({ path: '/serve' })
    expect(visit?.url).toMatch(/\/serve\?source=kwa$/)
    expect(visit?.headers['cookie']).toBeUndefined()
    expect(service.control.requests({ path: '/login' })).toEqual([])
  })

  test('a link leads on again after the way back', async ({ app }) => {
    await openLink(app, 'serve')
    for (const _ of ['once', 'again']) {
      await lastWebPage(app).getByRole('link', { name: 'What this page can ask' }).tap()
      await expect(title(app, 'App messages')).toBeVisible()
      await backArrow(app).tap()
      await expect(title(app, 'Serve')).toBeVisible()
    }
  })
})

test('a page that is not there says so; one that fails is reported without the login', async ({ app, service }) => {
  await openLink(app, 'refused/404')
  await expect(title(app, 'We seem to have strayed off course')).toBeVisible()
  await backArrow(app).tap()
  await expect(app.locator('iframe')).toHaveCount(0)

  await openLink(app, 'refused/500')
  await expect(lastWebPage(app).getByText('Something went wrong')).toBeVisible()
  const calls = await app.evaluate(() => JSON.stringify(globalThis.kirkwayTest?.serviceCalls))
  expect(calls.match(/Webview failed to open url/g)).toHaveLength(1)
  const { searchParams } = new URL(service.control.requests({ path: '/login' }).at(-1)?.url ?? '')
  expect(calls).not.toContain(searchParams.get('token'))
})

test("a page that can't be signed for the moment is offered again", async ({ app, service }) => {
  // The person's token has run out, and there is no new one yet.
  service.control.disturb({ path: '/oauth/token', status: 500, times: 100 })
  await app.clock.setFixedTime(Date.now() + 3 * 3600_000)
  await openLink(app, 'serve')
  await expect(app.getByText("We couldn't open that page because of a temporary failure")).toBeVisible()
  service.control.settle()
  // Another try for a token may have failed just before, and then fails this one.
  const tryAgain = app.getByRole('button', { name: 'Try Again' })
  await expect(async () => {
    if (await tryAgain.isVisible()) await tryAgain.tap()
    await expect(lastWebPage(app).getByText('You are signed in as Ann.')).toBeVisible({ timeout: 5000 })
  }).toPass()
})

test('a page whose login is renewed first opens above no screen that was opened meanwhile', async ({
  app,
  service,
}) => {
  service.control.disturb({ path: '/oauth/token', hold: true, times: 100 })
  await app.clock.setFixedTime(Date.now() + 3 * 3600_000)
  await openLink(app, 'serve')
  await tab(app, 'Groups').tap()
  await expectScreen(app, 'Groups')
  service.control.settle()
  // It has waited for the same login.
  await expect(app.getByText('Alpha', { exact: true }).first()).toBeVisible()
  await expect(app.locator('iframe')).toHaveCount(0)
})

for (const [name, trouble] of [
  ['whose answer gets lost', { path: '/people/forms/987', cut: true }],
  ['whose login fails', { path: '/oauth/token', status: 500 }],
] as const) {
  test(`a form ${name} says so in its place, and can be tried again`, async ({ app, service }) => {
    service.control.disturb({ ...trouble, times: 100 })
    if (trouble.path === '/oauth/token') await app.clock.setFixedTime(Date.now() + 3 * 3600_000)
    await openLink(app, 'people/forms/987')
    await expect(title(app, 'Sorry…')).toBeVisible()
    service.control.settle()
    await app.getByRole('button', { name: 'Try Again' }).tap()
    await expect(lastWebPage(app).getByText('You are signed in as Ann.')).toBeVisible()
    await expect(title(app, 'Sorry…')).toHaveCount(0)
  })
}

test('their links lead where they would in the app', async ({ app }) => {
  await openLink(app, 'serve')
  const link = (name: string) => lastWebPage(app).getByRole('link', { name })
  const tapLink = (name: string) => tapPageLink(app, link(name))
  await tapLink('Write to the office')
  await tapLink('Weather on Sunday')
  await expect.poll(() => openedLinks(app)).toEqual(['mailto:office@grace.example', 'https://example.com/weather'])
  await tapLink('Open in another app')
  await expect(app.getByText("We aren't able to open the requested URL")).toBeVisible()
  await app.getByRole('button', { name: 'OK' }).tap()
  await tapLink('Top of the page')

  // A tap on the text inside the link, twice at once.
  const text = link('Small groups').locator('span')
  await text.evaluate((span: HTMLElement) => {
    span.click()
    span.click()
  })
  await expect(app.getByRole('tab', { selected: true })).toHaveText('Groups')
  await expect(app.locator('iframe')).toHaveCount(0)
  await backArrow(app).tap()
  await expect(app.getByRole('tab', { selected: true })).toHaveText('Home')
})

test('a link to what the church has switched off leads out of the page, too, and there once it is open again', async ({
  app,
  service,
}) => {
  const setGroups = (groups: string) =>
    service.control.change({ type: 'AppSettings', id: grace, attributes: { built_in_pages: { groups } } })
  setGroups('draft')
  await app.reload()
  await openLink(app, 'serve')
  await tapPageLink(app, lastWebPage(app).getByRole('link', { name: 'Small groups' }))
  await expectScreen(app, 'PageNotFound')
  await expect(app.locator('iframe')).toHaveCount(0)

  await openScreen(app, 'MyKirkwaySubscreen')
  setGroups('published')
  await Promise.all([app.waitForResponse(/app_boot/), leaveAndReturn(app, 600_000)])
  await expectScreen(app, 'MyKirkwaySubscreen')
  await pressBack(app)
  await expectScreen(app, 'Groups')
})

test('a page asks for a choice, and only its own view answers', async ({ app }) => {
  await openLink(app, 'people/forms/987')
  await expect(lastWebPage(app).getByText('You are signed in as Ann.')).toBeVisible()
  await openLink(app, 'app-messages')
  const button = (name: string) => lastWebPage(app).getByRole('button', { name })
  await button('Talk nonsense').tap()
  await button('Choose a song').tap()
  await expect(app.getByRole('dialog').last().getByRole('button')).toHaveText([
    'Amazing Grace',
    'Be Thou My Vision',
    'Cancel',
  ])
  await app.getByRole('button', { name: 'Be Thou My Vision' }).tap()
  await expect(lastWebPage(app).locator('output')).toContainText('"data":{"response":"Be Thou My Vision"},"id":7')
  await expect(app.getByRole('button', { name: 'Amazing Grace' })).toHaveCount(0)
})

test('a submitted form stays, and the way back leads through the page first', async ({ app, service }) => {
  await openLink(app, 'people/forms/987')
  await app.getByLabel('Share').tap()
  await app.getByRole('button', { name: 'OK' }).tap()
  expect(await app.evaluate(() => globalThis.kirkwayTest?.copiedText)).toMatch(
    /^http:..grace\.kirkway\.localhost:\d+\/people\/forms\/987$/,
  )

  await lastWebPage(app).getByRole('textbox').fill('a friend')
  await lastWebPage(app).getByRole('button', { name: 'Send' }).tap()
  await expect(lastWebPage(app).getByText('We will pray about “a friend”.')).toBeVisible()
  await expect(title(app, 'Thank you')).toBeVisible()

  await backArrow(app).tap()
  await expect(title(app, 'Prayer request')).toBeVisible()
  await backArrow(app).tap()
  await expect(app.locator('iframe')).toHaveCount(0)
  expect(service.control.requests({ path: '/people/forms/987', method: 'POST' })).toHaveLength(1)
})

test.describe(() => {
  test.use(phoneContext({ android: true }))
  test("Android's back button and another tab leave a page at once", async ({ app }) => {
    for (const leave of [() => pressBack(app), () => app.getByRole('tab', { name: 'Groups' }).tap()]) {
      await openLink(app, 'people/forms/987')
      await lastWebPage(app).getByRole('textbox').fill('a friend')
      await lastWebPage(app).getByRole('button', { name: 'Send' }).tap()
      await expect(title(app, 'Thank you')).toBeVisible()
      await leave()
      await expect(app.locator('iframe')).toHaveCount(0)
    }
    await expect(app.getByRole('tab', { selected: true })).toHaveText('Groups')
  })
})

test('a link with a query opens its form unsigned, and a confirmation keeps its own', async ({ app, service }) => {
  await openLink(app, 'people/forms/987?x=1')
  await expect(title(app, 'Prayer request')).toBeVisible()
  await openLink(app, 'people/forms/submissions/verify?code=7')
  await expect(lastWebPage(app).getByText('Your code: 7')).toBeVisible()
  const visits = service.control.requests({ path: '/people/forms/*' }).map(({ url }) => url.replace(/^.*\/forms/, ''))
  expect(visits).toEqual(['/987?source=kwa&&x=1', '/submissions/verify?source=kwa&code=7'])
  expect(service.control.requests({ path: '/login' })).toEqual([])
})

test('an open page follows the theme', async ({ app }) => {
  await openLink(app, 'people/forms/987')
  const page = lastWebPage(app).locator('html')
  await expect(page).toHaveAttribute('data-theme', '')
  const brand = () =>
    lastWebPage(app)
      .locator('body')
      .evaluate((body) => body.style.getPropertyValue('--color-brand-light'))
  const lightBrand = await brand()
  await app.emulateMedia({ colorScheme: 'dark' })
  await expect(page).toHaveAttribute('data-theme', 'dark-low')
  expect(await brand()).not.toBe(lightBrand)
})

test('a page changes the header of its screen and asks the tabs to go', async ({ app }) => {
  await openLink(app, 'people/forms/987')
  await expect(title(app, 'Prayer request')).toBeVisible()
  await lastWebPage(app)
    .locator('body')
    .evaluate((body) => {
      const data = { title: 'Songs', right: { type: 'share', shareUrl: 'https://example.com' }, hideBottomDrawer: true }
      const { KWWMessenger } = body.ownerDocument.defaultView as unknown as {
        KWWMessenger: { send: (message: object) => void }
      }
      KWWMessenger.send({ component: 'NativeNavigationOptions', event: 'update', data })
    })
  await expect(title(app, 'Songs')).toBeVisible()
  await expect(app.getByLabel('Share')).toBeVisible()
  await expect(app.getByRole('tab')).toHaveCount(0)
})
