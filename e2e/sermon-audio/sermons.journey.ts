// Sermons: the church's pages about them, and the player that goes on while people look elsewhere.
import type { Page } from '@playwright/test'
import { setSermonSound } from '../../stand-in/src/areas/sermon-audio/audio.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { benWrites, openConversation } from '../chat/message_steps.ts'
import { test as base, expect, expectScreen } from '../journey.ts'
import { verify } from '../sign-in/sign_in_steps.ts'
import {
  heading,
  lastButton,
  lastWebPage,
  logOut,
  openLink,
  pressBack,
  shown,
  shownButton,
  stopClock,
  tapTwice,
  worldOf,
} from '../steps.ts'

/**
 * Lives on the page's `globalThis` as `recorded`: `recordSounds` fills it there, and `heard` and
 * `onLockScreen` read it through `app.evaluate`. A handler of null is one the app has taken back.
 */
interface Recorded {
  sounds: HTMLAudioElement[]
  lockScreen: Record<string, MediaSessionActionHandler | null>
}

/** The browser gives its sounds and the buttons of its lock screen to nobody else. */
function recordSounds() {
  // Playwright carries only the text of this function into the page, so it may use nothing from
  // the module but types.
  const recorded: Recorded = { sounds: [], lockScreen: {} }
  Object.assign(globalThis, { recorded })
  // Only sounds made with `new Audio()` come into the list. A `video` element, like the film in
  // the chat, never does and has to be asked itself.
  window.Audio = class extends window.Audio {
    constructor(address?: string) {
      super(address)
      // It stands still where it was put, so that a slow machine hears the same second.
      let place = 0
      // The browser's own setter is fetched from the prototype, because the property defined below
      // hides it on this element. Calling it still moves the real sound.
      const move = Object.getOwnPropertyDescriptor(HTMLMediaElement.prototype, 'currentTime')?.set
      const set = (seconds: number) => {
        place = seconds
        move?.call(this, seconds)
      }
      // The app reads this place too, not only the tests. A sound put at 754 says 754 however long
      // it plays, and one that was never moved says 0.
      Object.defineProperty(this, 'currentTime', { get: () => place, set })
      recorded.sounds.push(this)
    }
  }
  // Taken out before it is replaced: the new function ends by calling it, so the browser still
  // learns of each handler. Calling through the prototype instead would go round without end.
  const { setActionHandler } = MediaSession.prototype
  MediaSession.prototype.setActionHandler = function (action, handler) {
    recorded.lockScreen[action] = handler
    setActionHandler.call(this, action, handler)
  }
}

const test = base.extend({
  page: async ({ page }, use) => {
    // An init script runs before the page's own scripts, and again on each load, so the app never
    // gets hold of the old `Audio`.
    await page.addInitScript(recordSounds)
    await use(page)
  },
})

const episode = '701'

/**
 * The web page carries on its `html` element the room it leaves below. With a safe area of 34 that
 * is `34px` without a player, and `0` while a player that was put away is still there.
 */
const expectRoomAtBottom = (app: Page, room: string) =>
  expect(lastWebPage(app).locator('html')).toHaveAttribute('data-room', room)
const playOnPage = (app: Page) => lastWebPage(app).getByRole('button', { name: 'Play audio' })

/** The seconds at which each sound is that can be heard. */
const heard = (app: Page) =>
  app.evaluate(() => {
    const { sounds } = (globalThis as unknown as { recorded: Recorded }).recorded
    // An empty list means silence, and two entries mean two sounds at once. Rounding down drops
    // the fractions that a drag on the slider can leave.
    return sounds.filter(({ paused }) => !paused).map(({ currentTime }) => Math.floor(currentTime))
  })
/**
 * Calls the handler the app gave last for this action. Without one nothing happens and nothing is
 * thrown, so a test has to look for the effect afterwards.
 */
const onLockScreen = (app: Page, details: MediaSessionActionDetails) =>
  app.evaluate((given) => {
    const { lockScreen } = (globalThis as unknown as { recorded: Recorded }).recorded
    lockScreen[given.action]?.(given)
  }, details)

/** The places in their order. One at which the sound stands still may be saved again. */
const saved = ({ control }: StandIn) =>
  control
    .requests({ path: '/publishing/v2/episodes/*' })
    .filter(({ path }) => path.endsWith('/record_progress'))
    .map(
      ({ body }) => (body as { data: { attributes: { progress_seconds: number } } }).data.attributes.progress_seconds,
    )
    .filter((seconds, index, all) => seconds !== all[index - 1])
