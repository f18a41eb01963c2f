// From the event to the household's QR code.
import {
  checkInEventIds,
  checkInTimeIds,
  foyer,
  optionIds,
  roomIds,
} from '../../stand-in/src/areas/check-ins/samples.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  button,
  heading,
  lookAtChat,
  pressBack,
  sending,
  shown,
  stopClock,
  worldOf,
} from '../steps.ts'
import {
  chooseOption,
  chooseRoom,
  done,
  editTimes,
  enterSundayKids,
  eventGroups,
  lastSent,
  openEvents,
  openSundayKids,
  person,
  qrCode,
  root,
  tick,
  time,
  wentWrong,
} from './check_in_steps.ts'

// The sample times close at midnight.
test.use({ scenario: 'foyer', now: '2027-03-07T08:00:00-06:00' })

const recommendations = `${root}/build_recommended_check_in_times`

test('the next name stays under the finger while the room of the one before is asked for', async ({ app, service }) => {
  const top = async () => (await person(app, 'Dan').boundingBox())?.y
  await openSundayKids(app)
  const before = await top()
  service.control.disturb({ path: recommendations, hold: true })
  await person(app, 'Cleo').tap()
  await expect.poll(top).not.toBe(before)
  const meanwhile = await top()
  service.control.settle()
  await expect(person(app, 'Cleo')).toContainText('Elementary')
  expect(await top()).toBe(meanwhile)
})

test('a parent chooses times, rooms and options, and gets the QR code', async ({ app, service }) => {
  await openEvents(app)
  await expect(heading(app, 'Get ready to check in')).toBeVisible()
  await button(app, 'Sunday Kids').tap()
  await expect(heading(app, 'Sunday Kids')).toBeVisible()
  await button(app, 'Continue').tap()
  await expect(heading(app, 'Smith Household')).toBeVisible()
  await pressBack(app)
  await expect(shown(app, 'Welcome!')).toBeVisible()
  await button(app, 'Continue').tap()
  await expect(button(app, 'Next')).toBeDisabled()

  await tick(app, 'Cleo', '9:00amElementary')
  await editTimes(app, 'Cleo Smith')
  await time(app, '11:00am').getByRole('checkbox').tap()
  await chooseRoom(app, '11:00am', 'Art Room')
  // Phones don't tell of the group around it.
  await expect(button(time(app, '11:00am'), 'Location')).toHaveAccessibleDescription(/^Art Room, .*11:00am$/)
  await done(app, 'Times and locations')
  const isFull = 'Art Room is full. Please change location or deselect to proceed.'
  await expect(app.getByRole('status')).toContainText(isFull)
  await expect(person(app, 'Cleo')).toContainText(isFull)
  await expect(button(app, 'Next')).toBeDisabled()
  await editTimes(app, 'Cleo Smith')
  await time(app, '11:00am').getByRole('checkbox').tap()
  await done(app, 'Times and locations')

  await tick(app, 'Ben', 'Main Hall')
  await editTimes(app, 'Ben Smith')
  await chooseOption(app, '9:00am', 'Hearing loop')
  await time(app, '11:00am').getByRole('checkbox').tap()
  await chooseOption(app, '11:00am', 'Wheelchair space')
  await chooseRoom(app, '11:00am', 'Café')
  await done(app, 'Times and locations')
  await app.getByRole('button', { name: 'Checked in by' }).tap()
  await expect(person(app, 'Ben').last()).toContainText('Main Hall')
  await done(app, 'Checked in by')

  await button(app, 'Next').tap()
  await expect(heading(app, 'Your precheck is complete!')).toBeVisible()
  await expect(qrCode(app)).toHaveAttribute('data-testid', 'KWA-PRE-CHK:123')
  const { nine, eleven } = checkInTimeIds
  const sent = lastSent(service, 'POST', eventGroups)
  const ben = { person_id: cast.ben, kind: 'Regular' }
  expect(sent['checked_in_by_account_center_id']).toBe(cast.ann)
  expect(sent['pre_checks_attributes']).toHaveLength(3)
  expect(sent['pre_checks_attributes']).toEqual(
    expect.arrayContaining([
      { ...ben, event_time_id: nine, location_id: roomIds.mainHall, option_ids: [optionIds.hearingLoop] },
      { ...ben, event_time_id: eleven, location_id: roomIds.cafe },
      { person_id: cast.cleo, kind: 'Regular', event_time_id: nine, location_id: roomIds.elementary },
    ]),
  )
})

