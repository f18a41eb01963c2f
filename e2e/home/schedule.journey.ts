// The schedule on "Me" and on its own screen.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  heading,
  openedLinks,
  openLink,
  pressBack,
  pullToRefresh,
  setAppState,
  shown,
} from '../steps.ts'
import {
  cards,
  choose,
  feedPath,
  giveFeed,
  openMe,
  posts,
  publishOnly,
  rows,
  scrollToRow,
  tuesday,
} from './home_steps.ts'

// Holds for the whole file, the Android test included. The dates that the tests name, such as
// March 14, rest on this day.
test.use({ now: tuesday })

/**
 * Screens that lie behind the one in front may have such a button as well, so only a visible one
 * counts.
 */
const actions = (page: Page) => button(page, 'Schedule actions').filter({ visible: true }).first()

/**
 * Waits for the heading of the requests, so that callers find the first load of the feed done and
 * can disturb the next one.
 */
async function openSchedule(page: Page) {
  await openLink(page, 'view-my-schedule')
  await expect(shown(page, 'Requests')).toBeVisible()
}

test('requests leave the card when they are accepted or declined, and a failed load changes nothing', async ({
  app,
  service,
}) => {
  await openMe(app)
  await expect(cards(app, 'March 14')).toContainText('Drums (Worship) 9am 11am')
  // Refuses one of the two answers that the March 28 card sends. Request 43 goes through and 44
  // doesn't, which leads to the alert about "some" and leaves the Usher row on the card.
  service.control.disturb({ path: '/services/v2/people/1001/unscoped_schedules/44/accept', status: 422 })
  await button(cards(app, 'March 28'), /^Accept, /).tap()
  await answerAlert(app, 'Accept plan requests?')
  await answerAlert(app, 'Some of your answers have arrived, but not all.')
  await expect(cards(app, 'March 28')).not.toContainText('Drums')
  await expect(cards(app, 'March 28')).toContainText('Usher')
  // The two answers go out in no promised order, so their paths are sorted before they are
  // compared.
  expect(
    posts(service)
      .map(({ path }) => path)
      .sort(),
  ).toEqual(['43/accept', '44/accept'])

  await app.getByRole('link', { name: 'Show plan details for March 21' }).tap()
  await expectScreen(app, 'ServicesPlanDetail')
  await button(app, 'Decline...').tap()
  await choose(app, 'Decline')
  await expect.poll(() => posts(service, 'decline')).toHaveLength(1)
  // Shows that the list is back and drawn before the next line expects the March 21 card to be
  // missing from it.
  await expect(cards(app, 'March 14')).toBeVisible()
  await expect(cards(app, 'March 21')).toHaveCount(0)

  // What coming back has asked for is answered, too, once a pull is.
  await pullToRefresh(shown(app, 'Hello, Ann!'))
  // The first pull must be over before the failure is set, or the failure could strike that load
  // and bring an alert too early.
  await expect(app.getByLabel('Refreshing')).toHaveCount(0)
  service.control.disturb({ path: feedPath, status: 500, times: 100, delay: 200 })
  await pullToRefresh(shown(app, 'Hello, Ann!'))
  await answerAlert(app, 'There was a problem loading your information. Please try again.')
  await expect(app.getByLabel('Refreshing')).toHaveCount(0)
  await expect(cards(app, 'March 14')).toBeVisible()
  // giveFeed() lifts the failure before it puts the empty feed in place. No pull follows, so the
  // card leaves only if the app reads again by itself, and it must do so without another alert.
  giveFeed(service, {})
  await expect(cards(app, 'March 14')).toHaveCount(0)
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
})

