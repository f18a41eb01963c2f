// One person's data never meets the next.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { conversationIds } from '../../stand-in/src/areas/chat/samples.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { webPage } from '../calendar-registrations/steps.ts'
import { field, openConversation, pathOf, send } from '../chat/message_steps.ts'
import { openSundayKids, qrCode, tick } from '../check-ins/check_in_steps.ts'
import { search } from '../directory/directory_steps.ts'
import { choose } from '../home/home_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { logInByPhone, verify } from '../sign-in/sign_in_steps.ts'
import { answerAlert, button, leaveAndReturn, liveChannels, openLink, shown, shownWith } from '../steps.ts'
import { chooseGrace, give, goToMe, inChicago, tuesday } from './week_steps.ts'

test.use({ scenario: 'two-churches', now: tuesday })
// Each goes through the whole app twice.
test.describe.configure({ timeout: 240_000 })
// An init script acts only on pages loaded after it is added, so this must come before the app is
// opened.
test.beforeEach(({ page }) => inChicago(page))

const privately = { notice: 'Your counseling hour', draft: 'Not for Ben', unsent: 'Never arrived', search: 'Abbott' }

const annsSignup = 'First aid course'

/** By link: what Ann alone finds there. */
const annsScreens = {
  me: 'Hello, Ann!',
  notifications: privately.notice,
  'view-my-schedule': 'Drums (Worship)',
  'giving/profile/donations': '$41.27',
  'giving/profile/payment-methods': '4242',
  'giving/profile/recurring-donations': '$35.00',
  'me/profile-and-household': 'Nurse',
  'my/groups/9/dashboard': 'Members are confidential',
  conversations: 'Checking in',
}

const pushes = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pushes)

async function useEverything(app: Page, service: StandIn) {
  service.control.notify({ title: privately.notice })
  await app.evaluate((title) => globalThis.kirkwayTest?.deliverPush({ title, payload: {} }, 'behind'), privately.notice)
  await give(app, '41.27')
  // These keys are tapped once the gift is done and never confirmed, so a half-entered 77.13 stays
  // behind for annsWords to look for.
  for (const key of '77.13') await button(app, key).tap()
  await openSundayKids(app)
  await tick(app, 'Cleo', 'Elementary')
  await button(app, 'Next').tap()
  await expect(qrCode(app)).toBeVisible()
  await openLink(app, 'directory')
  await search(app, privately.search)
  await openLink(app, 'registrations/profile')
  await expect(webPage(app).locator('body')).toContainText(annsSignup)
  await openLink(app, 'episodes/701')
  await webPage(app).getByRole('button', { name: 'Play audio' }).tap()
  // Playing must have begun before the dialog is closed, since expectNothingOfAnn later asks that
  // no "Pause" or "Play" button is left.
  await expect(button(app.getByRole('dialog'), 'Pause')).toBeVisible()
  await button(app.getByRole('dialog'), 'Close').tap()

  // Proves that these words do show for Ann; without it their absence later would mean nothing.
  await lookAround(app, annsScreens)

  await openConversation(app, service, conversationIds.worship)
  // Has to be set before the message is sent, so that the POST fails with 500 and the text stays
  // as unsent. The draft is typed into the same field afterwards.
  service.control.disturb({ path: pathOf(conversationIds.worship, '/messages'), method: 'POST', status: 500 })
  await send(app, privately.unsent)
  await expect(shown(app, 'Failed to send | Try again')).toBeVisible()
  await field(app).fill(privately.draft)
  await openLink(app, 'home')
  await goToMe(app)
  // With no badge and an empty tray here, the later checks for zero would pass without anything
  // having been cleared.
  expect((await pushes(app))?.badge).toBeGreaterThan(0)
  expect((await pushes(app))?.tray).toHaveLength(1)
}

