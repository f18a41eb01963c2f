// The phone's registration, tapped pushes, the badge and the tray.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, dismissAlert, logOut, openLink, openScreen, pressBack } from '../steps.ts'
import { marks } from './notification_steps.ts'

const gateway = '/push-gateway/v2/devices'
const key = 'groups.event_reminder.77'
/**
 * The id under which the mark for `key` is sent; the tests compare it with what marks() returns.
 */
const keysId = 'WyIxIiwiMTAwMSIsIjQiLCJncm91cHMuZXZlbnRfcmVtaW5kZXIuNzciLCJraXJrd2F5Il0='
const annsIPhone = { token: 'browser-push-token', platform: 'apple', person_id: '1001' }

const pushes = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pushes)
const expectBadge = (page: Page, count: number) => expect.poll(async () => (await pushes(page))?.badge).toBe(count)
/**
 * The whole list is compared, so a device left over from an earlier person or login fails the
 * check as well as a missing one.
 */
const expectDevices = ({ control }: StandIn, devices: object[]) => expect.poll(() => control.devices()).toEqual(devices)
/**
 * The star takes in paths below the collection too, so registrations and their removals appear
 * together in the order in which they were sent.
 */
const toGateway = ({ control }: StandIn) => control.requests({ path: `${gateway}*` }).map(({ method }) => method)
/**
 * The function runs in the browser and can't see variables of the test, so the payload has to be
 * handed over as an argument.
 */
const tap = (page: Page, payload: Record<string, unknown>) =>
  page.evaluate((given) => globalThis.kirkwayTest?.tapPush({ payload: given }), payload)

test.beforeEach(({ service }) => {
  // Without unread chat messages the badge shows notifications alone: 3 at the start, 2 once one
  // of them has been read.
  service.control.change({ type: 'Person', id: '1001', attributes: { unread_chat_count: 0 } })
})

test('“Client info” shows and mails the registered token', async ({ app, service }) => {
  await expectDevices(service, [annsIPhone])
  await openScreen(app, 'ClientInfo')
  await expect(app.getByText(/Push Token: browser-push-token\s+UID: .+\s+VERU: 1001\s+OID: 42/)).toBeVisible()
  await button(app, 'Share').tap()
  const mail = await app.evaluate(() => decodeURIComponent(globalThis.kirkwayTest?.openedLinks.at(-1) ?? ''))
  // Seven line ends before OID put it on the eighth line, and the closing anchor allows nothing
  // after it.
  expect(mail).toMatch(/^mailto:support@.*subject=Kirkway app device info&body=App: v(.*\n){7}OID: 42$/)
})

test('a logout ends the registration, also one that is still under way', async ({ app, service }) => {
  await expectDevices(service, [annsIPhone])
  await logOut(app)
  await expectDevices(service, [])

  service.control.disturb({ path: gateway, method: 'POST', hold: true })
  await signIn(app)
  await expect.poll(() => toGateway(service)).toEqual(['POST', 'DELETE', 'POST'])
  // The logout is not awaited here, because it may need the answer to the registration that is
  // being held. Awaiting it before settle() could block the test for good.
  const loggedOut = logOut(app)
  await expectScreen(app, 'LoggedOut')
  service.control.settle()
  await loggedOut
  await expectDevices(service, [])
  // The second DELETE comes after the held POST. Without it the late registration would leave a
  // logged out phone in the list.
  expect(toGateway(service)).toEqual(['POST', 'DELETE', 'POST', 'DELETE'])
})

test.describe('with two churches', () => {
  test.use({ scenario: 'two-churches' })

  test('after a switch the phone belongs to the new person alone', async ({ app, service }) => {
    await expectDevices(service, [annsIPhone])
    await openLink(app, 'https://riverside.kirkway.localhost/home')
    await dismissAlert(app, 'Different church', 'Switch to this church')
    // One entry with the new person also proves that the entry for 1001 has gone.
    await expectDevices(service, [{ ...annsIPhone, person_id: '2001' }])
  })
})

test('a tapped push opens its notification, or its link', async ({ app, service }) => {
  await tap(app, { key })
  await expect(app.getByRole('heading', { name: 'Small group tonight' })).toBeVisible()
  await expect.poll(() => marks(service)).toHaveLength(1)
  await pressBack(app)

  await tap(app, { key, link: 'calendar' })
  await expectScreen(app, 'Calendar')
  // The first tap has already left one mark, so it is cut off before the comparison. A push with a
  // link marks its notification as read although another screen opens.
  await expect.poll(() => marks(service).slice(1)).toEqual([`${keysId}/mark_read`])
})