const addresses = ({ control }: StandIn) =>
  control.requests({ path: `/publishing/v2/episodes/${episode}/audio_download` })

/**
 * The id joins Ann's id at Grace and the episode with a space, the form in which the service keeps
 * a place that the app saves. Call this before the sermon starts, so that it begins at `seconds`.
 */
function haveHeard({ environments }: StandIn, seconds: number) {
  const id = `${ann.atGrace} ${episode}`
  const { store } = environments.development.world
  store.add({ type: 'EpisodeProgress', id, church: grace, attributes: { progress_seconds: seconds } })
}

async function startSermon(app: Page) {
  await openLink(app, `episodes/${episode}`)
  await playOnPage(app).tap()
  await expect(lastButton(app, 'Pause')).toBeVisible()
}

test('a sermon goes on where the person stopped, and stays while they look elsewhere', async ({ app, service }) => {
  haveHeard(service, 754)
  await app.evaluate(() => globalThis.kirkwayTest?.setSafeArea({ bottom: 34 }))
  await openLink(app, `episodes/${episode}`)
  await expectRoomAtBottom(app, '34px')
  // Two quick clicks may start one sound only: a second one would make the list `[754, 754]`.
  await playOnPage(app).dblclick()
  await expect(lastButton(app, 'Pause')).toBeVisible()
  await expect.poll(() => heard(app)).toEqual([754])
  await expect(app.getByText('25:00')).toBeVisible()

  // "Close" only puts the player away and the sermon goes on; "Close player" is another button,
  // and ends it.
  await lastButton(app, 'Close').tap()
  await expectRoomAtBottom(app, '0')
  await playOnPage(app).tap()
  await pressBack(app)
  await app.getByRole('tab', { name: 'Groups' }).tap()
  await expect(app.getByText('25:00')).toHaveCount(0)
  // By now the sermon was started, put away, tapped again and left. A single request for its
  // address shows that no new sound was fetched on the way.
  expect(addresses(service)).toHaveLength(1)

  await lastButton(app, 'Pause').tap()
  await expect(lastButton(app, 'Play')).toBeVisible()
  expect(await heard(app)).toEqual([])
  await expect.poll(() => saved(service)).toEqual([754])
  await openLink(app, `episodes/${episode}`)
  await expectRoomAtBottom(app, '0')
  await lastWebPage(app).getByRole('button', { name: 'Stop audio' }).tap()
  await expect(lastButton(app, 'Close player')).toHaveCount(0)
  await expectRoomAtBottom(app, '34px')
})

test('the position is moved by hand and on the lock screen', async ({ app, service }) => {
  await startSermon(app)
  const { x, y, width } = (await app.getByRole('slider').boundingBox()) ?? { x: 0, y: 0, width: 0 }
  await app.mouse.move(x + 1, y + 30)
  await app.mouse.down()
  // The sermon lasts 25:00, which is 1500 seconds, so the middle of the slider is 750. The button
  // is still down at the next line, which shows that the sound is silent during the drag.
  await app.mouse.move(x + width / 2, y + 30, { steps: 4 })
  expect(await heard(app)).toEqual([])
  await app.mouse.up()
  await expect.poll(() => heard(app)).toEqual([750])
  await onLockScreen(app, { action: 'seekto', seekTime: 95 })
  await expect.poll(() => heard(app)).toEqual([95])
  await onLockScreen(app, { action: 'pause' })
  await expect(lastButton(app, 'Play')).toBeVisible()
  await expect.poll(() => saved(service)).toEqual([750, 95])
})

