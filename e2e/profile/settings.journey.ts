// "Profile and settings", the campus of the profile, and the end of a login.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { grace, riverside } from '../../stand-in/src/samples/sample_churches.ts'
import { choose, openMe } from '../home/home_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  dismissAlert,
  lastButton,
  link,
  openLink,
  openScreen,
  pressBack,
  sending,
} from '../steps.ts'
import { changeSettings, chooseOption, openEditor, stored, switchOn, text, update } from './profile_steps.ts'

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('the rows lead on, and an administrator can look at the draft', async ({ app }) => {
    await openLink(app, 'profile')
    await expect(app.getByRole('heading', { name: 'Ann Smith' })).toBeVisible()
    for (const words of ['Directory profile', 'Payment methods', 'Kirkway v1.0.0 build #5000']) {
      await expect(text(app, words)).toBeVisible()
    }
    await link(app, 'Open links in').tap()
    await expect(app.getByRole('radio')).toHaveText(['Kirkway', 'Default browser'])
    await app.getByRole('radio', { name: 'Kirkway' }).tap()
    await pressBack(app)
    await expect(link(app, 'Open links in')).toContainText('Kirkway')
    await app.getByRole('switch', { name: 'Switch to draft mode' }).tap()
    await expect(app.getByRole('switch', { name: 'Switch to published mode' })).toBeChecked()
  })
})

test('rows that only an answer tells of are there before it comes, and push no switch away', async ({
  app,
  service,
}) => {
  await openLink(app, 'profile')
  const draftMode = app.getByRole('switch', { name: 'Switch to draft mode' })
  await expect(draftMode).toBeVisible()
  for (const path of ['/payments/v2', '/publishing/v2/people/*'])
    service.control.disturb({ path, hold: true, times: 9 })
  await app.reload()
  await firstScreen(app)
  await openLink(app, 'profile')
  await expect(link(app, 'Payment methods')).toBeVisible()
  await expect(draftMode).toBeVisible()
})

test('whoever waits for their household can stay where they are', async ({ app, service }) => {
  const path = `/people/v2/people/${cast.ann}/households`
  service.control.disturb({ path, hold: true, times: 9 })
  await openLink(app, 'profile')
  await link(app, 'My profile & household').tap()
  await sending(app).waitFor()
  await pressBack(app)
  await expect(sending(app)).toHaveCount(0)
  service.control.settle()
  await expect.poll(() => service.control.requests({ path }).length).toBeGreaterThan(0)
  await openScreen(app, 'ClientInfo')
  await pressBack(app)
  await expectScreen(app, 'Profile')
  await link(app, 'My profile & household').tap()
  await expectScreen(app, 'HouseholdDetail')
})

test('a tester ages the token and sees no more than its end', async ({ page, service }) => {
  switchOn(service, 'ENABLE_app_crash')
  stored(service, cast.ann).attributes['publishing_administrator'] = false
  await page.goto('/')
  await signIn(page)
  await openLink(page, 'profile')
  await link(page, 'Access token').tap()
  await button(page, 'Expire in 2 minutes').tap()
  await answerAlert(page, 'This will expire the access token on', 'Expire')
  await answerAlert(page, 'Success!')
  await pressBack(page)
  await expect(text(page, 'Administrator tools')).toHaveCount(0)
  await link(page, 'Access token Auth V2').tap()
  // Whatever is asked for next would renew it.
  service.control.disturb({ path: '/oauth/token', hold: true, times: 9 })
  await page.getByRole('button', { name: 'Test 91-day token' }).tap()
  await answerAlert(page, 'Set token age to 91 days?', 'Set')
  await expect(text(page, 'Expected behavior: 90-day message')).toBeVisible()
  await answerAlert(page, 'Token age set to 91 days and updated in memory')
  const token = service.control.requests({ path: '/publishing/v2/people/*', method: 'GET' })[0]?.headers[
    'authorization'
  ]
  expect(await page.content()).not.toContain(token?.slice(-7) ?? '')
})

/** The test tool signs people in at the campus of their profile, which then moves. */
async function signInAtEvanston(page: Page, service: StandIn) {
  const { relationships } = stored(service, cast.ann)
  relationships['campus'] = { type: 'Campus', id: '422' }
  const sessions = service.control.sessions()
  await page.route('**/control/sessions', (route) =>
    route.fulfill({ json: sessions, headers: { 'access-control-allow-origin': '*' } }),
  )
  relationships['campus'] = { type: 'Campus', id: '421' }
  await signIn(page)
}

