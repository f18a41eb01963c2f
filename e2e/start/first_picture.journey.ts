// A start that needs nothing but storage is drawn once: what its first picture holds, and what follows behind it.
import type { Page } from '@playwright/test'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { addMenu } from '../../stand-in/src/areas/published-pages/index.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { logOut, openLink } from '../steps.ts'

interface Picture {
  title: string | undefined
  selectedTab: string | undefined
  hasLoader: boolean
}

/** Starts the app anew and tells what it draws first, before any effect can mend it. */
async function restart(page: Page, address = '/'): Promise<Picture> {
  await page.addInitScript(() => {
    const textOf = (selector: string) => document.querySelector(selector)?.textContent ?? undefined
    const observer = new MutationObserver(() => {
      if (!document.getElementById('root')?.firstChild) return
      observer.disconnect()
      const firstPicture: Picture = {
        title: textOf('h1'),
        selectedTab: textOf('[role=tab][aria-selected=true]'),
        hasLoader: !!document.querySelector('[aria-label="Loading spinner"]'),
      }
      Object.assign(globalThis, { firstPicture })
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await page.goto(address)
  return (await page.waitForFunction(() => Reflect.get(globalThis, 'firstPicture'))).jsonValue()
}

/** The first start after a sign-in asks the service; the next one finds the answers. */
async function keepAnswers(page: Page): Promise<void> {
  await page.reload()
  await firstScreen(page)
}

const loaderAlone = { title: undefined, selectedTab: undefined, hasLoader: true }

const startOn = ({ environments }: StandIn, start_page_path: string) =>
  addMenu(environments.development.world, {
    church: grace,
    start_page_path,
    items: [
      { label: 'Home', icon: 'home', uri: '/home' },
      { label: 'Mine', icon: 'profile', uri: '/me' },
    ],
  })

const churches: { start: string; title: string; selectedTab: string; prepare: (service: StandIn) => void }[] = [
  { start: 'its home', title: 'Home', selectedTab: 'Home', prepare: () => {} },
  { start: 'the personal home', title: 'Me', selectedTab: 'Mine', prepare: (service) => startOn(service, '/me') },
  {
    start: 'a home that it has never published',
    title: 'Home',
    selectedTab: 'Home',
    prepare({ store }) {
      for (const page of store.all('Page', grace)) store.remove(page)
    },
  },
]

for (const { start, prepare, ...picture } of churches) {
  test(`a church that starts on ${start} is there with the first picture`, async ({ app, service }) => {
    prepare(service)
    await keepAnswers(app)
    expect(await restart(app)).toEqual({ ...picture, hasLoader: false })
  })
}

test('behind the first picture the start is counted, the settings are read anew, and links open', async ({
  app,
  service,
}) => {
  await keepAnswers(app)
  await app.goto('about:blank')
  startOn(service, '/me')
  const before = service.control.requests().length
  await restart(app)
  const asked = (path: string) =>
    service.control
      .requests()
      .slice(before)
      .filter((request) => request.path === path)
  await expect.poll(() => asked('/v1/ingest')).toHaveLength(1)
  await expect.poll(() => app.evaluate(() => JSON.stringify(localStorage))).toContain('Mine')
  expect(asked('/publishing/v2/app_boot')).toHaveLength(1)

  const screenViews = () =>
    app.evaluate(() => globalThis.kirkwayTest?.serviceCalls.filter(({ details }) => details[0] === 'screen_view'))
  expect(await screenViews()).toHaveLength(1)
  await openLink(app, 'groups')
  await expectScreen(app, 'Groups')
  expect(await screenViews()).toHaveLength(1)
})

test('after a logout the next sign-in finds its start page, too', async ({ app }) => {
  await keepAnswers(app)
  await restart(app)
  await app.waitForFunction(() => globalThis.kirkwayTest?.logOut)
  await logOut(app)
  await expectScreen(app, 'LoggedOut')
  await signIn(app)
  await expectScreen(app, 'ChurchHome')
})

test('a start that may end elsewhere shows nothing of the start page meanwhile', async ({ app, service }) => {
  await keepAnswers(app)
  expect(await restart(app, '/?link=kirkway://groups')).toEqual(loaderAlone)
  await expectScreen(app, 'Groups')

  startOn(service, '/groups')
  await keepAnswers(app)
  await expect.poll(() => app.evaluate(() => JSON.stringify(localStorage))).toContain('Mine')
  expect(await restart(app)).toEqual(loaderAlone)
  await expectScreen(app, 'Groups')
})

test('nor does a locked app', async ({ app }) => {
  await keepAnswers(app)
  await app.evaluate(() =>
    localStorage.setItem('@BiometricStore', JSON.stringify({ state: { biometricAuthEnabled: true }, version: 1 })),
  )
  expect(await restart(app)).toEqual(loaderAlone)
  await expect(app.getByRole('alertdialog', { name: 'Face ID' })).toBeVisible()
})

test('a start that lacks an answer shows the loader, and asks the service', async ({ app, service }) => {
  await keepAnswers(app)
  await app.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.includes('_updatePerson')) localStorage.removeItem(key)
  })
  service.control.disturb({ path: '/people/v2/people/*', hold: true })
  expect(await restart(app)).toEqual(loaderAlone)
  service.control.settle()
  await expectScreen(app, 'ChurchHome')
})

test('a login that has ended since the last start doesn’t outlast the first picture', async ({ app, service }) => {
  await keepAnswers(app)
  await app.goto('about:blank')
  service.control.endTokens({ reason: 'revoked', church: grace })
  await restart(app)
  await expectScreen(app, 'LoggedOut')
})
