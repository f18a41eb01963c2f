// What the journeys of every feature look for and do. Steps of one feature lie in its folder.
import type { Locator, Page } from '@playwright/test'
import type { StandIn } from '../stand-in/src/main.ts'
import { expect, expectScreen } from './journey.ts'

type Place = Page | Locator
type Words = string | RegExp

const named = (role: Parameters<Page['getByRole']>[0]) => (place: Place, name: Words) =>
  place.getByRole(role, { name, exact: true })

export const button = named('button')
export const checkbox = named('checkbox')
export const group = named('group')
export const heading = named('heading')
export const input = named('textbox')
export const link = named('link')
export const radio = named('radio')
export const tab = named('tab')

/** Where the screens below have a button of the same name. */
export const lastButton = (place: Place, name: Words) => button(place, name).last()
export const shownButton = (place: Place, name: Words) => button(place, name).filter({ visible: true })

/** A whole text on the screen in front. */
export const shown = (place: Place, words: Words) => place.getByText(words, { exact: true }).filter({ visible: true })
/** A text on the screen in front that holds these words. */
export const shownWith = (place: Place, words: Words) => place.getByText(words).filter({ visible: true })

/** Lies over what is being sent. Nobody leaves from then on: the request may have arrived a moment before. */
export const sending = (page: Page) => page.getByRole('progressbar', { name: 'Loading spinner' })

export const topSheet = (page: Page) => page.getByRole('dialog').last()
export const lastWebPage = (page: Page) => page.frameLocator('iframe >> nth=-1')

export const alert = (page: Page, words: Words = '') => page.getByRole('alertdialog').filter({ hasText: words })

/** Presses a button of the alert that holds these words. */
export const answerAlert = (page: Page, words: Words, answer = 'OK') => button(alert(page, words), answer).tap()

/** Answers the alert and waits until it is gone. */
export async function dismissAlert(page: Page, words: Words, answer = 'OK') {
  await answerAlert(page, words, answer)
  await expect(alert(page, words)).toHaveCount(0)
}

/** For what goes by the app's own clock, however busy the machine is: seconds may pass until this order arrives. */
export const stopClock = async (page: Page) => page.clock.pauseAt(await page.evaluate(() => Date.now() + 5000))

/**
 * The second of two quick taps falls on what has come to stand there: once `next` has come, or the target has gone. With
 * a service, its answers come a second late.
 */
export async function tapTwice(target: Locator, next?: Locator, slow?: StandIn) {
  const page = target.page()
  // The first tap would move it there.
  await target.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  // By then the app must not have gone on further.
  await stopClock(page)
  slow?.control.disturb({ path: '*', hold: true, times: 999 })
  await target.tap()
  if (slow) await page.clock.runFor(1000)
  slow?.control.settle()
  const hasChanged = async () => {
    await page.clock.runFor(50)
    return next ? next.isVisible() : target.isHidden()
  }
  await expect.poll(hasChanged, { intervals: [0] }).toBe(true)
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await page.clock.resume()
}

/** For a row below sections that are still coming in: they would push it away from under the finger. */
export const standsStill = (row: Locator) =>
  expect(async () => {
    const before = await row.boundingBox()
    await row.page().waitForTimeout(400)
    expect(await row.boundingBox()).toEqual(before)
  }).toPass()

/** Takes a whole address, or a path below `kirkway://`. */
export const openLink = (page: Page, target: string) =>
  page.evaluate(
    (address) => globalThis.kirkwayTest?.openLink(address),
    /^\w+:\/\//.test(target) ? target : `kirkway://${target}`,
  )

/** Reads a chat message, which lies above the screen in front, until the held answer has long come. */
export async function lookAtChat(page: Page, { control }: StandIn, path: string) {
  await openLink(page, 'conversations/12')
  await expectScreen(page, 'Conversation')
  const answer = page.waitForResponse(`**${path}`)
  control.settle()
  await answer
  await page.clock.runFor(1500)
  await pressBack(page)
  await expectScreen(page, 'Conversations')
  await pressBack(page)
}

export const openScreen = (page: Page, name: string, params?: object) =>
  page.evaluate((route) => globalThis.kirkwayTest?.openScreen(route.name, route.params), { name, params })

/** Android's back button. Answers whether the app took the press. */
export const pressBack = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pressBack())

export const logOut = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.logOut())

export const setAppState = (page: Page, state: 'active' | 'background') =>
  page.evaluate((next) => globalThis.kirkwayTest?.setAppState(next), state)

export async function leaveAndReturn(page: Page, time = 1000) {
  await setAppState(page, 'background')
  // What was first shown less than a second ago isn't read again.
  await page.clock.fastForward(time)
  await setAppState(page, 'active')
}

export async function pull(from: Locator) {
  await from.hover()
  await from.page().mouse.wheel(0, -400)
}

export async function pullToRefresh(from: Locator) {
  // A quick one is over before anybody looks for it afterwards.
  const spinner = from.page().waitForFunction(() => document.querySelector('[aria-label="Refreshing"]'))
  await Promise.all([spinner, pull(from)])
}

/** What the app has handed to other apps. */
export const openedLinks = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.openedLinks)

export const storedJson = (page: Page, key: string) =>
  page.evaluate((name) => JSON.parse(localStorage[name] ?? 'null'), key)

export const worldOf = ({ environments }: StandIn) => environments.development.world

export const bodiesTo = ({ control }: StandIn, path: string, method = 'POST') =>
  control.requests({ path, method }).map(({ body }) => body)

export const liveChannels = ({ control }: Pick<StandIn, 'control'>) =>
  control.listeners().vexo.flatMap(({ channels }) => channels)

export const expectListening = (service: StandIn, channel: string) =>
  expect.poll(() => liveChannels(service)).toContain(channel)

/** Does something in a web page, and waits until the app has heard of it. */
async function tellApp(page: Page, type: string, act: () => Promise<void>) {
  const pause = await page.evaluateHandle(
    (word) => ({
      isOver: new Promise((resolve) =>
        addEventListener('message', ({ data }) => data?.text?.includes(word) && setTimeout(resolve, 350)),
      ),
    }),
    `"${type}"`,
  )
  await act()
  await pause.evaluate(({ isOver }) => isOver)
}

/** The app takes a further tap for the same one until 300 ms after it has heard of this. */
export const tapPageLink = (page: Page, link: Locator) => tellApp(page, 'visit', () => link.tap())

export const typeInPage = (page: Page, field: Locator, text: string) =>
  tellApp(page, 'typing', () => field.pressSequentially(text))