test('after each sign-in at another campus the profile may follow; a restart doesn’t ask', async ({
  page,
  service,
}) => {
  const question = 'You signed in with Evanston, but your profile is set to Lincoln Park.'
  const campus = () => stored(service, cast.ann).relationships['campus']
  const flag = () => page.evaluate(() => localStorage.getItem('hasCheckedForCampusUpdate'))
  switchOn(service, 'ROLLOUT_automated_campus_updates')
  service.control.disturb({ path: '/accounts/v2/kirkway_settings', method: 'GET', hold: true })
  await page.goto('/')
  await signInAtEvanston(page, service)
  await openLink(page, 'profile')
  await expect(link(page, 'Appearance')).toBeVisible()
  service.control.settle()
  await answerAlert(page, question, 'No thanks')
  await expect.poll(flag).toBe('"true"')

  const settings = page.waitForResponse('**/kirkway_settings')
  await page.goto('/')
  await firstScreen(page)
  await openLink(page, 'me/profile-and-household')
  await settings
  await page.getByText('Ann Smith (You)').waitFor()
  expect(await flag()).toBe('"true"')

  await signInAtEvanston(page, service)
  await answerAlert(page, question, 'Yes, update my profile')
  await answerAlert(page, 'Your profile has been updated to use Evanston.')

  changeSettings(service, { automatic_campus_update_rule: 'always_update' })
  await signInAtEvanston(page, service)
  await expect.poll(campus).toMatchObject({ id: '422' })
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test.describe(() => {
  test.use({ scenario: 'two-churches' })

  test('the campus that somebody chooses in the profile outlasts a visit to another church', async ({
    page,
    service,
  }) => {
    const campus = () => stored(service, cast.ann).relationships['campus']
    const settled = () =>
      expect.poll(() => page.evaluate(() => localStorage['hasCheckedForCampusUpdate'])).toBe('"true"')
    const switchTo = async (name: string) => {
      const church = page.getByRole('button', { name: new RegExp(`${name} Ann Smith`) })
      await openLink(page, 'home')
      await openMe(page)
      await church.tap()
      await choose(page, 'Switch to this account')
      await answerAlert(page, `switch to ${name}?`, 'Yes, switch')
      await expect(church).toHaveCount(0)
      await firstScreen(page)
      await openMe(page)
      await expect(church.getByLabel('In use')).toBeVisible()
    }
    switchOn(service, 'ROLLOUT_automated_campus_updates')
    switchOn(service, 'ROLLOUT_filter_default_campus')
    changeSettings(service, { automatic_campus_update_rule: 'always_update' })
    await page.goto('/')
    await signIn(page)
    await settled()
    await openEditor(page)
    await chooseOption(page, 'Campus', 'Evanston')
    await update(page)
    expect(campus()).toMatchObject({ id: '422' })

    await switchTo('Riverside Church')
    await switchTo('Grace Church')
    await settled()
    expect(campus()).toMatchObject({ id: '422' })
    await openLink(page, 'groups/small-groups')
    await expect(lastButton(page, 'Select campuses')).toHaveText('Evanston')

    // On another phone.
    stored(service, cast.ann).relationships['campus'] = { type: 'Campus', id: '421' }
    await switchTo('Riverside Church')
    await switchTo('Grace Church')
    const record = page.waitForResponse(`**/people/v2/people/${cast.ann}?*`)
    await openLink(page, 'me/profile-and-household')
    await record
    expect(campus()).toMatchObject({ id: '421' })
  })

  test('a deletion that fails changes nothing; one that works, answered or not, ends this church’s login alone', async ({
    app,
    service,
  }) => {
    const sessionKey = `session_${grace}_${cast.ann}`
    const begin = () => openScreen(app, 'DeleteUserAccount', { sessionKey })
    const lastOfPushes = () =>
      service.control.requests({ path: '/push-gateway/*' }).findLast(({ method }) => method !== 'OPTIONS')?.method
    const isRegistered = () => app.evaluate(() => !!localStorage.getItem('@Person:devicePushToken'))
    await expect.poll(isRegistered).toBe(true)
    await openLink(app, 'profile')
    await expectScreen(app, 'Profile')
    service.control.disturb({ path: '/global/v2/destroy_sessions', method: 'POST', status: 500 })
    await begin()
    await answerAlert(app, 'There was an error deleting your account. Please try again.')
    await expectScreen(app, 'Profile')
    await expect.poll(lastOfPushes).toBe('POST')
    await expect.poll(isRegistered).toBe(true)

    service.control.disturb({ path: '/push-gateway/*', method: 'DELETE', status: 500 })
    service.control.disturb({ path: '/global/v2/destroy_sessions', method: 'POST', afterWork: true, cut: true })
    const cookiesCleared = app.waitForRequest('**/logout')
    await begin()
    await expectScreen(app, 'FindChurch')
    await cookiesCleared
    await dismissAlert(app, 'Your account has been deleted.')
    await expect(app.getByRole('alertdialog')).toHaveCount(0)
    expect(service.control.requests({ path: '/global/v2/destroy_sessions', method: 'POST' })).toHaveLength(2)
    const saved = await app.evaluate(() => localStorage.getItem('@savedSessionsv2'))
    expect(saved).toContain(`session_${riverside}_`)
    expect(saved).not.toContain(sessionKey)
  })
})