/** Also what shows only until the service has answered, or on a screen behind. Gives the way to ask what was seen. */
async function watchFor(app: Page, words: string[]) {
  // The Set lives in the page and the handle points at it, so the function given back reads what
  // has been found by then. A full page load in between would lose both.
  const seen = await app.evaluateHandle((watched) => {
    const found = new Set<string>()
    const look = () => {
      // What is typed into a field is its value and no part of textContent, so it is gathered
      // apart.
      const typed = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value)
      // The line breaks keep the end of one field and the start of the next from forming a watched
      // word: "77." and "13" do not become "77.13".
      const all = [document.body.textContent, ...typed].join('\n')
      for (const one of watched) if (all.includes(one)) found.add(one)
    }
    // Setting a field's value is no mutation, so typed text is noticed at the next change to the
    // tree or its text.
    new MutationObserver(look).observe(document.body, { childList: true, subtree: true, characterData: true })
    // The observer reports later changes only; what stands there already is read by this first
    // call.
    look()
    return found
  }, words)
  return () => seen.evaluate((found) => [...found])
}

/** Opens each link, and waits for what is to be found there. */
async function lookAround(app: Page, screens: Record<string, string>) {
  for (const [path, words] of Object.entries(screens)) {
    await openLink(app, path)
    await expect(shownWith(app, words).first(), path).toBeVisible()
  }
}

async function expectNothingOfAnn(app: Page, { control }: StandIn, next: string, requestsBefore: number) {
  const channels = liveChannels({ control })
  expect(channels).toContain(`kirkway.notifications.people.${next}`)
  expect(channels.filter((name) => name.includes(cast.ann))).toEqual([])
  // An array in toMatchObject must match in length too, so exactly one device is left and it
  // belongs to the next person.
  expect(control.devices()).toMatchObject([{ person_id: next }])
  expect((await pushes(app))?.tray).toEqual([])
  await expect(button(app, 'Pause').or(button(app, 'Play'))).toHaveCount(0)

  const requests = control.requests()
  const signature = ({ headers }: (typeof requests)[number]) => headers['authorization']
  // Requests for Ann's own notifications carry her session's authorization, so their headers tell
  // which later requests still went out in her name.
  const hers = new Set(control.requests({ path: `/notifications/v2/people/${cast.ann}/*` }).map(signature))
  // Requests without the header share undefined; kept in the set, it would make every unsigned
  // request count as hers.
  hers.delete(undefined)
  // An empty set would let the next check pass whatever was sent.
  expect(hers.size).toBeGreaterThan(0)
  expect(
    requests
      .slice(requestsBefore)
      .filter((one) => hers.has(signature(one)))
      .map(({ path }) => path),
  ).toEqual([])

  // A saved session is there to go back to, and what was written waits for its writer.
  const stored = await app.evaluate(() => Object.entries(localStorage))
  // The quotes keep a longer id from matching: an id 42 would not be found in "142".
  const traces = stored.filter(([, value]) => value.includes(ann.secondEmail) || value.includes(`"${cast.ann}"`))
  expect(
    traces
      .map(([key]) => key)
      .filter((key) => !/session_42_|savedSessions|chat_(message_drafts|unsent_messages)/.test(key)),
  ).toEqual([])
}

/**
 * The search word is left out here: the switch to Riverside adds it by itself, and the tests with
 * Ben do not watch for it.
 */
const annsWords = [...Object.values(privately).filter((one) => one !== privately.search), '77.13']

