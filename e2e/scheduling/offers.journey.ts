// Signup sheets, the mail to team leaders, messages and public plans.
import type { Page } from '@playwright/test'
import { planIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  dismissAlert,
  heading,
  lookAtChat,
  openLink,
  openScreen,
  pressBack,
  shown,
} from '../steps.ts'
import { posts, tuesday } from './steps.ts'

test.use({ now: tuesday })

const sheets = '/services/v2/me/available_signups/81/signup_sheets'

const tick = (page: Page, name: RegExp) => page.getByRole('checkbox', { name }).first().tap()

async function signUp(page: Page) {
  await button(page, /^Sign up/).tap()
  await answerAlert(page, 'Sign up?')
}

test.describe('with 401 sheets', () => {
  test.use({ scenario: 'busy-volunteer' })

  test('four pages are loaded, and the ticked sheets go out one by one from the top', async ({ app, service }) => {
    const signup = '/services/v2/me/available_signups/82'
    await openLink(app, 'services/available_signups/82')
    await expect(button(app, /^Sign up/)).toBeDisabled()
    await expect.poll(() => service.control.requests({ path: `${signup}/signup_sheets` }).length).toBeGreaterThan(3)
    expect(await app.getByRole('checkbox').count()).toBeLessThan(60)

    await button(app, /^View 1 conflict/).tap()
    await expect(shown(app, 'You already serve at this time.')).toBeVisible()
    await button(app, 'Select signup sheet').tap()
    await tick(app, /^Greeter 1\b/)
    service.control.disturb({ path: `${signup}/signup_sheets/82001/accept`, hold: true })
    await signUp(app)
    await expect.poll(() => posts(service)).toMatchObject([{ path: '82001/accept' }])
    service.control.settle()
    await expectScreen(app, 'ChurchHome')
    expect(posts(service).map(({ path }) => path)).toEqual(['82001/accept', '82002/accept'])
    expect(service.control.requests({ path: `${signup}/*` }).filter(({ url }) => /offset=400/.test(url))).toEqual([])
  })
})

test("what can't be read is not taken for none", async ({ app, service }) => {
  for (const [path, request, retry, sign] of [
    ['email_team_leaders', '/services/v2/people/1001/assigned_team_leaders', 'Refresh', 'Marta Silva'],
    ['blockouts/new', '/people/v2/me/connected_people', 'Refresh', 'All Day'],
    ['service_types/31/plans/after/today/public', '/services/v2/public_plans', 'Try Again', 'Morning Has Broken'],
    ['available_signups/81', sheets, 'Try Again', 'View 1 conflict'],
  ] as const) {
    service.control.disturb({ path: request, status: 500, times: 100 })
    await openLink(app, `services/${path}`)
    await expect(button(app, retry)).toBeVisible()
    service.control.settle()
    await button(app, retry).tap()
    await expect(shown(app, sign).first()).toBeVisible()
  }

  service.control.disturb({ path: `${sheets}/*`, status: 500, times: 100 })
  await button(app, /^View 1 conflict/).tap()
  await expect(shown(app, 'There was a problem loading the times. Please refresh to try again.')).toBeVisible()
  service.control.settle()
  await button(app, 'Refresh').tap()
  await expect(shown(app, 'You already serve at this time.')).toBeVisible()
})

test('a day is named also when its first position is taken, and who got only some of theirs hears so', async ({
  app,
  service,
}) => {
  service.control.remove({ type: 'SignupSheet', id: '81005' })
  await openScreen(app, 'MyServices')
  await button(app, /^Sign up/).tap()
  await expect(heading(app, 'April 18')).toBeVisible()
  for (const place of [0, 4, 5]) await app.getByRole('checkbox').nth(place).tap()
  service.control.remove({ type: 'SignupSheet', id: '81001' })
  service.control.disturb({ path: `${sheets}/81006/accept`, afterWork: true, cut: true })
  await button(app, /^Sign up/).tap()
  await answerAlert(app, 'selected positions. April 11: Greeter April 18: Usher, Coffee')
  await answerAlert(app, 'You are signed up for some of these positions, but not for all.')
  await expectScreen(app, 'MyServices')
  expect(posts(service).map(({ path }) => path)).toEqual(['81001/accept', '81006/accept', '81007/accept'])
})

test('two sheets that fail close their own screen only', async ({ app, service }) => {
  await openScreen(app, 'MyServices')
  await button(app, /^Sign up/).tap()
  for (const name of [/^Greeter/, /^Usher/, /^Coffee/]) await tick(app, name)
  service.control.disturb({ path: `${sheets}/81001/accept`, status: 422 })
  service.control.disturb({ path: `${sheets}/81002/accept`, status: 422 })
  await signUp(app)
  await answerAlert(app, 'You are signed up for some of these positions, but not for all.')
  await expectScreen(app, 'MyServices')
  expect(posts(service)).toHaveLength(3)
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
})