test('the focus stays with the card that is answered, and goes on to the next when that one leaves', async ({
  app,
  service,
}) => {
  const accept = async (day: string) => {
    // The keyboard is used because this test is about the focus: Enter acts on the focused button
    // and leaves the focus for the app to look after.
    await button(cards(app, day), /^Accept, /).press('Enter')
    await answerAlert(app, 'Accept plan requests?')
  }
  await openMe(app)
  const height = async () => (await cards(app, 'March 14').boundingBox())?.height
  const before = await height()
  // The refusal is held back as well, so that the card can be seen while it is sending. settle()
  // below then lets it through.
  service.control.disturb({ path: '/services/v2/people/*', status: 422, hold: true })
  await accept('March 14')
  await expect(button(cards(app, 'March 14'), /^Sending\.\.\./)).toBeVisible()
  // Else what stands below it would move away, and back when the answer comes.
  expect(await height()).toBe(before)
  service.control.settle()
  await answerAlert(app, 'There was an error accepting this request.')
  // Both must hold for the same element: it is the March 14 card, and the focus lies on it or
  // inside it. A lost focus would leave the user at the top of the page.
  await expect(cards(app, 'March 14').and(app.locator(':focus-within'))).toBeVisible()
  await accept('March 14')
  // This time the answer is accepted and the card goes, so the focus must move to the same button
  // of the next card.
  await expect(button(cards(app, 'March 21'), /^Accept, /)).toBeFocused()

  await app.getByRole('link', { name: 'Show plan details for March 21' }).press('Enter')
  await button(app, 'Accept').press('Enter')
  await expect(heading(app, 'My Positions')).toBeFocused()
})

test('an answer that is still on its way when its screen is left counts on the schedule', async ({ app, service }) => {
  const { control } = service
  await openSchedule(app)
  // The locators are made before the screens change, but they are looked up at each use, so they
  // also fit the list that is shown after coming back.
  const [request, invitation] = [cards(app, 'April 4'), cards(app, 'Welcome supper')]
  await app.getByRole('link', { name: 'Show plan details for April 4' }).tap()
  control.disturb({ path: '/services/v2/people/*', hold: true })
  await button(app, 'Decline...').tap()
  await choose(app, 'Decline')
  // The screen may be left only after the request has reached the service. Going back sooner would
  // test an answer that was perhaps not sent.
  await expect.poll(() => posts(service)).toHaveLength(1)
  await pressBack(app)
  // The answer was given on another screen, yet the card must know of it: it is locked while the
  // request is on its way and leaves once the service has answered.
  await expect(button(request, /^Sending\.\.\./)).toBeDisabled()
  control.settle()
  await expect(request).toHaveCount(0)

  await button(invitation, /^RSVP, /).tap()
  await button(app, 'Respond').tap()
  // Only the POST is held, so reads below the same path are still answered and the screens can
  // load.
  control.disturb({ path: '/groups/*', method: 'POST', hold: true })
  await choose(app, 'I am going')
  await expect.poll(() => control.requests({ path: '/groups/*', method: 'POST' })).toHaveLength(1)
  await pressBack(app)
  // Unlike a declined request, the invitation is just expected to stay in the list until the
  // service has agreed, and to leave after that.
  await expect(invitation).toHaveCount(1)
  control.settle()
  await expect(invitation).toHaveCount(0)
})

test('each kind of row opens its own screen', async ({ app }) => {
  await openSchedule(app)
  await button(cards(app, 'Welcome supper'), /^RSVP, /).tap()
  await expectScreen(app, 'MyGroupEventDetail')
  await pressBack(app)
  // Pairs words from a row with the screen it must open. "Welcome supper" was opened above from
  // its request; here it is the row of the schedule.
  for (const [words, screen] of [
    ['Walk by the lake', 'CalendarEventDetail'],
    ['Welcome supper', 'MyGroupEventDetail'],
    ['Drums (Worship)', 'ServicesPlanDetail'],
    ['Dentist', 'ServicesBlockoutScreen'],
    ['6pm Quiet days', 'CalendarEventDetail'],
  ] as const) {
    await (await scrollToRow(app, words)).tap()
    await expectScreen(app, screen)
    // Holds for CalendarEventDetail and MyGroupEventDetail, where the title is expected. The hour
    // belongs to the row alone, so "6pm Quiet days" is looked for as "Quiet days".
    if (screen.endsWith('EventDetail')) await expect(shown(app, words.replace('6pm ', '')).first()).toBeVisible()
    await pressBack(app)
    // The schedule has to be in front again before the next turn scrolls for its row.
    await expectScreen(app, 'MyKirkwaySchedule')
  }
  await (await scrollToRow(app, 'First aid course')).tap()
  await expect(app.getByRole('heading', { name: 'You are registered' })).toBeVisible()
})