test('a sermon, a recording in the chat and a film never sound together', async ({ app, service }) => {
  const file = (content_type: string, url: string) => ({
    type: 'MessageAttachment',
    id: url,
    attributes: { filename: url, content_type, url },
  })
  benWrites(service, '13', 'Rehearsal', {
    attachments: [file('audio/wav', '/uploads/chat/tune.wav'), file('video/webm', '/uploads/chat/sunrise.webm')],
  })
  haveHeard(service, 754)
  await startSermon(app)
  await lastButton(app, 'Close').tap()
  await openConversation(app, service, '13')
  await expect(shown(app, '1m 5s')).toBeVisible()
  expect(await heard(app)).toEqual([754])
  await shownButton(app, 'Play').last().click()
  // The recording starts at 0 and the sermon stood at 754, so `[0]` says both that the one began
  // and that the other gave way.
  await expect.poll(() => heard(app)).toEqual([0])
  await expect.poll(() => saved(service)).toEqual([754])

  const filmIsPaused = () => app.locator('video').evaluate((video: HTMLVideoElement) => video.paused)
  await shownButton(app, 'Play Video').click()
  await expect.poll(filmIsPaused).toBe(false)
  expect(await heard(app)).toEqual([])
  // The lock screen still belongs to the sermon after the recording and the film: "play" brings
  // back 754, not 0, and stops the film.
  await onLockScreen(app, { action: 'play' })
  await expect.poll(filmIsPaused).toBe(true)
  expect(await heard(app)).toEqual([754])
})

test('a lost connection leaves the player at hand, and covers the app once it is closed', async ({ app }) => {
  const setReachable = (reachable: boolean) =>
    app.evaluate((value) => globalThis.kirkwayTest?.setReachable(value), reachable)
  const line = shown(app, 'No internet connection was found.')
  await startSermon(app)
  await setReachable(false)
  await expect(line.last()).toBeVisible()
  await lastButton(app, 'Pause').tap()
  expect(await heard(app)).toEqual([])
  await lastButton(app, 'Close').tap()
  await lastButton(app, 'Play').tap()
  await expect.poll(() => heard(app)).toHaveLength(1)
  // As long as the player is there, the app shows only a line about the connection, and the sermon
  // can be paused and resumed. Ending it lets the full page come.
  await lastButton(app, 'Close player').tap()
  await expect(heading(app, 'Oh no!')).toBeVisible()
  await setReachable(true)
  await expect(heading(app, 'Oh no!')).toHaveCount(0)
  await expect(line).toHaveCount(0)
})

test('a second tap on the cross of the player accepts no request that comes to lie there', async ({ app }) => {
  await startSermon(app)
  await lastButton(app, 'Close').tap()
  await openLink(app, 'services/plans/5')
  await expect(lastButton(app, 'Accept')).toBeVisible()
  // The first tap takes the player away, so the second falls on whatever has come to lie in its
  // place. That is why "Accept" had to be visible beforehand.
  await tapTwice(lastButton(app, 'Close player'))
  // Nobody has accepted yet.
  await lastButton(app, 'Accept').tap()
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()
})

test('an address that has expired is replaced without a loss', async ({ app, service }) => {
  // The address is good for 20 seconds and the pause takes 21. The app and the service have clocks
  // of their own, so both are moved.
  setSermonSound(worldOf(service), episode, { lifetime: 20 })
  await app.clock.install()
  haveHeard(service, 754)
  await startSermon(app)
  await lastButton(app, 'Pause').tap()
  await app.clock.fastForward(21_000)
  service.control.moveClock({ by: 21_000 })
  await lastButton(app, 'Play').tap()
  await expect.poll(() => heard(app)).toEqual([754])
  expect(addresses(service)).toHaveLength(2)
})

test('a sermon that fails is told, and the church gets its link', async ({ app, service }) => {
  const mails = () => app.evaluate(() => globalThis.kirkwayTest?.openedLinks.map((link) => decodeURIComponent(link)))
  const play = async () => {
    // For so long a further tap counts as the same one.
    await app.clock.fastForward(300)
    await playOnPage(app).tap()
  }
  await openLink(app, `episodes/${episode}`)
  service.control.disturb({ path: `/publishing/v2/episodes/${episode}/audio_download`, status: 404 })
  await play()
  await expect(app.getByText('There was an error starting the audio file.')).toBeVisible()
  await lastButton(app, 'Contact us').tap()
  await expect.poll(mails).toEqual([expect.stringMatching(/open this link: http:.*\/episodes\/701$/)])

  // Before, no address for the sound was given and the mail could name only the episode's page.
  // Now the file behind the address fails, and the mail names that signed address instead.
  service.control.disturb({ path: '/uploads/sermons/*', status: 500 })
  await play()
  await lastButton(app, 'Contact us').tap()
  await expect.poll(mails).toHaveLength(2)
  expect((await mails())?.[1]).toMatch(/\.wav\?expires=\d+&signature=\w{64}$/)

  service.control.change({ type: 'Organization', id: grace, attributes: { contact_email: null } })
  service.control.disturb({ path: '/uploads/sermons/*', status: 500 })
  await play()
  await lastButton(app, 'OK').tap()
  await expect(app.getByText('25:00')).toHaveCount(0)
  await expect(lastButton(app, 'Close player')).toHaveCount(0)
})