test('the choices outlive a bad network', async ({ app, service: { control } }) => {
  await openSundayKids(app)
  await tick(app, 'Cleo', 'Elementary')
  control.disturb({ path: recommendations, hold: true })
  await person(app, 'Gus').tap()
  await expect(button(app, 'Next')).toBeDisabled()
  control.settle()
  await expect(person(app, 'Gus')).toContainText('Preschool')
  control.disturb({ path: recommendations, cut: true, times: 10 })
  await person(app, 'Hope').tap()
  await answerAlert(app, wentWrong)
  await expect(person(app, 'Hope')).not.toBeChecked()
  control.settle()

  control.disturb({ path: `${root}/people/${foyer.hope}/alerts`, status: 500, times: 10 })
  await person(app, 'Hope').tap()
  await expect(button(app, 'Try Again')).toBeVisible()
  control.settle()
  await button(app, 'Try Again').tap()
  await expect(person(app, 'Hope')).toContainText('Please put a name on the bottle.')

  control.disturb({ path: `${root}/people/${foyer.hope}/allowed_locations`, status: 500, times: 10 })
  await editTimes(app, 'Hope Smith')
  await expect(app.getByText('There was a problem loading the locations.')).toBeVisible()
  control.settle()
  await button(app, 'Refresh').tap()
  await expect(time(app, '9:00am').getByRole('checkbox')).toBeChecked()
  await done(app, 'Times and locations')

  control.disturb({ path: eventGroups, method: 'POST', cut: true, times: 10 })
  await button(app, 'Next').tap()
  await answerAlert(app, wentWrong)
  control.settle()
  const body = { errors: [{ detail: 'must be present', source: { parameter: 'pre_checks.location' } }] }
  control.disturb({ path: eventGroups, method: 'POST', status: 422, body })
  await button(app, 'Next').tap()
  await answerAlert(app, 'Please reselect your location to proceed.')
  await expect(app.getByRole('checkbox', { checked: true })).toHaveCount(3)

  // Nobody changes what is on its way, and an answer that is lost is looked up.
  control.disturb({ path: eventGroups, method: 'POST', hold: true, afterWork: true, cut: true, times: 10 })
  await button(app, 'Next').tap()
  await expect(sending(app)).toBeVisible()
  await person(app, 'Gus').tap({ force: true })
  control.settle()
  await expect(qrCode(app)).toBeVisible()
  await expect(shown(app, 'Gus Smith')).toBeVisible()
  await expect(app.getByText('already been pre-checked')).toHaveCount(0)
})

test('what a family has checked in is asked for as soon as the family is known', async ({
  app,
  service: { control },
}) => {
  control.disturb({ path: `${root}/events/61`, hold: true })
  await openSundayKids(app)
  await expect.poll(() => control.requests({ path: `${root}/events/61/check_in_groups` })).toHaveLength(1)
  control.settle()
  await expect(person(app, 'Cleo')).toBeVisible()
})

test('a room counts once the service has said whether it is full', async ({ app, service: { control } }) => {
  await openSundayKids(app)
  await tick(app, 'Cleo', 'Elementary')
  await editTimes(app, 'Cleo Smith')
  control.disturb({ path: `${root}/people/${cast.cleo}/alerts`, hold: true, times: 10 })
  await chooseRoom(app, '9:00am', 'Art Room')
  await done(app, 'Times and locations')
  await expect(button(app, 'Next')).toBeDisabled()
  control.settle()
  await expect(person(app, 'Cleo')).toContainText('Art Room is full')
  await expect(button(app, 'Next')).toBeDisabled()
})

