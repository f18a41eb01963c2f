// Answers, notes and the cancellation of an event.
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alpha,
  bodiesTo,
  box,
  button,
  chooseFrom,
  dismissAlert,
  events,
  expectNoSheet,
  leaveAndReturn,
  open,
  pressBack,
  recover,
  scrollTo,
  sheet,
  shown,
  sunday,
  withAttributes,
} from './inside_steps.ts'

test.use({ now: sunday })

test('a member answers on the page and by the link of a mail', async ({ app, service }) => {
  await open(app, 'my/groups/7/events')
  await shown(app, 'Welcome supper').tap()
  service.control.disturb({ path: `${alpha}/events/${events.supper}/rsvp`, status: 500 })
  await chooseFrom(app, 'Respond', 'I am going')
  await dismissAlert(app, 'Oops!')
  await chooseFrom(app, 'Respond', 'I am going')
  await expect(button(app, 'Update')).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'GroupDetailMemberEvents')
  await expect(shown(app, 'You are going')).toBeVisible()

  const follow = (event: string) =>
    open(app, `groups/encrypted_rsvps/${service.control.rsvpToken({ event, person: cast.ann, response: 'no' })}`)
  await follow(events.supper)
  await expectScreen(app, 'MyGroupEventDetail')
  await expect(shown(app, 'You are not going')).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
  await follow(events.withoutRsvps)
  await dismissAlert(app, 'This event does not ask for RSVPs any more.')
  await expectScreen(app, 'Groups')
})

test('a changed answer stays with its person, however the rows are recycled', async ({ app }) => {
  await open(app, `my/groups/7/events/${events.supper}`)
  const third = app.getByRole('group').nth(2)
  const name = (await third.getAttribute('aria-label')) ?? ''
  await third.getByRole('button', { name: 'Edit' }).tap()
  await button(app, 'Maybe').tap()
  await expect(third).toContainText('Maybe')
  await expectNoSheet(app)
  await scrollTo(app, app.getByRole('group', { name: /^Yara|^Wes/ }).first())
  await button(app, 'Ruth’s note').tap()
  await expect(sheet(app)).toContainText('no gluten')
  await button(app, 'Done').tap()
  await scrollTo(app, app.getByRole('group', { name }).filter({ hasText: 'Maybe' }), -900)
  await expect(shown(app, 'Maybe')).toHaveCount(1)
})

test('a cancellation outlives a bad network, and is taken back', async ({ app, service }) => {
  await open(app, 'my/groups/7')
  await shown(app, 'Open house').tap()
  await button(app, 'Cancel event').tap()
  await box(app, 'Notify members').tap()
  await app.getByPlaceholder('Message').fill('Too much sn')
  service.control.disturb({ path: '/groups/*', cut: true, times: 1000 })
  await leaveAndReturn(app)
  await button(app, 'Cancel and send').tap()
  await dismissAlert(app, 'Oops!')
  await expect(app.getByPlaceholder('Message')).toHaveValue('Too much sn')
  service.control.settle()
  await button(app, 'Cancel and send').tap()
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await shown(app, 'Canceled').tap()
  expect(bodiesTo(service, `${alpha}/events/${events.running}/cancel`).at(-1)).toEqual(
    withAttributes({ message: 'Too much sn' }),
  )
  await chooseFrom(app, 'Restore event', 'Yes, restore')
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await expect(shown(app, 'Canceled')).toHaveCount(0)
})

test('a note is added, asks before it closes, and follows the attendance sheet', async ({ app }) => {
  const text = app.getByPlaceholder('Message')
  await open(app, `my/groups/7/events/${events.running}`)
  await button(app, 'Add note').tap()
  await text.fill('Chairs')
  await button(app, 'Save').tap()
  await expectNoSheet(app)
  await button(app, 'My note').tap()
  await text.fill('Tables')
  await chooseFrom(app, 'Discard', 'Cancel')
  await expect(text).toHaveValue('Tables')
  await chooseFrom(app, 'Discard', 'Discard changes')

  await chooseFrom(app, 'Take attendance', 'Notes')
  await expect(text).toHaveValue('Chairs')
  await text.fill('Cups')
  await button(app, 'Save').tap()
  await expect(text).toHaveCount(0)
  await button(app, 'Cancel').tap()
  await button(app, 'My note').tap()
  await expect(text).toHaveValue('Cups')
  await chooseFrom(app, 'Discard', 'Delete note')
  await expect(button(app, 'Add note')).toBeVisible()
})

test('an event that did not come is tried again, and one that is refused is left', async ({ app, service }) => {
  service.control.disturb({ path: `${alpha}/events/${events.running}/`, cut: true, times: 1000 })
  await open(app, `my/groups/7/events/${events.running}?event=x&take_attendance=true`)
  await recover(app, service, 'Refresh', button(app, 'Submit'))
  await button(app, 'Cancel').tap()
  await open(app, 'my/groups/7/events/99')
  await dismissAlert(app, 'We could not load this event.')
  await expectScreen(app, 'Groups')
})