test('a slow older load doesn’t bring back a request that was accepted', async ({ app, service }) => {
  await openSchedule(app)
  // The service does its work for this read first and then holds the answer, so the answer still
  // lists the requests that are accepted in the meantime.
  service.control.disturb({ path: feedPath, afterWork: true, hold: true })
  await pullToRefresh(cards(app).first())
  // One read comes from opening the schedule and one from the pull. The second must be on its way
  // before the requests are accepted, or it would not be the older one.
  await expect.poll(() => service.control.requests({ path: feedPath })).toHaveLength(2)
  await actions(app).tap()
  await choose(app, 'Accept all scheduling requests')
  await answerAlert(app, 'Accept All Scheduling Requests?')
  await expect(button(app, /^Accept, /)).toHaveCount(0)
  await expect.poll(() => posts(service, 'accept')).toHaveLength(5)

  // The wait is started before settle() and awaited after it, since a response that came in
  // between would otherwise be missed. finished() also waits for the body.
  const late = app.waitForResponse(/my_kirkway$/)
  service.control.settle()
  await (await late).finished()
  await actions(app).tap()
  // The list is compared in full and in order: with no request left, the entry that accepts them
  // all must be gone. The late answer would have brought it back.
  await expect(app.getByRole('dialog').getByRole('button')).toHaveText([
    'Add blockout',
    'Email team leader',
    'Subscribe to calendar feed',
    'Cancel',
  ])
  await expect(button(app, /^Accept, /)).toHaveCount(0)
})

test('a schedule that was left open is read again when the app comes back', async ({ app, service }) => {
  await openSchedule(app)
  await expect(cards(app, 'March 21')).toHaveCount(1)
  await setAppState(app, 'background')
  // The change happens while the app is in the background, and nothing is pulled or reopened
  // afterwards. Only the return to the front can make the app read it.
  service.control.change({ type: 'Schedule', id: '41', attributes: { status: 'C' } })
  await setAppState(app, 'active')
  await expect(cards(app, 'March 21')).toHaveCount(0)
})

test('the filter outlasts a restart and leaves the home alone, and so does its reset', async ({ app, service }) => {
  // The rows show this as 9am–5pm, six hours behind UTC: 15:00 becomes 9am and 23:00 becomes 5pm.
  const span = { starts_at: '2027-03-10T15:00:00Z', ends_at: '2027-03-10T23:00:00Z' }
  // Two kinds of group event and one blockout, so that the single filter for group events has to
  // hide two of the three rows.
  const activities = [
    { ...span, type: 'UpcomingGroupsEvent', id: '1', name: 'Retreat', group_slug: 'alpha', group_name: 'Alpha' },
    { ...span, type: 'UpcomingGroupsSharedEvent', name: 'Picnic' },
    { ...span, type: 'Blockout' },
  ]
  giveFeed(service, { upcoming: [{ ...span, id: '1', activities }] })
  const filter = button(app, 'Select schedule item types')
  // Passes through "Me" on purpose: its three rows show that the filter of the full schedule
  // doesn't reach it, even after a restart. It ends on the full schedule.
  const restart = async () => {
    await app.reload()
    await firstScreen(app)
    await openMe(app)
    await expect(rows(app)).toHaveCount(3)
    await button(app, 'View full schedule').tap()
  }
  await openLink(app, 'schedule')
  await filter.tap()
  await app.getByRole('checkbox', { name: 'Group events' }).tap()
  await button(app, 'Done').tap()
  await expect(rows(app)).toHaveText(['9am–5pm Blockout'])
  await restart()
  await expect(filter).toHaveText('Schedule (Filtered)')

  await filter.tap()
  // A second type is changed just before the reset, which is tapped without "Done". All three rows
  // must come back, so the reset has to undo the saved filter and this choice alike.
  await app.getByRole('checkbox', { name: 'Didivizo blockouts' }).tap()
  await button(app, 'Reset').tap()
  await expect(app.getByRole('dialog')).toHaveCount(0)
  await restart()
  await expect(filter).toHaveText('Schedule (All)')
  await expect(rows(app)).toHaveCount(3)
})