test('a room that was opened a moment ago is the one that is sent', async ({ app, service }) => {
  const { control } = service
  await openSundayKids(app)
  await tick(app, 'Gus', 'Preschool')
  await person(app, 'Gus').tap()
  const preschool = { type: 'CheckInLocation', id: roomIds.preschool }
  const { attributes, relationships } = worldOf(service).store.get(preschool.type, preschool.id)
  const opened = control.add({
    type: preschool.type,
    attributes: { ...attributes, name: 'Preschool B' },
    relationships,
  })
  for (const id of [roomIds.preschool, roomIds.artRoom])
    control.change({ ...preschool, id, attributes: { age_min: 5 } })
  await tick(app, 'Gus', 'Preschool B')
  // Who goes back meanwhile finds it made.
  control.disturb({ path: eventGroups, method: 'POST', hold: true })
  await button(app, 'Next').tap()
  await expect(sending(app)).toBeVisible()
  await pressBack(app)
  await button(app, 'Continue').tap()
  await expect(app.getByRole('progressbar', { name: 'Loading', exact: true })).toBeVisible()
  control.settle()
  await expect(shown(app, 'Preschool B')).toBeVisible()
  expect(lastSent(service, 'POST', eventGroups)['pre_checks_attributes']).toMatchObject([{ location_id: opened.id }])
})

test('an event that the church has taken away leads back to the others', async ({ app, service: { control } }) => {
  await openEvents(app)
  await expect(button(app, 'Sunday Kids')).toBeVisible()
  control.remove({ type: 'CheckInEvent', id: checkInEventIds.sundayKids })
  await enterSundayKids(app)
  await answerAlert(app, 'Sunday Kids cannot be found. Please try again.')
  await expectScreen(app, 'Checkins')
  await expect(button(app, 'Sunday Kids')).toHaveCount(0)
  await expect(button(app, 'Youth Night')).toBeVisible()
})

test.describe('a child', () => {
  test.use({ scenario: 'foyer-child' })

  test('sees only the own row, and is checked in by nobody', async ({ app, service }) => {
    await openSundayKids(app)
    await tick(app, 'Ivy', 'Main Hall')
    await expect(app.getByRole('checkbox')).toHaveCount(1)
    await expect(app.getByRole('button', { name: 'Checked in by' })).toContainText('None')
    await button(app, 'Next').tap()
    await expect(qrCode(app)).toBeVisible()
    expect(lastSent(service, 'POST', eventGroups)).not.toHaveProperty('checked_in_by_account_center_id')
  })
})

test('who reads a message while the choices are sent finds the QR code', async ({ app, service }) => {
  await openSundayKids(app)
  await tick(app, 'Gus', 'Preschool')
  service.control.disturb({ path: eventGroups, method: 'POST', hold: true })
  await button(app, 'Next').tap()
  await expect(sending(app)).toBeVisible()
  await lookAtChat(app, service, eventGroups)
  await expect(qrCode(app)).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
})

test('an answer that comes before any timer leads on to the code, and asks nothing', async ({ app }) => {
  await openSundayKids(app)
  await tick(app, 'Cleo', 'Elementary')
  await expect(button(app, 'Next')).toBeEnabled()
  await stopClock(app)
  const answer = app.waitForResponse((response) => response.request().method() === 'POST')
  await button(app, 'Next').tap()
  await (await answer).finished()
  await app.clock.runFor(2000)
  await app.clock.resume()
  await expect(qrCode(app)).toBeVisible()
})

