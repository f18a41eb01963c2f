// Answers, notes and the cancellation of an event.
import { firstScreen } from '../../scripts/sign_in.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  bodiesTo,
  button,
  dismissAlert,
  lastButton,
  leaveAndReturn,
  openLink,
  pressBack,
  shown,
  stopClock,
  topSheet,
} from '../steps.ts'
import {
  alpha,
  box,
  chooseFrom,
  events,
  expectNoAlert,
  expectNoSheet,
  recover,
  scrollTo,
  sunday,
  withAttributes,
} from './inside_steps.ts'

test.use({ now: sunday })

test('an event that a link opens is read beside its group', async ({ app, service }) => {
  const path = `${alpha}/events/${events.supper}/`
  service.control.disturb({ path: alpha, hold: true, times: 9 })
  await openLink(app, `my/groups/7/events/${events.supper}`)
  await expect.poll(() => service.control.requests({ path }).length).toBeGreaterThan(0)
  service.control.settle()
  await expect(lastButton(app, 'Respond')).toBeVisible()
})

test('a member answers on the page and by the link of a mail', async ({ app, service }) => {
  const path = `${alpha}/events/${events.supper}/rsvp`
  await openLink(app, 'my/groups/7/events')
  await shown(app, 'Welcome supper').tap()
  service.control.disturb({ path, status: 422 })
  await chooseFrom(app, 'Respond', 'I am going')
  await dismissAlert(app, 'Oops!')
  // The group has the answer, and only the service's word for it is lost.
  service.control.disturb({ path, afterWork: true, cut: true })
  await chooseFrom(app, 'Respond', 'I am going')
  await expect.poll(() => bodiesTo(service, path)).toHaveLength(2)
  await expect(lastButton(app, 'Update')).toBeVisible()
  await expectNoAlert(app)
  // The last choice counts, also when the one before it takes long.
  service.control.disturb({ path, hold: true })
  await chooseFrom(app, 'Update', 'I am not going')
  await expect.poll(() => bodiesTo(service, path)).toHaveLength(3)
  await chooseFrom(app, 'Update', 'I am going')
  await expectNoSheet(app)
  expect(bodiesTo(service, path)).toHaveLength(3)
  service.control.settle()
  await expect.poll(() => bodiesTo(service, path)).toHaveLength(4)
  await pressBack(app)
  await expectScreen(app, 'GroupDetailMemberEvents')
  await expect(shown(app, 'You are going')).toBeVisible()

  const follow = (event: string, person = cast.ann) =>
    openLink(app, `groups/encrypted_rsvps/${service.control.rsvpToken({ event, person, response: 'no' })}`)
  await follow(events.supper)
  await expectScreen(app, 'MyGroupEventDetail')
  await expect(shown(app, 'You are not going')).toBeVisible()
  await pressBack(app)
  await expectScreen(app, 'ChurchHome')
  await follow(events.supper, cast.ben)
  await dismissAlert(app, 'Answer saved for Ben Smith')
  await expectScreen(app, 'MyGroupEventDetail')
  await pressBack(app)
  await follow(events.withoutRsvps)
  await dismissAlert(app, 'This event does not ask for RSVPs any more.')
  await expectScreen(app, 'Groups')
})

test('what is answered last arrives last, also by the links of a mail', async ({ app, service }) => {
  const [onPage, byLink] = [`${alpha}/events/${events.supper}/rsvp`, '/groups/v2/update_encrypted_rsvp']
  const follow = (response: string) => {
    const token = service.control.rsvpToken({ event: events.supper, person: cast.ann, response })
    return openLink(app, `groups/encrypted_rsvps/${token}`)
  }
  await openLink(app, `my/groups/7/events/${events.supper}`)
  service.control.disturb({ path: onPage, hold: true })
  await chooseFrom(app, 'Respond', 'I am going')
  await expect.poll(() => bodiesTo(service, onPage)).toHaveLength(1)
  await follow('no')
  service.control.settle()
  await expect(shown(app, 'You are not going')).toBeVisible()

  const expectNoAfter = async (count: number) => {
    const requests = () => [onPage, byLink].flatMap((path) => service.control.requests({ path }))
    await expect.poll(() => requests().filter(({ status }) => status === 200).length).toBe(count)
    const answers = service.store.owned('GroupRsvp', 'event', { type: 'GroupEvent', id: events.supper })
    const own = answers.find(({ relationships }) => [relationships['person']].flat()[0]?.id === cast.ann)
    expect(own?.attributes['response']).toBe('no')
  }
  service.control.disturb({ path: byLink, hold: true })
  await follow('yes')
  await expect.poll(() => bodiesTo(service, byLink)).toHaveLength(2)
  await follow('no')
  service.control.settle()
  await expectNoAfter(4)

  service.control.disturb({ path: byLink, hold: true })
  await follow('yes')
  await expect.poll(() => bodiesTo(service, byLink)).toHaveLength(4)
  await openLink(app, `my/groups/7/events/${events.supper}`)
  await chooseFrom(app, 'Update', 'I am not going')
  await expectNoSheet(app)
  service.control.settle()
  await expectNoAfter(6)
})