test('the links of the mails are acted on once each', async ({ app }) => {
  const none = 'services/blockout_notifications/none?team_member_id=AC1001&scheduler_id=AC1006'
  await openLink(app, none)
  await answerAlert(app, 'No Blockout Dates', 'Cancel')
  await button(app, /^Sign up/).tap()
  await expectScreen(app, 'ServicesSignupSheets')
  await pressBack(app)
  await expectScreen(app, 'ServicesBlockoutNotifications')
  // Coming back to the screen must not ask again, because the link has been dealt with. Opening
  // the same link anew is a new request, and the question returns below.
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
  await openLink(app, none)
  await answerAlert(app, 'No Blockout Dates', 'Cancel')

  await openLink(app, 'services/scheduling_request/pick_and_choose/abc?action=respond&plan_id=5')
  await expectScreen(app, 'ServicesPlanDetail')
  await expect(shown(app, 'Mar 21')).toBeVisible()
})

test('a feed full of holes takes nothing down', async ({ app, service }) => {
  // "constructor" is a name that plain JavaScript objects inherit, so a careless lookup by type
  // would find something for it. The others are an empty place and two types without their
  // details.
  const activities = [{ type: 'constructor' }, null, { type: 'UpcomingSchedules' }, { type: 'RegistrationsAttendee' }]
  giveFeed(service, {
    upcoming: [{ id: '1', starts_at_time_zone: 'Nowhere', activities }, { id: '2' }, null],
    pending: [{ type: 'ScheduleRequest', id: '5', plan_id: '5', service_type_id: '31' }, { type: 'constructor' }],
  })
  await openMe(app)
  // Four entries went in and two rows come out: an entry that can't be shown is left out without
  // taking its neighbours along.
  await expect(rows(app)).toHaveCount(2)
  await cards(app).getByRole('link').tap()
  await expect(shown(app, 'Mar 21')).toBeVisible()
})

test('somebody who doesn’t serve can only subscribe, and is told when that fails', async ({ app, service }) => {
  await publishOnly(app, service, ['groups'])
  // Has to follow publishOnly(), which reloads the page and with it the state that is set here.
  await app.evaluate(() => globalThis.kirkwayTest?.installApp('webcal'))
  await openMe(app)
  // The answer has the right shape but no link in it. Nothing is settled before the second try
  // below, which succeeds, so both of these answers must be used up by the first.
  service.control.disturb({ path: `${feedPath}_feed`, times: 2, body: { data: { attributes: {} } } })
  await actions(app).tap()
  await expect(app.getByRole('dialog').getByRole('button')).toHaveText(['Subscribe to calendar feed', 'Cancel'])
  await choose(app, 'Subscribe to calendar feed')
  await answerAlert(app, 'Error subscribing to your schedule. Please try again.')
  await actions(app).tap()
  await choose(app, 'Subscribe to calendar feed')
  // The list must hold exactly one link, so the failed try has opened nothing.
  await expect.poll(() => openedLinks(app)).toEqual([expect.stringMatching(/^webcal:/)])
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('the subscription asks first, and opens the other link', async ({ app }) => {
    await openSchedule(app)
    await actions(app).tap()
    await choose(app, 'Subscribe to calendar feed')
    await answerAlert(app, 'Sync with Google Calendar', 'Copy Link')
    // Here the link is copied rather than opened, and it is an https address where the test above
    // expects webcal.
    await expect.poll(() => app.evaluate(() => globalThis.kirkwayTest?.copiedText)).toMatch(/^https:/)
  })
})
