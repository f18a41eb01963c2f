// The sections of "Me" beside the schedule.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { annsPath, marks } from '../notifications/notification_steps.ts'
import {
  answerAlert,
  button,
  dismissAlert,
  liveChannels,
  openLink,
  pressBack,
  shown,
  shownButton,
  storedJson,
} from '../steps.ts'
import { swipe } from '../swipe.ts'
import { choose, feedPath, giveFeed, openMe, publishOnly, tuesday } from './home_steps.ts'

test.use({ now: tuesday })

const list = `${annsPath}/notifications`
/**
 * Finds the rows by the titles that occur in these tests. A notification with another title would
 * not be counted and has to be added here.
 */
const unread = (page: Page) =>
  page.getByRole('button', { name: /Snow day|Ice|Thaw|You are scheduled|Small group|Soup/ })
const caughtUp = (page: Page) => shown(page, 'You’re all caught up!')

test('each section comes by itself, and asks once', async ({ app, service }) => {
  service.control.disturb({ path: feedPath, hold: true })
  await openMe(app)
  const headings = app
    .getByLabel('My Kirkway')
    .getByRole('heading')
    .filter({ hasNotText: /Alpha|Hikers|Recovery/ })
  // The feed is still held, so the schedule has no heading yet while the sections around it are
  // complete. The group names are filtered out above because they are headings, too.
  await expect(headings).toHaveText(['Hello, Ann!', 'Notifications', 'Activity and involvement', 'My churches'])
  await expect(shown(app, 'My notes')).toBeVisible()
  service.control.settle()
  // The schedule takes the third place, between the notifications and the involvement, and not the
  // end of the list.
  await expect(headings.nth(2)).toHaveText('Schedule')
  for (const path of [feedPath, '/groups/v2/me/groups', '/publishing/v2/notes', '/publishing/v2/channels']) {
    expect(service.control.requests({ path }), path).toHaveLength(1)
  }
  // The same path may be read for other purposes, so only the read that asks for included records
  // is counted.
  expect(service.control.requests({ path: list }).filter(({ url }) => url.includes('include='))).toHaveLength(1)
})

test('the churches don’t wait long for the row of the notes, which then comes at the next visit', async ({
  app,
  service: { control },
}) => {
  for (const path of ['/publishing/v2/notes', '/publishing/v2/channels']) control.disturb({ path, hold: true })
  // openMe() can't be used here: it waits for "My churches", which is just what the held reads
  // keep back.
  await app.getByRole('link', { name: 'Profile', exact: true }).tap()
  await expect(shown(app, 'My giving')).toBeVisible()
  await expect(shown(app, 'My churches')).toHaveCount(0)
  await app.clock.fastForward(10_000)
  await expect(shown(app, 'My churches')).toBeVisible()

  control.settle()
  // The answer is kept for later as soon as it arrives, but the row must not push its way into a
  // screen that is already being read. The next visit draws it.
  await expect.poll(() => storedJson(app, '@Profile:rows')).toMatchObject({ 'notes of 1001': true })
  await expect(shown(app, 'My notes')).toHaveCount(0)
  await pressBack(app)
  await openMe(app)
  await expect(shown(app, 'My notes')).toBeVisible()
})

test('the next unread ones move up as rows are swiped away, and a failed swipe leaves its row', async ({
  app,
  service,
}) => {
  const { control } = service
  for (const title of ['Snow day', 'Ice']) control.notify({ title })
  await openMe(app)
  // Three notifications are unread to begin with, as the next test shows, and two were added.
  // Three rows for five unread ones mean that the others wait for a place.
  await expect(unread(app)).toHaveCount(3)
  // Without a listener on this channel the next notification would reach nobody, and its row would
  // not appear.
  await expect.poll(() => liveChannels({ control })).toContain('kirkway.notifications.people.1001')
  control.notify({ title: 'Thaw' })
  await expect(unread(app)).toHaveCount(4)

  // 60 is too short to count. The check for a single mark below covers this swipe as well: that
  // mark comes from the swipe of 90, which the service refuses.
  await swipe(unread(app).first(), 60)
  control.disturb({ path: `${list}/*`, method: 'POST', status: 422 })
  await swipe(unread(app).first(), 90)
  await expect.poll(() => marks(service)).toHaveLength(1)
  await expect(app.getByRole('progressbar')).toHaveCount(0)
  await expect(unread(app)).toHaveCount(4)
  // Two swipes have been made by now, but just the one that went far enough may be felt.
  expect(await app.evaluate(() => globalThis.kirkwayTest?.haptics)).toHaveLength(1)

  await swipe(unread(app).first(), 110, 'mouse')
  await expect(unread(app)).toHaveCount(3)
  await swipe(unread(app).first(), 110)
  // Six were unread after "Thaw" came, and two are gone. Four are left and three are shown, so
  // rows from further down have moved up.
  await expect(unread(app)).toHaveText([/Snow day|Ice/, /You are scheduled/, /Small group/])

  // The reads of the list are held so that the message can't come from a fresh load: marking all
  // as read must bring it at once.
  control.disturb({ path: list, hold: true, times: 100 })
  await button(app, 'Notifications actions').tap()
  await choose(app, 'Mark all read')
  await answerAlert(app, 'Mark all read', 'Ok')
  await expect(caughtUp(app)).toBeVisible()
})

