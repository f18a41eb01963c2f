// Leaders plan and change events, on a phone in another zone than their church in Chicago.
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  bodiesTo,
  dismissAlert,
  lastButton,
  openLink,
  pressBack,
  sending,
  shown,
  tab,
  tapTwice,
  topSheet,
  worldOf,
} from '../steps.ts'
import { alpha, chooseFrom, events, expectNoSheet, link, pick, sunday } from './inside_steps.ts'

test.use({ now: sunday, timezoneId: 'America/New_York' })

const lastSent = (service: StandIn, path: string, method: string) =>
  (bodiesTo(service, path, method).at(-1) as { data: { attributes: object } }).data.attributes

test("a new event begins at the group's usual time", async ({ app, service }) => {
  await openLink(app, 'my/groups/7/events')
  await chooseFrom(app, 'Actions', 'New event')
  await expect(lastButton(app, 'Select what time the event starts')).toHaveText('7:00 PM')
  await pressBack(app)
  await expectNoSheet(app)
  await chooseFrom(app, 'Actions', 'New event')
  await expect(shown(app, 'Starts At CST')).toBeVisible()
  await expect(lastButton(app, "Select the event's start date")).toHaveText('January 12, 2027')
  await pick(app, 'Event repeat options', 'Monthly (on selected Tuesdays)')
  await pressBack(app)
  await dismissAlert(app, 'Discard changes?', "Don't leave")
  await app.getByLabel('Event Name').fill('Soup night')
  await expect(lastButton(app, 'Weeks of the month')).toHaveText('Second Tuesday')
  await pick(app, 'Weeks of the month', 'Second & Fourth Tuesday')
  await lastButton(app, 'Select what time the event ends').tap()
  await app.getByLabel('Time', { exact: true }).fill('23:30')
  await lastButton(app, 'Done').tap()
  await lastButton(app, 'Select a date the event should repeat until').tap()
  await topSheet(app).getByLabel('Month', { exact: true }).selectOption({ label: 'February' })
  await lastButton(app, 'Save').tap()
  await expect(lastButton(app, 'Select a date the event should repeat until')).toHaveText('Until February 10, 2027')
  await expect(app.getByRole('button', { name: 'Save' })).toHaveCount(1)
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been created!')
  expect(lastSent(service, `${alpha}/events`, 'POST')).toMatchObject({
    starts_at: '2027-01-12T19:00:00',
    ends_at: '2027-01-12T23:30:00',
    repeating: { frequency_name: 'monthly_on_weekday', last_occurrence_date: '2027-02-10', week_count: ['2', '4'] },
  })
  await expect(shown(app, 'Soup night').first()).toBeVisible()
})

test('an edit changes only what was changed', async ({ app, service }) => {
  const stored = () => service.control.find({ type: 'GroupEvent', id: events.withoutRsvps })
  const place = stored()?.relationships['location']
  service.control.disturb({ path: `${alpha}/locations`, status: 500, times: 10 })
  await openLink(app, 'my/groups/7/events')
  await shown(app, 'Day away').tap()
  await lastButton(app, 'Edit event').tap()
  await expect(lastButton(app, 'Address')).toHaveText('Fellowship Hall')
  await app.getByRole('radio', { name: 'Physical' }).tap()
  await pick(app, 'Send reminders', 'Do not send reminders')
  await app.getByLabel('Event Name').fill('Day out')
  // What was saved shows, although nothing can be read again.
  service.control.disturb({ path: `${alpha}/*`, method: 'GET', cut: true, times: 1000 })
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  await expect(shown(app, 'Day out').first()).toBeVisible()
  await lastButton(app, 'Edit event').tap()
  await expect(lastButton(app, 'Send reminders')).toHaveText('Do not send reminders')
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  await pressBack(app)
  await expectScreen(app, 'GroupDetailMemberEvents')
  await expect(shown(app, 'Day out')).toBeVisible()
  expect(stored()).toMatchObject({
    attributes: { rsvps_enabled: false },
    relationships: { location: place, next_reminder: { data: null } },
  })
})

test('a refused form stays, and a series changes only when asked to', async ({ app, service }) => {
  const path = `${alpha}/events/${events.weekly}`
  const errors = [
    { detail: 'Group is archived.', source: { parameter: 'base' } },
    { detail: 'is invalid', source: { parameter: 'starts_at' } },
  ]
  service.control.disturb({ path, method: 'PATCH', status: 422, body: { errors }, hold: true })
  await openLink(app, `my/groups/7/events/${events.weekly}`)
  await lastButton(app, 'Edit event').tap()
  await app.getByLabel('Event Name').fill('Alpha night')
  await lastButton(app, 'Save').tap()
  await expect.poll(() => bodiesTo(service, path, 'PATCH')).toHaveLength(1)
  await expect(sending(app)).toBeVisible()
  await pressBack(app)
  service.control.settle()
  await dismissAlert(app, 'Group is archived.Starts_at is invalid')
  await expect(app.getByLabel('Event Name')).toHaveValue('Alpha night')
  expect(lastSent(service, path, 'PATCH')).not.toHaveProperty('repeating')
  await pick(app, 'Edit occurence options', 'All future occurrences')
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  expect(lastSent(service, path, 'PATCH')).toMatchObject({
    name: 'Alpha night',
    repeating: { frequency_name: 'weekly' },
  })
})

