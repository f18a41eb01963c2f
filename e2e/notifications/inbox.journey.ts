// Reading, swiping and marking in the inbox, also when the service fails.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  button,
  dismissAlert,
  expectListening,
  liveChannels,
  openLink,
  pressBack,
  setAppState,
} from '../steps.ts'
import { swipe } from '../swipe.ts'
import { annsPath, marks } from './notification_steps.ts'

const list = `${annsPath}/notifications`
const row = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^\\W*${title}`) }).first()
const caughtUp = (page: Page) => page.getByText('You’re all caught up!')
const pages = ({ control }: StandIn) => control.requests({ path: list }).filter(({ url }) => url.includes('include='))

async function openInbox(page: Page, service: StandIn) {
  await openLink(page, 'notifications')
  await expect(button(page, 'Mark all read')).toBeVisible()
  await expectListening(service, 'kirkway.notifications.people.1001')
}

/** Recycled rows stand in any order in the page: only their place tells. */
const expectIn = (page: Page, section: 'New' | 'Previous', title: string) =>
  expect(async () => {
    const previous = await page.getByRole('heading', { name: 'Previous' }).boundingBox({ timeout: 1000 })
    const place = await row(page, title).boundingBox({ timeout: 1000 })
    expect(place?.x, 'is closed').toBe(0)
    expect(Number(place?.y) < Number(previous?.y) ? 'New' : 'Previous').toBe(section)
  }).toPass()

const scroll = async (page: Page, by: number) => {
  await page.mouse.move(200, 400)
  await page.mouse.wheel(0, by)
}

test('follows what comes and goes, and a page that failed is asked for again', async ({ app, service }) => {
  await openInbox(app, service)
  await expectIn(app, 'New', 'Soup supper')
  await expectIn(app, 'Previous', 'Game night')

  const channel = 'kirkway.notifications.people.1001'
  service.control.publish({ channel, event: 'notifications.kirkway.v2.events.notification.updated' })
  const snow = service.control.notify({ title: 'Snow day' })
  await expectIn(app, 'New', 'Snow day')
  service.control.announce({ ...snow, change: 'destroyed' })
  await expect(app.getByText('Snow day')).toHaveCount(0)

  service.control.disturb({ path: list, status: 500, times: 100 })
  await expect(async () => {
    await scroll(app, 20_000)
    expect(pages(service).at(-1)?.status).toBe(500)
  }).toPass()
  await expect(app.getByRole('progressbar')).toBeHidden()
  service.control.settle()
  await expect(async () => {
    await scroll(app, -3000)
    await app.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))))
    await scroll(app, 20_000)
    await expect(app.getByText('Welcome to Kirkway')).toBeVisible({ timeout: 1000 })
  }).toPass()
  expect(pages(service).filter(({ status }) => status === 200)).toHaveLength(2)
})

test('the morning after, yesterday’s notifications say so before the network is back', async ({ app, service }) => {
  await openInbox(app, service)
  await expect(row(app, 'You are scheduled')).toContainText('8:00am')
  await setAppState(app, 'background')
  service.control.disturb({ path: '*', cut: true, times: Infinity })
  await app.clock.fastForward('20:00:00')
  await setAppState(app, 'active')
  await expect(row(app, 'You are scheduled')).toContainText('Yesterday')
})

test('what arrived, went or was read elsewhere while the app was away shows on the return', async ({
  app,
  service,
}) => {
  await openInbox(app, service)
  const withdrawn = service.control.notify({ title: 'Sent by mistake' })
  const { type, id } = service.control.notify({ title: 'Snow day' })
  await expectIn(app, 'New', 'Snow day')
  await setAppState(app, 'background')
  await expect.poll(() => liveChannels(service)).toEqual([])
  service.control.change({ type, id, attributes: { read_at: new Date().toISOString() } })
  service.control.remove(withdrawn)
  service.control.notify({ title: 'Thaw' })
  await setAppState(app, 'active')
  await expectIn(app, 'New', 'Thaw')
  await expect(app.getByText('Sent by mistake')).toHaveCount(0)
  await expectIn(app, 'Previous', 'Snow day')
})

test('a tap opens what the row is about and marks it read, until the header has no dot', async ({ app, service }) => {
  await openInbox(app, service)
  await row(app, 'You are scheduled').tap()
  await expectScreen(app, 'ServicesMessage')
  await pressBack(app)
  await expectIn(app, 'Previous', 'You are scheduled')
  await row(app, 'You are scheduled').tap()
  await expectScreen(app, 'ServicesMessage')
  await pressBack(app)
  expect(marks(service)).toHaveLength(1)

  await row(app, 'Soup supper').tap()
  await expect(app.getByRole('heading', { name: 'Announcement' })).toBeVisible()
  await button(app, 'See the calendar').tap()
  await expectScreen(app, 'Calendar')

  await openLink(app, 'home')
  const profile = app.getByRole('link', { name: 'Profile' })
  await expect(profile).toHaveAccessibleDescription('Something new')
  await openLink(app, 'notifications')
  await swipe(row(app, 'Small group tonight'), 120)
  await expect(caughtUp(app)).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
  await expect(profile).toHaveAccessibleDescription('')
})

test('a swipe turns the read state, and one that fails leaves a closed row that still works', async ({
  app,
  service,
}) => {
  const title = 'Small group tonight'
  await openInbox(app, service)
  await swipe(row(app, title), 60)
  await expectIn(app, 'New', title)
  expect(marks(service)).toEqual([])

  service.control.disturb({ path: `${list}/*`, hold: true, status: 422 })
  await swipe(row(app, title), 120)
  await expect(app.getByRole('progressbar')).toBeVisible()
  expect(await app.evaluate(() => globalThis.kirkwayTest?.haptics)).toEqual(['impactMedium'])
  await expect.poll(() => marks(service)).toHaveLength(1)
  service.control.settle()
  await expectIn(app, 'New', title)

  await swipe(row(app, title), 120, 'mouse')
  await expectIn(app, 'Previous', title)
  await expectScreen(app, 'Notifications')
  await swipe(row(app, title), 120)
  await expectIn(app, 'New', title)
  expect(marks(service).map((path) => path.split('/')[1])).toEqual(['mark_read', 'mark_read', 'mark_unread'])
})

test('“Mark all read” shows at once, and is taken back when it fails, but not when only the answer was lost', async ({
  app,
  service,
}) => {
  await openInbox(app, service)
  service.control.disturb({ path: `${annsPath}/bulk_update`, hold: true, status: 422 })
  await button(app, 'Mark all read').tap()
  await dismissAlert(app, 'Are you sure', 'Ok')
  await expect(caughtUp(app)).toBeVisible()
  await expect.poll(() => service.control.requests({ path: `${annsPath}/bulk_update` })).toHaveLength(1)
  service.control.settle()
  await dismissAlert(app, 'There was an error marking your notifications as read.')
  for (const title of ['You are scheduled', 'Small group tonight', 'Soup supper']) await expectIn(app, 'New', title)
  await expectIn(app, 'Previous', 'Game night')

  service.control.disturb({ path: `${annsPath}/bulk_update`, afterWork: true, cut: true, times: 2 })
  await button(app, 'Mark all read').tap()
  await dismissAlert(app, 'Are you sure', 'Ok')
  await expect.poll(() => service.control.requests({ path: `${annsPath}/bulk_update` })).toHaveLength(3)
  await expect(caughtUp(app)).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
})

test('an outage offers “Refresh”; only an id that leads nowhere is not found', async ({ app, service }) => {
  service.control.disturb({ path: list, status: 500, times: 100 })
  await openLink(app, 'notifications')
  await expect(app.getByText('There was a problem loading your notifications.')).toBeVisible()
  service.control.settle()
  await button(app, 'Refresh').tap()

  service.control.disturb({ path: `${list}/*`, cut: true, times: 100 })
  await row(app, 'Soup supper').tap()
  await expect(app.getByText('There was a problem loading this notification.')).toBeVisible()
  service.control.settle()
  await button(app, 'Refresh').tap()
  await expect(button(app, 'See the calendar')).toBeVisible()

  await openLink(app, 'notifications/..%2F..%2Fx')
  await expectScreen(app, 'PageNotFound')
  const asked = service.control.requests().filter(({ path }) => path.endsWith('x'))
  expect(asked.map(({ path }) => path)).toEqual([`${list}/..%2F..%2Fx`])
})

test.describe('with 2,000 notifications', () => {
  test.use({ scenario: 'full-inbox' })

  test('one request brings the rows, and one marks 300 of them', async ({ app, service }) => {
    await openInbox(app, service)
    expect(await app.getByRole('button').count()).toBeLessThan(40)
    await button(app, 'Mark all read').tap()
    await dismissAlert(app, 'Are you sure', 'Ok')
    await expect.poll(() => service.control.requests({ path: `${annsPath}/bulk_update` })[0]?.status).toBe(204)
    // It comes behind the 300 events.
    service.control.notify({ title: 'Snow day' })
    await expectIn(app, 'New', 'Snow day')
    await expectIn(app, 'Previous', 'You are scheduled')
    expect(pages(service)).toHaveLength(1)
  })
})