test('after a switch to Riverside nothing of Grace Church shows', async ({ app, service }) => {
  await useEverything(app, service)
  await app.getByRole('button', { name: /Riverside Church Ann Smith/ }).tap()
  await choose(app, 'Switch to this account')
  await answerAlert(app, 'switch to Riverside Church?', 'Yes, switch')
  await expect(shown(app, 'Welcome to Riverside Church')).toBeVisible()
  await firstScreen(app)
  // What was said aloud stays in the page for ten seconds.
  await expect(app.locator('body > [role=status]')).toBeEmpty()

  const requestsBefore = service.control.requests().length
  // Ann keeps her name at Riverside, so being greeted by it is no trace of Grace Church.
  const { me: _greeting, ...ofGrace } = annsScreens
  const seen = await watchFor(app, [...annsWords, ...Object.values(ofGrace), privately.search, 'Alpha', 'Sunday Kids'])
  await lookAround(app, {
    me: 'Groups you join will appear here',
    notifications: 'Thank you for the coats',
    'view-my-schedule': 'There are no upcoming events.',
    'giving/profile/payment-methods': 'Add debit/credit card',
    'me/profile-and-household': 'Contact information',
    'check-ins': 'No events are ready yet.',
    directory: 'Ann Smith',
    groups: 'Home groups',
    conversations: 'No conversations',
  })
  expect(await seen()).toEqual([])
  await expectNothingOfAnn(app, service, ann.atRiverside, requestsBefore)
})

/**
 * Each entry ends Ann's session and gives back a function that signs Ben in, so the test can look
 * at the phone between the two.
 */
const endings = {
  'Ann has logged out': async (app: Page, service: StandIn) => {
    await app.getByRole('button', { name: /Grace Church Ann Smith/ }).tap()
    await choose(app, 'Log out')
    await answerAlert(app, 'Are you sure you want to log out?', 'Yes, log out')
    await expectScreen(app, 'FindChurch')
    return () => chooseGrace(app, service, 'ben@example.com', 'Ben')
  },
  'the service has ended Ann’s session': async (app: Page, service: StandIn) => {
    service.control.endTokens({ person: cast.ann, reason: 'revoked' })
    await leaveAndReturn(app)
    await answerAlert(app, 'Your login information has changed')
    await expectScreen(app, 'LoggedOut')
    return async () => {
      await logInByPhone(app)
      await button(app, 'Use email').tap()
      await verify(app, service, 'ben@example.com')
      await button(app, 'Log in as Ben').tap()
      await firstScreen(app)
    }
  },
}

for (const [ending, end] of Object.entries(endings)) {
  test(`when ${ending}, Ben finds nothing of hers`, async ({ app, service }) => {
    await useEverything(app, service)
    const signInBen = await end(app, service)
    // Checked before Ben signs in, so that the zero and the empty tray come from the ending of
    // Ann's session and not from his data.
    await expect.poll(() => pushes(app)).toMatchObject({ badge: 0, tray: [] })
    await expect.poll(() => app.evaluate(() => localStorage.getItem('@Person:unreadChatCount'))).toBeNull()

    // They give as a couple, so he may see her gifts.
    const { 'giving/profile/donations': _gift, ...hers } = annsScreens
    // The watch starts on the signed-out phone, so words that flash up while Ben signs in count as
    // well.
    const seen = await watchFor(app, [...annsWords, ...Object.values(hers)])
    await signInBen()
    const requestsBefore = service.control.requests().length
    await lookAround(app, {
      me: 'Hello, Ben!',
      notifications: 'Notifications',
      'giving/profile/payment-methods': 'Add debit/credit card',
      giving: 'My giving',
      'me/profile-and-household': 'Walker Household',
      groups: 'Hikers',
    })
    await openLink(app, 'registrations/profile')
    // Waits for the page's content; an empty body would pass the check that follows.
    await expect(webPage(app).getByRole('heading').first()).toBeVisible()
    await expect(webPage(app).locator('body')).not.toContainText(annsSignup)
    await lookAround(app, { conversations: 'Tuesday evenings' })
    await openConversation(app, service, conversationIds.worship)
    // Ann left her draft in this same conversation, so an empty field shows that it has not passed
    // to Ben.
    await expect(field(app)).toHaveValue('')
    expect(await seen()).toEqual([])
    await expectNothingOfAnn(app, service, cast.ben, requestsBefore)
  })
}