test('what one leader changes stays, whatever another one saves from an older page', async ({ app, service }) => {
  const supper = { type: 'GroupEvent', id: events.supper }
  const startsAt = () => service.control.find(supper)?.attributes.starts_at
  const moveTo = (hour: number) => {
    const times = { starts_at: `2027-01-12T${hour}:00:00.000Z`, ends_at: `2027-01-12T${hour + 2}:00:00.000Z` }
    service.control.change({ ...supper, attributes: times })
  }
  await openLink(app, `my/groups/7/events/${events.supper}`)
  await lastButton(app, 'Edit event').waitFor()
  moveTo(18)
  await lastButton(app, 'Edit event').tap()
  await expect(lastButton(app, 'Select what time the event starts')).toHaveText('12:00 PM')
  await app.getByLabel('Event Name').fill('Supper and soup')
  moveTo(17)
  // The event is sent again by itself, as the answer is lost.
  service.control.disturb({ path: `${alpha}/events/${events.supper}`, method: 'PATCH', afterWork: true, cut: true })
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  await expect(shown(app, 'Supper and soup').first()).toBeVisible()
  expect(startsAt()).toBe('2027-01-12T17:00:00.000Z')
})

test('a description from the web is edited as plain text, and stays as it is until then', async ({ app, service }) => {
  const supper = { type: 'GroupEvent', id: events.supper }
  const description = '<p>Bring <b>a friend</b>, and <a href="https://grace.example/soup">sign up</a>.</p><p>Ann</p>'
  service.control.change({ ...supper, attributes: { description } })
  const stored = () => service.control.find(supper)?.attributes
  const field = app.getByLabel('Description')
  await openLink(app, `my/groups/7/events/${events.supper}`)
  await lastButton(app, 'Edit event').tap()
  await expect(field).toHaveValue('Bring a friend, and sign up (https://grace.example/soup).\n\nAnn')
  await lastButton(app, 'Select what time the event starts').tap()
  await app.getByLabel('Time', { exact: true }).fill('17:30')
  await lastButton(app, 'Done').tap()
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  expect(stored()).toMatchObject({ starts_at: '2027-01-12T23:30:00.000Z', description })

  await expectNoSheet(app)
  await lastButton(app, 'Edit event').tap()
  await field.fill(`${await field.inputValue()} & Gus <3\n<b> is for bread`)
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  await expectNoSheet(app)
  await expect(shown(app, /^Bring a friend/).locator('..')).toHaveText(
    'Bring a friend, and sign up (https://grace.example/soup).\n\nAnn & Gus <3\n<b> is for bread',
    { useInnerText: true },
  )
  await expect(link(app, 'https://grace.example/soup')).toBeVisible()
})

test('a series ends where its leader ends it, and a new event is planned once', async ({ app, service }) => {
  const evenings = () =>
    worldOf(service)
      .store.all('GroupEvent')
      .filter(({ attributes }) => attributes['name'] === 'Alpha evening' && String(attributes['starts_at']) > sunday)
  const editLater = async () => {
    await openLink(app, `my/groups/7/events/${events.weekly}`)
    await lastButton(app, 'Edit event').tap()
  }
  await editLater()
  await lastButton(app, 'Select a date the event should repeat until').tap()
  await topSheet(app).getByLabel('Month', { exact: true }).selectOption({ label: 'March' })
  await lastButton(app, 'Save').tap()
  await expect(lastButton(app, 'Edit occurence options')).toHaveText('All future occurrences')
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  await expect.poll(() => evenings().length).toBeGreaterThan(5)
  await editLater()
  await pick(app, 'Event repeat options', 'Never')
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been edited!')
  expect(evenings()).toHaveLength(1)

  await openLink(app, 'my/groups/7/events')
  await chooseFrom(app, 'Actions', 'New event')
  await app.getByLabel('Event Name').fill('Soup night')
  service.control.disturb({ path: `${alpha}/events`, method: 'POST', afterWork: true, cut: true })
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, 'Your event has been created!')
  expect(bodiesTo(service, `${alpha}/events`)).toHaveLength(1)
})

test('the form of a past event becomes that of a new one', async ({ app, service }) => {
  await tab(app, 'Groups').tap()
  await app.getByTestId('Group card').filter({ hasText: 'Alpha' }).tap()
  await tab(app, 'Events').tap()
  // Neither read waits for the other.
  const otherReads = () => service.control.requests({ path: '/groups/v2/groups/7/cross_app_events' }).length
  const before = otherReads()
  service.control.disturb({ path: '/groups/v2/groups/7/events', hold: true })
  await chooseFrom(app, 'Actions', 'View past events')
  await expect.poll(otherReads).toBeGreaterThan(before)
  service.control.settle()
  await shown(app, 'Alpha evening').first().tap()
  await lastButton(app, 'Edit event').tap()
  await expect(lastButton(app, 'Select what time the event starts')).toBeDisabled()
  await tapTwice(link(app, 'Create a new event'))
  await expect(topSheet(app)).toContainText('New Event')
  await lastButton(app, 'Cancel').tap()
  await expectScreen(app, 'GroupDetailMemberEvents')
  await pressBack(app)
  await expectScreen(app, 'Groups')
})