test.describe(() => {
  test.use({ scenario: 'two-churches' })
  const ways = {
    'a logout': (app: Page) => logOut(app),
    async 'a change of church'(app: Page) {
      await openLink(app, 'https://riverside.kirkway.localhost/groups')
      await app.getByText('Switch to this church').tap()
    },
  }
  for (const [way, leave] of Object.entries(ways)) {
    test(`${way} ends the sermon, and saves its place for the person who heard it`, async ({ app, service }) => {
      // Read from the store and not from the requests, since the id shows for whom the place was
      // kept: still Ann at Grace, although she has left by then.
      const progress = () =>
        worldOf(service)
          .store.all('EpisodeProgress')
          .map(({ id, attributes }) => [id, attributes['progress_seconds']])
      await app.clock.install()
      await startSermon(app)
      await leave(app)
      await expect(lastButton(app, 'Close player')).toHaveCount(0)
      await expect.poll(progress).toEqual([[`${ann.atGrace} ${episode}`, expect.any(Number)]])
      expect(await heard(app)).toEqual([])
      await app.clock.fastForward(16_000)
      expect(saved(service)).toHaveLength(1)
    })
  }
})

test.describe('as a guest', () => {
  test.use({ scenario: 'guest' })

  test('a sermon goes on while the app asks for a sign-in, and after it; another church ends it', async ({
    app,
    service,
  }) => {
    await startSermon(app)
    await lastButton(app, 'Close').tap()
    await openLink(app, 'directory')
    await expectScreen(app, 'PromptForPhone')
    expect(await heard(app)).toHaveLength(1)
    await pressBack(app)
    await expect(lastButton(app, 'Close player')).toBeVisible()

    await openLink(app, 'directory')
    await verify(app, service, ann.phone)
    await lastButton(app, 'Log in as Ann').tap()
    await expect(lastButton(app, 'Close player')).toBeVisible()
    expect(await heard(app)).toHaveLength(1)
    // After the sign-in the button must still govern the sound that was started as a guest, and
    // not only be drawn anew.
    await lastButton(app, 'Pause').tap()
    expect(await heard(app)).toEqual([])

    await logOut(app)
    await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('421'))
    await startSermon(app)
    // No logout lies between the two, so entering the other church must itself end the sermon.
    await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('121'))
    await expect.poll(() => heard(app)).toEqual([])
    await expect(lastButton(app, 'Close player')).toHaveCount(0)
  })
})

test('pages that say nothing, or nonsense, do no harm', async ({ app, service }) => {
  const notes = 'channels/501/latest-notes'
  service.control.disturb({ path: `/${notes}`, hold: true })
  await openLink(app, notes)
  await expect.poll(() => service.control.requests({ path: `/${notes}` })).toHaveLength(1)
  await stopClock(app)
  service.control.settle()
  await expect(lastWebPage(app).getByRole('heading', { name: 'Latest notes' })).toBeVisible()
  await expect(app.getByLabel('Loading spinner')).toHaveCount(1)
  // The heading is there, but the page has not reported to the app, so the spinner stays. With the
  // clock stopped it can't go by itself until these two seconds run.
  await app.clock.runFor(2000)
  await app.clock.resume()
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)

  await openLink(app, `episodes/${episode}`)
  await playOnPage(app).evaluate((element) => {
    const post = (text: string) =>
      (
        element.ownerDocument.defaultView as never as Record<'ReactNativeWebView', Window>
      ).ReactNativeWebView.postMessage(text)
    // Joined as it is to `/publishing/v2/episodes/`, the three `..` would cancel `episodes`, `v2`
    // and `publishing` and lead to `/giving/v2/donations`, with whatever follows swallowed by the
    // query. The last line checks that no such request came.
    const id = '../../../giving/v2/donations?x='
    post('nonsense')
    post(JSON.stringify({ type: 'playAudio', episode: { id, attributes: {} } }))
    post('{"type":"playAudio"}')
  })
  await expect(app.getByText('There was an error starting the audio file.')).toBeVisible()
  expect(service.control.requests({ path: '/giving/v2/donations*' })).toEqual([])
})