test('a mail to the leaders stays when it is refused, and is sent once when its answer is lost', async ({
  app,
  service,
}) => {
  const path = '/services/v2/send_people_emails'
  const send = button(app, 'Send Email')
  await openLink(app, 'services/email_team_leaders')
  await button(app, 'Marta Silva').tap()
  await expect(app.getByRole('checkbox')).toHaveCount(3)
  await tick(app, /Ruth/)
  await button(app, 'Done selecting team leaders').tap()
  await app.getByPlaceholder('Subject').fill('Sunday')
  await expect(send).toBeDisabled()
  await app.getByPlaceholder('Message').fill('I will be late.')

  service.control.disturb({ path, status: 422 })
  await send.tap()
  await answerAlert(app, 'There was an error sending this email.')
  await pressBack(app)
  await dismissAlert(app, 'Discard changes?', "Don't leave")
  await expect(app.getByPlaceholder('Message')).toHaveValue('I will be late.')
  service.control.disturb({ path, afterWork: true, status: 504 })
  await send.tap()
  await answerAlert(app, 'No answer came, so your email may have been sent already.')
  expect(service.control.messages({ to: 'ruth@example.com' })).toMatchObject([{ text: expect.stringMatching(/late/) }])
  await send.tap()
  await expectScreen(app, 'ChurchHome')
})

test('who reads a chat message while a form is sent comes back to the home, and is asked nothing', async ({
  app,
  service,
}) => {
  async function readMessage(path: string, send: () => Promise<void>) {
    service.control.disturb({ path, method: 'POST', hold: true })
    await send()
    await expect.poll(() => service.control.requests({ path, method: 'POST' })).toHaveLength(1)
    await lookAtChat(app, service, path)
    await expectScreen(app, 'ChurchHome')
  }
  await openLink(app, 'services/blockouts/new?editMode=true')
  await app.getByPlaceholder('Reason (optional)').fill('Exam')
  await readMessage('/services/v2/me/blockouts', () => button(app, 'Save blockout').tap())

  await openLink(app, 'services/email_team_leaders')
  await app.getByPlaceholder('Subject').fill('Sunday')
  await app.getByPlaceholder('Message').fill('I will be late.')
  await readMessage('/services/v2/send_people_emails', () => button(app, 'Send Email').tap())

  await openLink(app, 'services/available_signups/81')
  await tick(app, /^Usher/)
  await readMessage(`${sheets}/81002/accept`, () => signUp(app))
})

test('a message is refreshed after a failure, and its buttons lead on', async ({ app, service }) => {
  service.control.disturb({ path: '/people/v2/me/messages/91/view_html', status: 500, times: 20 })
  await openLink(app, 'messages/91')
  await expect(shown(app, 'There was a problem loading this message. Please refresh to try again.')).toBeVisible()
  service.control.settle()
  await button(app, 'Refresh').tap()
  await expect(shown(app, 'Ruth Okafor')).toBeVisible()
  await expect(app.getByText('You get this mail')).toHaveCount(0)
  await button(app, 'Accept request').tap()
  await answerAlert(app, 'Are you sure you want to accept this position?', 'Yes')
  await expect(shown(app, 'This position is confirmed.')).toBeVisible()

  await openLink(app, 'messages/..%2F..%2Fx')
  await expect.poll(() => service.control.requests({ path: '/people/v2/me/messages/..%2F..%2Fx' })).not.toEqual([])
  expect(service.control.requests().filter(({ path }) => /\/x(\/|$)/.test(path))).toEqual([])
  await openLink(app, 'services/available_signups/%2e%2e')
  await expect(shown(app, 'No signups to show.')).toBeVisible()
})

test.describe('a guest in Berlin', () => {
  test.use({ scenario: 'guest', timezoneId: 'Europe/Berlin' })

  test("reads a public plan at the church's times", async ({ app, service }) => {
    const times = ['2027/03/14 09:00:00', '2027/03/14 10:30:00']
    service.control.change({ type: 'PublicPlan', id: planIds.morning, attributes: { times } })
    await openLink(app, 'services/service_types/31/plans/after/today/public')
    await expect(shown(app, 'Mar 14, 2027 - 9 am, 10:30 am')).toBeVisible()
    await expect(shown(app, '05:30')).toBeVisible()
    await openLink(app, 'services/service_types/31/plans/5/public')
    await expect(shown(app, 'This page is not currently available. Please check back later.')).toBeVisible()
  })
})