test('a tap that starts the app waits for a slow start, and doesn’t open again at the next one', async ({
  app,
  service,
}) => {
  const address = `/?push=${encodeURIComponent(JSON.stringify({ title: 'Secret', payload: { key, link: 'calendar' } }))}`
  await app.evaluate(() => {
    // Object.keys gives a finished list of names, so removing entries inside the loop skips none.
    // Without stored boot data the start has to wait for the answer that is delayed by two
    // seconds.
    for (const name of Object.keys(localStorage)) if (/boot/i.test(name)) localStorage.removeItem(name)
  })
  service.control.disturb({ path: '/publishing/v2/app_boot', delay: 2000 })
  await app.goto(address)
  await expectScreen(app, 'Calendar')
  // What is kept is an identifier alone, neither the title nor the payload. It is enough to
  // recognise the same push when the address is loaded again.
  expect(await app.evaluate(() => localStorage.getItem('initialRequest'))).toBe('{"identifier":"starting-push"}')

  await app.goto(address)
  await firstScreen(app)
  await expectBadge(app, 2)
  // Two more seconds of timers give a wrongly repeated opening the time to happen. The screen and
  // the single mark then show that it didn't.
  await app.clock.runFor(2000)
  await expectScreen(app, 'ChurchHome')
  expect(marks(service)).toEqual([`${keysId}/mark_read`])
})

test('the badge counts notifications and chat, and a push that tells “read” clears the tray', async ({
  app,
  service,
}) => {
  const deliver = (title: string | null, payload: Record<string, unknown>) =>
    app.evaluate((push) => globalThis.kirkwayTest?.deliverPush(push, 'behind'), { title, payload })
  await expectBadge(app, 3)
  await expectDevices(service, [annsIPhone])
  service.control.change({ type: 'Person', id: '1001', attributes: { unread_chat_count: 4 } })
  // The first may share an answer for which the screen has asked before the change.
  const badgeAfterPush = async () => {
    await deliver('Secret', { key, body: 'Secret' })
    return (await pushes(app))?.badge
  }
  // Each try of the poll delivers another push, until the count includes the chat: 3 notifications
  // and 4 messages make 7.
  await expect.poll(badgeAfterPush).toBe(7)

  service.control.disturb({ path: '/chat/v2/me', status: 500, times: 100 })
  // One more notification arrives while the chat can't be read. The badge becomes 4 + 4 = 8, so
  // the last known chat count is kept and not taken as 0.
  service.control.notify()
  await deliver('Other', { key: 'groups.other.1' })
  await expectBadge(app, 8)

  // A push without a title and with the text 'false' under this name clears the entries with the
  // same key, however many the poll has delivered. “Other” has a different key and stays.
  await deliver(null, { key, '_m.unread': 'false' })
  await expect.poll(async () => (await pushes(app))?.tray.map(({ title }) => title)).toEqual(['Other'])
  const kept = await app.evaluate(() => JSON.stringify([globalThis.kirkwayTest?.serviceCalls, localStorage]))
  // The expected call shows that something was recorded at all. Otherwise the next check, that no
  // text of a push was kept, would also pass on empty data.
  expect(kept).toContain('update_badge_count')
  expect(kept).not.toContain('Secret')

  await logOut(app)
  expect(await pushes(app)).toMatchObject({ badge: 0, tray: [] })
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('there is a channel and no count, and a push without a title never shows', async ({ app, service }) => {
    await expectDevices(service, [{ ...annsIPhone, platform: 'firebase' }])
    expect((await pushes(app))?.channels).toMatchObject([{ id: 'kirkway' }])
    // The result tells whether the push is shown: false without a title, true with one.
    expect(await app.evaluate(() => globalThis.kirkwayTest?.deliverPush({ payload: {} }))).toBe(false)
    expect(await app.evaluate(() => globalThis.kirkwayTest?.deliverPush({ title: 'Hello' }))).toBe(true)
    expect(service.control.requests({ path: '/anonymous/v1/count' })).toEqual([])
  })
})
