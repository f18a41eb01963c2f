// Choosing what may disturb: no switch and no mark ever looks saved when it isn't.
import type { Page } from '@playwright/test'
import { expect, expectScreen, test } from '../journey.ts'
import { button, dismissAlert, openLink, pressBack } from '../steps.ts'

const choices = '/notifications/v2/me/delivery_preferences'
const setChoice = '/notifications/v2/me/set_delivery_preference'

const link = (page: Page, name: string | RegExp) => page.getByRole('link', { name })
const toggle = (page: Page, name: string) => page.getByRole('switch', { name })
const choice = (page: Page, name: string) => page.getByRole('radio', { name })

/**
 * The tap toggles, so `to` must be the opposite of the present state. A switch can show its new
 * state while the save is still unanswered and is disabled for that time, so waiting for it to be
 * enabled makes sure that the save has ended before the test goes on.
 */
async function flip(page: Page, name: string, to: boolean) {
  await toggle(page, name).tap()
  await expect(toggle(page, name)).toBeChecked({ checked: to })
  await expect(toggle(page, name)).toBeEnabled()
}

test.beforeEach(async ({ app }) => {
  await openLink(app, 'notifications')
  await button(app, 'Notification preferences').tap()
})

test('a group’s switches start from what the service has accepted, however late it answers', async ({
  app,
  service,
}) => {
  // The pattern skips leading characters that are not letters or digits, and the array fixes both
  // the number of areas and their order.
  await expect(link(app, /^\W*(Chat conv|Team and|Giving|Groups)/)).toHaveText([/Chat/, /Team/, /Giving/, /Groups/])
  await link(app, 'Groups').tap()
  await link(app, 'Alpha').tap()
  await expect(app.getByRole('switch')).toHaveCount(2)
  // The hold begins after both switches have loaded. From here on no read of the choices is
  // answered, so what the screen shows later can't come from a fresh read.
  service.control.disturb({ path: choices, hold: true, times: 100 })
  await flip(app, 'New resources', false)
  service.control.disturb({ path: setChoice, hold: true, status: 422 })
  await toggle(app, 'New members').tap()
  // Both saves must have reached the service before the screen is left: the first accepted, the
  // second held back and due to be refused with 422.
  await expect.poll(() => service.control.requests({ path: setChoice })).toHaveLength(2)

  await pressBack(app)
  await expect(app.getByRole('switch')).toHaveCount(0)
  await link(app, 'Alpha').tap()
  // With the reads still held, the off state can only come from the accepted save. The other
  // switch stays disabled because its save has no answer yet.
  await expect(toggle(app, 'New resources')).not.toBeChecked()
  await expect(toggle(app, 'New members')).toBeDisabled()
  // This lets the held answers go. The 422 puts “New members” back to on, while “New resources”
  // has already been accepted as off.
  service.control.settle()
  await expect(toggle(app, 'New members')).toBeChecked()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)

  await link(app, 'Events').tap()
  await expect(app.getByText('You hear of coming events and of canceled ones.')).toBeVisible()
  // The sentence follows both switches: both on tells of coming and canceled events, cancellations
  // off leaves the reminders, and both off means no notifications, which the list then shows as
  // “Off”.
  await flip(app, 'Cancellations', false)
  await expect(app.getByText('You are only reminded of coming events.')).toBeVisible()
  await flip(app, 'Events', false)
  await expect(app.getByText('You get no notifications about the events')).toBeVisible()
  await pressBack(app)
  await expect(link(app, /Events\s*Off/)).toBeVisible()
})

test('a group’s preferences that fail are told of once, and leave no blank screen', async ({ app, service }) => {
  await link(app, 'Groups').tap()
  // The two requests behind a group's screen fail in turn. settle() at the end of a round clears
  // the first failure, so the second round fails through the choices alone. A hundred times is
  // meant to outlast any repeated tries.
  for (const path of ['/groups/v2/me/notifiables/*', choices]) {
    service.control.disturb({ path, cut: true, times: 100 })
    await link(app, 'Alpha').tap()
    await dismissAlert(app, 'There was a problem loading your preferences.')
    await expectScreen(app, 'NotificationGroupsList')
    service.control.settle()
  }
  await link(app, 'Alpha').tap()
  // The filters fail after the group has opened, so the way back ends one level deeper than in the
  // loop, at the group's own screen.
  service.control.disturb({ path: '/notifications/v2/me/delivery_preference_filters', cut: true, times: 100 })
  await link(app, 'Events').tap()
  await dismissAlert(app, 'There was a problem loading your preference filters.')
  await expectScreen(app, 'GroupsNotificationPreferencesDetail')
})

test('the screens of schedule and chat offer “Refresh”', async ({ app, service }) => {
  for (const [area, path] of [
    ['Team and schedule', choices],
    ['Chat conversations', '/chat/v2/me/chat_types'],
  ] as const) {
    service.control.disturb({ path, status: 500, times: 100 })
    await link(app, area).tap()
    await expect(button(app, 'Refresh')).toBeVisible()
    // The failure ends before the tap, so “Refresh” has to bring up the content in place, without
    // leaving the screen. Going back afterwards is needed because the next round starts from the
    // list of areas.
    service.control.settle()
    await button(app, 'Refresh').tap()
    await expect(app.getByRole('heading', { name: 'Preferred app' })).toBeVisible()
    await pressBack(app)
  }
})

test('groups that fail lead to the profile, with one alert', async ({ app, service }) => {
  service.control.disturb({ path: '/groups/v2/me/notifiables', status: 500, times: 100 })
  await link(app, 'Groups').tap()
  await dismissAlert(app, 'There was a problem loading your notifiables.')
  await expectScreen(app, 'Profile')
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
})