test('"caught up" waits for the load that follows the last mark, and never follows a failed first one', async ({
  app,
  service: { control },
}) => {
  control.disturb({ path: list, status: 500, times: 100 })
  await openMe(app)
  await expect(shown(app, 'Your notifications could not be loaded.')).toBeVisible()
  await expect(caughtUp(app)).toHaveCount(0)
  control.settle()
  await shownButton(app, 'Try Again').tap()

  // Runs with 2, 1 and 0 left after the swipe, so it expects 3, 2 and 1 rows before it. The hold
  // is set just before the last swipe, to catch the load that follows it.
  for (const left of [2, 1, 0]) {
    await expect(unread(app)).toHaveCount(left + 1)
    if (left === 0) control.disturb({ path: list, hold: true, times: 100 })
    await swipe(unread(app).first(), 110)
  }
  await expect(unread(app)).toHaveCount(0)
  // No row is left, but the service could still have more to show, so the message has to wait
  // until settle() lets the answer through.
  await expect(caughtUp(app)).toHaveCount(0)
  control.settle()
  await expect(caughtUp(app)).toBeVisible()
})

test('groups and a schedule that could not be read are not told as none', async ({ app, service: { control } }) => {
  const fail = (path: string) => control.disturb({ path, status: 500, times: 100 })
  const seeThatScheduleFailed = async () => {
    await dismissAlert(app, 'There was a problem loading your information.')
    await expect(shown(app, 'Your schedule could not be loaded.')).toBeVisible()
  }
  fail(feedPath)
  await openLink(app, 'view-my-schedule')
  await seeThatScheduleFailed()
  control.settle()
  await shownButton(app, 'Try Again').tap()
  await expect(shown(app, 'Requests')).toBeVisible()

  // What is known of it stays.
  fail(feedPath)
  // Leaving for the home and opening the link again makes the app read once more, this time with a
  // schedule it already knows.
  await openLink(app, 'home')
  await openLink(app, 'view-my-schedule')
  await dismissAlert(app, 'There was a problem loading your information.')
  await expect(shown(app, 'Requests')).toBeVisible()

  await app.reload()
  await firstScreen(app)
  // The failure of the feed from before the restart is still in force, so now both sections fail.
  fail('/groups/v2/me/groups')
  await openMe(app)
  await seeThatScheduleFailed()
  await expect(shown(app, 'Your groups could not be loaded.')).toBeVisible()
  control.settle()
  // Both failed sections offer this button, and the one of the groups comes last.
  await shownButton(app, 'Try Again').last().tap()
  for (const text of ['Hikers', 'Sunday Morning']) await expect(shown(app, text).last()).toBeVisible()
})

test('the cards hold only what the church uses', async ({ app, service }) => {
  for (const channel of service.store.all('Channel')) service.store.remove(channel)
  for (const membership of service.store.all('Membership')) service.store.remove(membership)
  // The feed stays empty through all the starts below, because publishOnly() changes the settings
  // without settling what was set here.
  giveFeed(service, {})
  const page = app.getByLabel('My Kirkway')

  await publishOnly(app, service, ['groups'])
  await openMe(app)
  await expect(shown(app, 'Upcoming group events will appear here')).toBeVisible()
  await expect(button(app, 'Explore upcoming events')).toHaveCount(0)
  await button(app, 'Explore groups').tap()
  await expectScreen(app, 'Groups')
  await pressBack(app)
  await expectScreen(app, 'MyKirkwaySubscreen')

  await publishOnly(app, service, ['calendar', 'registrations'])
  await openMe(app)
  await button(app, 'Explore upcoming events').tap()
  await expectScreen(app, 'Calendar')

  await publishOnly(app, service, ['giving'])
  await openMe(app)
  // The whole list is compared, so with giving alone no link to groups, notes or events may be
  // left over.
  await expect(page.getByRole('link')).toHaveText([/Hello/, 'My giving'])

  await publishOnly(app, service, [])
  await openMe(app)
  // Waits until no section is loading any more. Otherwise the headings could be compared while a
  // section that doesn't belong there was still on its way.
  await expect(app.getByTestId('Section skeleton')).toHaveCount(0)
  await expect(page.getByRole('heading')).toHaveText(['Hello, Ann!', 'Notifications', 'My churches'])
})