test('the page of a link goes on, although it was covered when the answer came', async ({ app, service }) => {
  const path = '/groups/v2/update_encrypted_rsvp'
  const token = service.control.rsvpToken({ event: events.supper, person: cast.ann, response: 'no' })
  service.control.disturb({ path, hold: true })
  await openLink(app, `groups/encrypted_rsvps/${token}`)
  await expect.poll(() => bodiesTo(service, path)).toHaveLength(1)
  await app.evaluate(() => globalThis.kirkwayTest?.openScreen('GroupAttendanceListView', { group_id: '7' }))
  await expectScreen(app, 'GroupAttendanceListView')
  const answered = app.waitForResponse(`**${path}`)
  service.control.settle()
  await (await answered).finished()
  await expect(lastButton(app, 'Time span')).toBeVisible()
  await pressBack(app)
  await expect(shown(app, 'You are not going')).toBeVisible()
})

test('a changed answer stays with its person, however the rows are recycled', async ({ app, service }) => {
  await openLink(app, `my/groups/7/events/${events.supper}`)
  const third = app.getByRole('group').nth(2)
  const name = (await third.getAttribute('aria-label')) ?? ''
  // The answer is sent again by itself, and the service's word for it is lost both times.
  service.control.disturb({ path: '/groups/v2/*', method: 'PATCH', afterWork: true, cut: true, times: 2 })
  await expect(button(third, 'Edit')).toHaveAccessibleDescription(name)
  await button(third, 'Edit').tap()
  await expect(app.getByRole('dialog', { name })).toBeVisible()
  await lastButton(app, 'Maybe').tap()
  await dismissAlert(app, 'Something went wrong. Please try again.')
  await expect(third).toContainText('Maybe')
  await expectNoSheet(app)
  await scrollTo(app, app.getByRole('group', { name: /^Yara|^Wes/ }).first())
  await lastButton(app, 'Ruth’s note').tap()
  await expect(topSheet(app)).toContainText('no gluten')
  await lastButton(app, 'Done').tap()
  await scrollTo(app, app.getByRole('group', { name }).filter({ hasText: 'Maybe' }), -900)
  await expect(shown(app, 'Maybe')).toHaveCount(1)
})

test('a cancellation outlives a bad network, and is taken back', async ({ app, service }) => {
  await openLink(app, 'my/groups/7')
  await shown(app, 'Open house').tap()
  await lastButton(app, 'Cancel event').tap()
  await box(app, 'Notify members').tap()
  await app.getByPlaceholder('Message').fill('Too much sn')
  service.control.disturb({ path: '/groups/*', cut: true, times: 1000 })
  await leaveAndReturn(app)
  await lastButton(app, 'Cancel and send').tap()
  await dismissAlert(app, 'Oops!')
  await expect(app.getByPlaceholder('Message')).toHaveValue('Too much sn')
  service.control.settle()
  // The members have the message, and only the answer is lost.
  const cancellation = `${alpha}/events/${events.running}/cancel`
  service.control.disturb({ path: cancellation, afterWork: true, cut: true })
  const before = bodiesTo(service, cancellation).length
  await lastButton(app, 'Cancel and send').tap()
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await expectNoAlert(app)
  expect(bodiesTo(service, cancellation)).toHaveLength(before + 1)
  await shown(app, 'Canceled').tap()
  expect(bodiesTo(service, cancellation).at(-1)).toEqual(withAttributes({ message: 'Too much sn' }))
  service.control.disturb({ path: `${alpha}/events/${events.running}/uncancel`, hold: true })
  await chooseFrom(app, 'Restore event', 'Yes, restore')
  await expect(lastButton(app, 'Restore event')).toBeDisabled()
  service.control.settle()
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await expectNoAlert(app)
  await expect(shown(app, 'Canceled')).toHaveCount(0)
})

test('members hear why an event is canceled, also if that was written after a try without an answer', async ({
  app,
  service,
}) => {
  const cancellation = `${alpha}/events/${events.running}/cancel`
  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'Cancel event').tap()
  service.control.disturb({ path: cancellation, afterWork: true, hold: true })
  await lastButton(app, 'Cancel event').tap()
  await expect.poll(() => bodiesTo(service, cancellation)).toHaveLength(1)
  await app.clock.fastForward(10_500)
  await lastButton(app, 'Cancel').tap()
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  await box(app, 'Notify members').tap()
  await app.getByPlaceholder('Message').fill('Too much snow')
  await lastButton(app, 'Cancel and send').tap()
  await expectNoSheet(app)
  expect(bodiesTo(service, cancellation)).toEqual([{}, { message: 'Too much snow' }].map(withAttributes))
})

