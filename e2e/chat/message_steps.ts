import type { Browser, Locator, Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect } from '../journey.ts'
import { openLink, shownButton, worldOf } from '../steps.ts'

export const pathOf = (conversation: string, rest = '') => `/chat/v2/me/conversations/${conversation}${rest}`

export const field = (app: Page) => app.getByRole('textbox', { name: /Send a message|search GIFs/ })

/** The row that holds this text. */
export const message = (app: Page, text: string) =>
  app.getByRole('article').filter({ has: app.getByText(text, { exact: true }) })

/** Its preview leads to the thread. It stands above each run of answers: the change of a day makes two of one. */
export const threadPreview = (app: Page, root: string) =>
  app.getByRole('link', { name: new RegExp(`Reply Preview.*${root}`) }).first()

export const sheet = (app: Page, name: string) => app.getByRole('dialog', { name })

export const list = (app: Page) => app.getByTestId('messages')

export const hearers = (service: StandIn, conversation: string) =>
  service.control.listeners().vexo.filter(({ channels }) => channels.includes(`chat.conversations.${conversation}`))
    .length

/** By its link. Waits until the app hears its channel. */
export async function openConversation(app: Page, service: StandIn, id: string) {
  const before = hearers(service, id)
  await openLink(app, `conversations/${id}`)
  // The first opening loads the chat, for two phones of a busy machine at once.
  await expect.poll(() => hearers(service, id), { timeout: 60_000 }).toBe(before + 1)
}

export async function send(app: Page, text: string) {
  await field(app).fill(text)
  await shownButton(app, 'Send message').click()
}

/** Holds until a sheet has opened. */
export async function longPress(target: Locator) {
  const page = target.page()
  // The menu before it may still be on its way out.
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await target.hover()
  const { x = 0, y = 0, width = 0, height = 0 } = (await target.boundingBox()) ?? {}
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', {
    type: 'touchStart',
    touchPoints: [{ x: x + width / 2, y: y + height / 2 }],
  })
  await expect(page.getByRole('dialog')).toBeVisible()
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await screen.detach()
}

export const scrollToOldest = (app: Page) => list(app).evaluate((element) => element.scrollBy(0, element.scrollHeight))

export async function signInBen(page: Page, service: StandIn) {
  await page.route('**/control/sessions', (route) =>
    route.fulfill({
      json: [service.control.signIn({ person: cast.ben })],
      headers: { 'access-control-allow-origin': '*' },
    }),
  )
  await signIn(page)
}

/** Close it when the journey ends. */
export async function bensPhone(browser: Browser, service: StandIn): Promise<Page> {
  const page = await browser.newPage({ ...phoneContext({}), deviceScaleFactor: 1 })
  // By its own clock his session would have ended days ago.
  await page.context().clock.install({ time: worldOf(service).clock.now() })
  await page.goto(service.url)
  await signInBen(page, service)
  return page
}

export const benWrites = (service: StandIn, conversation: string, text: string, more = {}) =>
  service.control.writeInChat({ conversation, author: cast.ben, text, ...more })

/** Somebody else's write, through the API. */
export async function actAs(service: StandIn, person: string, method: string, path: string, attributes = {}) {
  const { access_token } = service.control.signIn({ person }).token
  const headers = { Authorization: `Bearer ${access_token}` }
  const address = new URL(path, `http://api.kirkway.localhost:${new URL(service.url).port}`)
  const response = await fetch(address, { method, headers, body: JSON.stringify({ data: { attributes } }) })
  expect(response.ok).toBe(true)
  return response
}