test('the schedule’s app and its types outlast leaving, and a failed choice goes back', async ({ app, service }) => {
  const types = app.getByRole('heading', { name: 'Notification types' })
  const patches = () => service.control.requests({ path: '/services/v2/me', method: 'PATCH' })
  await link(app, 'Team and schedule').tap()
  await flip(app, 'Reminders', false)
  await choice(app, 'Didivizo').tap()
  await expect(types).toBeHidden()
  // Leaving before the 200 would test a save that is still under way instead of a stored choice.
  await expect.poll(() => patches()[0]?.status).toBe(200)
  await pressBack(app)
  // The old screen must be gone first, or the check after the return could be met by the radio
  // that was tapped before.
  await expect(choice(app, 'Didivizo')).toHaveCount(0)
  await link(app, 'Team and schedule').tap()
  await expect(choice(app, 'Didivizo')).toBeChecked()

  // No settle() follows. The failures are limited to two requests, so that the first tap on
  // Kirkway ends in the alert and the second one can get through.
  service.control.disturb({ path: '/services/v2/me', method: 'PATCH', status: 500, times: 2 })
  await choice(app, 'Kirkway').tap()
  await dismissAlert(app, 'Something went wrong. Please try again.', 'Ok')
  await expect(choice(app, 'Didivizo')).toBeChecked()
  await choice(app, 'Kirkway').tap()
  // The types were hidden while the other app was chosen. They come back as they were left:
  // “Reminders” was switched off at the start, “Team messages” was not touched.
  await expect(toggle(app, 'Reminders')).not.toBeChecked()
  await expect(toggle(app, 'Team messages')).toBeChecked()
})

test('what was chosen on another phone, or saved without an answer, shows at the next look', async ({
  app,
  service,
}) => {
  const { control } = service
  await app.clock.install()
  await link(app, 'Team and schedule').tap()
  // The service stores the change but the answer is lost, both for the first try and for the
  // repeat. The clock jumps a second ahead so that the repeat needn't be waited for.
  control.disturb({ path: setChoice, afterWork: true, cut: true, times: 2 })
  await toggle(app, 'Reminders').tap()
  await expect.poll(() => control.requests({ path: setChoice })).toHaveLength(1)
  await app.clock.fastForward(1000)
  await expect.poll(() => control.requests({ path: setChoice })).toHaveLength(2)
  await expect(toggle(app, 'Reminders')).toBeEnabled()
  await expect(toggle(app, 'Reminders')).not.toBeChecked()

  control.disturb({ path: '/services/v2/me', method: 'GET', status: 500, times: 100 })
  await choice(app, 'Didivizo').tap()
  // A last GET with status 500 proves that the app did read again and failed. Without this wait
  // the check below could pass before the failed read had any chance to undo the choice.
  await expect.poll(() => control.requests({ path: '/services/v2/me', method: 'GET' }).at(-1)?.status).toBe(500)
  await app.clock.fastForward(5000)
  await expect(choice(app, 'Didivizo')).toBeChecked()

  await pressBack(app)
  // Changing the record in the service directly does what another phone would do: this app gets no
  // hint of it and has to read the choice when the screen is opened again.
  control.add({ type: 'AppChoice', id: '1001-schedule', attributes: { app: 'kirkway' } })
  control.settle()
  await app.clock.fastForward(5000)
  await link(app, 'Team and schedule').tap()
  await expect(choice(app, 'Kirkway')).toBeChecked()
})

test('of two quick taps the last one counts, also when the first answer takes longest', async ({ app, service }) => {
  const patches = () => service.control.requests({ path: '/services/v2/me', method: 'PATCH' })
  await link(app, 'Team and schedule').tap()
  // The delay holds up the first PATCH, so the answer for Didivizo may come in after Kirkway has
  // been tapped and shown.
  service.control.disturb({ path: '/services/v2/me', method: 'PATCH', delay: 1500 })
  await choice(app, 'Didivizo').tap()
  await choice(app, 'Kirkway').tap()
  await expect(choice(app, 'Kirkway')).toBeChecked()
  // The check before this one sees the immediate effect of the tap. Once both saves have their
  // 200, the same check shows that the late answer has not brought Didivizo back, and reopening
  // the screen shows what was stored.
  await expect.poll(() => patches().filter(({ status }) => status === 200).length).toBe(2)
  await expect(choice(app, 'Kirkway')).toBeChecked()
  await pressBack(app)
  await link(app, 'Team and schedule').tap()
  await expect(choice(app, 'Kirkway')).toBeChecked()
})

test('a kind of chat gets its app, and the other app is offered until it is installed', async ({ app }) => {
  await link(app, 'Chat conversations').tap()
  await link(app, 'Team preferred app').tap()
  await expect(app.getByRole('radio')).toHaveText([/Kirkway\(this app\)/, /Didivizo\(not installed\)/])
  await link(app, 'Download the Didivizo app').tap()
  await dismissAlert(app, 'Visit app store?', 'Cancel')
  await choice(app, 'Didivizo').tap()
  await pressBack(app)
  await expect(link(app, 'Team preferred app')).toContainText('Didivizo')

  // The app is installed while the list is showing, so opening the screen again must look afresh
  // at what the phone has. The earlier choice of an app that was missing stays valid.
  await app.evaluate(() => globalThis.kirkwayTest?.installApp('ruradaruviz'))
  await link(app, 'Team preferred app').tap()
  await expect(choice(app, 'Didivizo')).toBeChecked()
  await expect(app.getByText(/not installed|Download the/)).toHaveCount(0)
})