test('a note is added once, asks before it closes, and follows the attendance sheet', async ({ app, service }) => {
  const text = app.getByPlaceholder('Message')
  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'Add note').tap()
  await text.fill('Chairs')
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  await pressBack(app)
  await dismissAlert(app, 'Discard changes?', "Don't leave")
  await lastButton(app, 'Add note').tap()
  await expect(text).toHaveValue('Chairs')
  // The note is there, and only the answer is lost.
  service.control.disturb({
    path: `${alpha}/events/${events.running}/notes`,
    method: 'POST',
    afterWork: true,
    cut: true,
  })
  await lastButton(app, 'Save').tap()
  await expectNoSheet(app)
  await expectNoAlert(app)
  await expect(lastButton(app, 'My note')).toBeVisible()
  await expect(app.getByRole('button', { name: 'My note' })).toHaveCount(1)
  await lastButton(app, 'My note').tap()
  await text.fill('Tables')
  await chooseFrom(app, 'Discard', 'Cancel')
  await expect(text).toHaveValue('Tables')
  await chooseFrom(app, 'Discard', 'Discard changes')

  await chooseFrom(app, 'Take attendance', 'Notes')
  await expect(text).toHaveValue('Chairs')
  await text.fill('Cups')
  await lastButton(app, 'Save').tap()
  await expect(text).toHaveCount(0)
  await lastButton(app, 'Cancel').tap()
  await lastButton(app, 'My note').tap()
  await expect(text).toHaveValue('Cups')
  await chooseFrom(app, 'Discard', 'Delete note')
  await expect(lastButton(app, 'Add note')).toBeVisible()
})

test('a sheet whose save gets no answer lets people go, with all that they wrote', async ({ app, service }) => {
  const text = app.getByPlaceholder('Message')
  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'Add note').tap()
  await text.fill('Chairs')
  service.control.disturb({ path: `${alpha}/events/${events.running}/notes`, method: 'POST', hold: true })
  await stopClock(app)
  await lastButton(app, 'Save').tap()
  await expect(lastButton(app, 'Saving...')).toBeDisabled()
  await app.clock.runFor(9000)
  await expect(app.getByRole('button', { name: 'Cancel', exact: true })).toHaveCount(0)
  await app.clock.runFor(1500)
  await app.clock.resume()
  await lastButton(app, 'Cancel').tap()
  await dismissAlert(app, 'We couldn’t find out whether this has worked.')
  await expect(text).toHaveValue('Chairs')
  service.control.settle()
  await text.fill('Tables')
  await lastButton(app, 'Save').tap()
  await expect(text).toHaveCount(0)
  await expect(app.getByRole('button', { name: 'My note' })).toHaveCount(1)
})

test('notes that an outage has kept back are asked for again', async ({ app, service }) => {
  for (const read of ['notes', 'my_note']) {
    service.control.disturb({ path: `${alpha}/events/${events.running}/${read}`, status: 500, times: 100 })
    await openLink(app, `my/groups/7/events/${events.running}`)
    await expect(shown(app, 'There was a problem loading the notes. Please refresh to try again.')).toBeVisible()
    service.control.settle()
    await lastButton(app, 'Refresh').tap()
    await expect(lastButton(app, 'Add note')).toBeVisible()
    await pressBack(app)
  }
})

test('a note that could not be read is continued, and no second one is added', async ({ app, service }) => {
  const text = app.getByPlaceholder('Message')
  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'Add note').tap()
  await text.fill('Chairs')
  await lastButton(app, 'Save').tap()
  await expectNoSheet(app)

  await app.reload()
  await firstScreen(app)
  service.control.disturb({ path: `${alpha}/events/${events.running}/my_note`, method: 'GET', cut: true, times: 1000 })
  await openLink(app, 'my/groups/7/events')
  await app.getByRole('button', { name: 'Take attendance' }).first().tap()
  await lastButton(app, 'Notes').tap()
  await text.fill('Tables')
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'There was an error saving your note.')
  service.control.settle()
  await lastButton(app, 'Save').tap()
  await expect(text).toHaveCount(0)
  await lastButton(app, 'Notes').tap()
  await expect(text).toHaveValue('Chairs\nTables')
})

test('an event that did not come is tried again, and one that is refused is left', async ({ app, service }) => {
  service.control.disturb({ path: `${alpha}/events/${events.running}/`, status: 500, times: 1000 })
  await openLink(app, `my/groups/7/events/${events.running}?event=x&take_attendance=true`)
  await recover(app, service, 'Try Again', lastButton(app, 'Submit'))
  await lastButton(app, 'Cancel').tap()
  // A member of another group has shared this one.
  await openLink(app, 'my/groups/11/events/1101')
  await expect(shown(app, 'We make the noodles ourselves. Bring an apron.')).toBeVisible()
  await expectNoAlert(app)
  for (const thing of ['event', 'resource']) {
    await openLink(app, `my/groups/7/${thing}s/99`)
    await dismissAlert(app, `We could not load this ${thing}.`)
    await expectScreen(app, 'Groups')
  }
})