test.describe('two households', () => {
  test.use({ scenario: 'foyer-two-households' })

  test('each finds its own pre-check, and a failed read is not taken for none', async ({
    app,
    service: { control },
  }) => {
    await openEvents(app)
    const failing = [`/people/v2/people/${cast.ann}/households`, `${root}/events/61/check_in_groups`, eventGroups]
    const disturb = () => failing.map((path) => control.disturb({ path, status: 500, times: 10 }))
    disturb()
    await enterSundayKids(app)
    while (failing.length > 0) {
      await expect(button(app, 'Try Again')).toBeVisible()
      control.settle()
      failing.shift()
      disturb()
      await button(app, 'Try Again').tap()
      await expect(button(app, 'Try Again')).toHaveCount(0)
    }
    await expect(heading(app, 'My households')).toBeVisible()

    await button(app, 'Smith Household').tap()
    await tick(app, 'Cleo', 'Elementary')
    await button(app, 'Next').tap()
    await expect(qrCode(app)).toBeVisible()
    await pressBack(app)
    await button(app, 'Smith Household').tap()
    await expect(qrCode(app)).toHaveAttribute('data-testid', 'KWA-PRE-CHK:123')

    await pressBack(app)
    await button(app, 'Jones Household').tap()
    await tick(app, 'Eli', 'Elementary')
    control.preCheck({ household: foyer.jonesHousehold, people: [cast.fay] })
    await button(app, 'Next').tap()
    await expectScreen(app, 'PreCheckGroupDetail')
    await expect(shown(app, 'Fay Jones')).toBeVisible()
    await expect(shown(app, 'Eli Jones')).toBeVisible()
    const banner = app.getByText('Your household has already been pre-checked for this event.')
    await banner.tap()
    await expect(banner).toHaveCount(0)
  })

  test('one that was checked in meanwhile finds its codes, never an empty form', async ({
    app,
    service: { control },
  }) => {
    await openSundayKids(app)
    await button(app, 'Smith Household').tap()
    await expect(button(app, 'Next')).toBeVisible()
    await pressBack(app)
    control.kiosk({ checkIn: { [cast.cleo]: 'AB12' } })
    control.disturb({ path: `${root}/events/61/check_in_groups`, status: 500, times: 10 })
    await button(app, 'Smith Household').tap()
    await expect(button(app, 'Try Again')).toBeVisible()
    control.settle()
    await button(app, 'Try Again').tap()
    await expect(heading(app, 'We found existing check-ins for Smith Household!')).toBeVisible()
    await pressBack(app)
    await expect(heading(app, 'My households')).toBeVisible()
  })
})

test.describe('a big event', () => {
  test.use({ scenario: 'big-check-in' })

  test('costs few requests, and its rooms come page by page', async ({ app, service: { control } }) => {
    await openEvents(app)
    await button(app, 'Family Conference').tap()
    await button(app, 'Smith Household').tap()
    control.disturb({ path: recommendations, hold: true })
    await person(app, 'Cleo').tap()
    await person(app, 'Cleo').tap()
    control.settle()
    await expect(person(app, 'Cleo')).toContainText('8:00amRoom 110:00amRoom 1')
    await tick(app, 'Ben', 'Room 1')
    const asked = (what: string) => control.requests({ path: `${root}/people/${cast.cleo}/${what}` }).length
    expect([control.requests({ path: recommendations }).length, asked('allowed_locations')]).toEqual([2, 0])

    await editTimes(app, 'Cleo Smith')
    await time(app, '10:00am').getByRole('button', { name: 'Location' }).tap()
    await app.getByRole('radio', { name: 'Room 2', exact: true }).hover()
    const last = app.getByRole('radio', { name: 'Room 120' })
    const scrollOn = async () => (await last.isVisible()) || app.mouse.wheel(0, 900).then(() => false)
    await expect.poll(scrollOn, { intervals: [100], timeout: 25_000 }).toBe(true)
    expect(await app.getByRole('radio').count()).toBeLessThan(60)
    await last.tap()
    await expect(time(app, '10:00am')).toContainText('Room 120')
    await expect(time(app, '8:00am')).not.toContainText('Room 120')
  })
})
