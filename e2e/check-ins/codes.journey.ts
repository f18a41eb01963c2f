import type { Page } from '@playwright/test'
import { checkInEventIds, checkInTimeIds, foyer, roomIds } from '../../stand-in/src/areas/check-ins/samples.ts'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  button,
  heading,
  leaveAndReturn,
  pressBack,
  sending,
  setAppState,
  shown,
  topSheet,
  worldOf,
} from '../steps.ts'
import {
  chooseRoom,
  done,
  editTimes,
  enterSundayKids,
  firstGroup,
  openEvents,
  openSundayKids,
  person,
  qrCode,
  root,
  tick,
  time,
  untilListening,
  wentWrong,
} from './check_in_steps.ts'

test.use({ scenario: 'foyer', now: '2025-03-09T09:05:00-05:00' })

const { cleo, ben, eli } = cast
const { gus, hope, ivy } = foyer

test('an edit is saved whole, or not at all', async ({ app, service: { control } }) => {
  control.preCheck({ people: [cleo], times: Object.values(checkInTimeIds) })
  await openSundayKids(app)
  await button(app, 'Edit precheck').tap()
  await person(app, 'Cleo').tap()
  await tick(app, 'Gus', 'Preschool')
  await button(app, 'Cancel').tap()
  await expect(app.getByRole('dialog')).toHaveCount(0)

  await button(app, 'Edit precheck').tap()
  await expect(person(app, 'Cleo')).toContainText('11:00am')
  await expect(person(app, 'Gus')).not.toBeChecked()
  await person(app, 'Cleo').tap()
  await tick(app, 'Cleo', '9:00am')
  control.disturb({ path: firstGroup, method: 'PATCH', cut: true, times: 10 })
  await button(app, 'Save').tap()
  await answerAlert(app, wentWrong)
  control.settle()
  await button(app, 'Save').tap()
  await expect(app.getByRole('dialog')).toHaveCount(0)
  await expect(shown(app, '11:00am')).toHaveCount(0)
  await expect(shown(app, '9:00am')).toBeVisible()

  await button(app, 'Edit precheck').tap()
  await tick(app, 'Gus', 'Preschool')
  control.disturb({ path: `${root}/*`, method: 'GET', cut: true, times: 1000 })
  const reads = () => control.requests({ path: firstGroup, method: 'GET' }).length
  const readsBefore = reads()
  await button(app, 'Save').tap()
  await expect.poll(reads).toBeGreaterThan(readsBefore + 3)
  control.settle()
  await expect(shown(app, 'Gus Smith')).toBeVisible()
})

test('who has left the household meanwhile can be taken off, and keeps nobody from changing a room', async ({
  app,
  service,
}) => {
  const { control } = service
  control.preCheck({ people: [cleo, gus], times: Object.values(checkInTimeIds) })
  await openSundayKids(app)
  await expect(shown(app, 'Gus Smith')).toBeVisible()
  const { store } = worldOf(service)
  const [ofGus] = store.all('PreCheck').slice(-1)
  if (ofGus) control.change({ ...ofGus, relationships: { location: null } })
  const household = store.get('Household', householdIds.smith)
  const members = store.related(household, 'people').filter(({ id }) => id !== gus)
  control.change({ ...household, relationships: { people: members.map(({ type, id }) => ({ type, id })) } })
  for (const area of ['alerts', 'allowed_locations']) {
    control.disturb({ path: `${root}/people/${gus}/${area}`, status: 404, times: 100 })
  }
  await leaveAndReturn(app)
  await expect(shown(app, 'Gus Smith')).toHaveCount(0)

  await button(app, 'Edit precheck').tap()
  await editTimes(app, 'Cleo Smith')
  await chooseRoom(app, '9:00am', 'Art Room')
  await chooseRoom(app, '9:00am', 'Elementary')
  await done(app, 'Times and locations')
  await expect(person(app, 'Cleo')).toContainText(/9:00am.*11:00am/)
  await person(app, 'Another person').tap()
  await button(app, 'Save').tap()
  await expect(app.getByRole('dialog')).toHaveCount(0)
  expect(store.all('PreCheck').map(({ relationships }) => relationships['person'])).toMatchObject([
    { id: cleo },
    { id: cleo },
  ])
})

test('an edit meets what another phone saves', async ({ app, service }) => {
  const { control } = service
  control.preCheck({ people: [ben, gus] })
  const [ofBen, ofGus] = worldOf(service).store.all('PreCheck')
  if (!ofBen || !ofGus) throw new Error('Nobody is pre-checked')
  control.disturb({ path: firstGroup, status: 500, times: 100 })
  await openSundayKids(app)
  await expect(heading(app, 'No one is selected for precheck.')).toBeVisible()
  control.settle()
  await expect(heading(app, 'Your precheck is complete!')).toBeVisible()

  control.change({ ...ofBen, relationships: { location: { type: 'CheckInLocation', id: roomIds.cafe } } })
  await button(app, 'Edit precheck').tap()
  await expect(person(app, 'Ben')).toContainText('Café')
  await tick(app, 'Hope', 'Nursery')

  control.change({ ...ofBen, relationships: { location: { type: 'CheckInLocation', id: roomIds.mainHall } } })
  control.remove(ofGus)
  control.disturb({ path: firstGroup, method: 'PATCH', hold: true, afterWork: true, cut: true })
  await button(app, 'Save').tap()
  await expect(sending(app)).toBeVisible()
  await person(app, 'Ben').tap({ force: true })
  control.settle()
  await expect(shown(app, 'Hope Smith')).toBeVisible()
  await expect(shown(app, 'Main Hall')).toBeVisible()
  await expect(shown(app, 'Gus Smith')).toHaveCount(0)
  expect(worldOf(service).store.all('PreCheck')).toHaveLength(2)
})

test('the page follows the kiosk, and every child has its own code', async ({ app, service }) => {
  const { control } = service
  control.preCheck({ people: [ben, cleo, gus, hope] })
  const full = { type: 'error', content: 'Elementary is full' }
  control.change({ type: 'CheckInLocation', id: roomIds.elementary, attributes: { alert: full } })
  await openSundayKids(app)
  await untilListening(service)
  await button(app, 'Edit precheck').tap()
  await editTimes(app, 'Ben Smith')
  await chooseRoom(app, '9:00am', 'Café')
  control.kiosk({ checkIn: { [cleo]: 'AB12', [gus]: 'AB12', [hope]: 'CD34' } })
  await done(app, 'Times and locations')
  await expect(person(app, 'Cleo')).toHaveCount(0)
  await expect(person(app, 'Ben')).toContainText('Café')
  await button(app, 'Save').tap()

  await expect(shown(app, 'Multiple security codes found.')).toBeVisible()
  await app.getByRole('button', { name: 'Cleo Smith' }).tap()
  await expect(topSheet(app).getByTestId('barcode-bar')).toHaveCount(22)
  await expect(topSheet(app).getByTestId('barcode')).toHaveAttribute('width', '237')
  await expect(topSheet(app)).toContainText('Gus Smith9:00amPreschool')
  await expect(topSheet(app)).not.toContainText('Hope')
  await done(app, 'Check out')
  await app.getByRole('tab', { name: 'Check-in tab' }).tap()
  await expect(qrCode(app)).toBeVisible()
  await expect(shown(app, 'Café')).toBeVisible()

  // With a known code: the switch goes, and must not leave the QR code behind.
  control.kiosk({ checkOut: [hope], checkIn: { [ben]: 'AB12' }, at: '2025-03-09T10:05:00-05:00' })
  await expect(shown(app, 'at 10:05am by Ann')).toBeVisible()
  await expect(qrCode(app)).toHaveCount(0)
  control.kiosk({ checkIn: { [hope]: 'EF56' } })
  await app.getByRole('button', { name: 'Hope Smith' }).tap()
  await expect(heading(topSheet(app), 'E F 5 6')).toBeVisible()
})

test('everybody who is in has a code on the page, until the pick-up', async ({ app, service: { control } }) => {
  control.preCheck({ people: [cleo, gus] })
  // Hope and a cousin come along.
  control.kiosk({ checkIn: { [cleo]: 'AB12', [hope]: 'CD34', [eli]: 'CD34' } })
  control.disturb({ path: firstGroup, status: 500, times: 100 })
  await openSundayKids(app)
  await expect(shown(app, 'Multiple security codes found.')).toBeVisible()
  control.settle()
  const codesOf = async (name: string, codes: string[]) => {
    await app.getByRole('button', { name }).tap()
    await expect(heading(topSheet(app), /^\w \w \d \d$/)).toHaveText(codes)
    await done(app, 'Check out')
  }
  await codesOf('Hope Smith', ['CD34'])
  await codesOf('Eli Jones', ['CD34'])
  await expect(shown(app, 'Nursery')).toBeVisible()

  // At the second service, in a church that checks nobody out.
  control.kiosk({ checkIn: { [cleo]: 'EF56' } })
  await expect(app.getByRole('button', { name: 'Cleo Smith' })).toContainText('EF56')
  await codesOf('Cleo Smith', ['EF56', 'AB12'])

  control.kiosk({ checkOut: [hope, eli, cleo] })
  await expect(shown(app, 'Multiple security codes found.')).toHaveCount(0)
  control.kiosk({ checkIn: { [cleo]: 'GH78' } })
  await expect(heading(app, 'G H 7 8')).toBeVisible()
  await expect(heading(app, 'Check-in completed')).toHaveCount(0)
  control.kiosk({ checkIn: { [gus]: 'GH78' } })
  await expect(heading(app, 'Check-in completed')).toBeVisible()
})

test('the codes come, also when the kiosk has found the family by name', async ({ app, service: { control } }) => {
  control.preCheck({ people: [cleo] })
  await openSundayKids(app)
  await expect(qrCode(app)).toBeVisible()
  control.kiosk({ checkIn: { [cleo]: 'AB12' }, isFoundByName: true })
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  await expect(heading(app, 'Check-in completed')).toBeVisible()

  // Another phone has started over.
  control.remove({ type: 'PreCheckGroup', id: '123' })
  await leaveAndReturn(app)
  await expect(button(app, 'Edit precheck')).toHaveCount(0)
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  control.kiosk({ checkOut: [cleo], at: '2025-03-09T10:05:00-05:00' })
  await expect(shown(app, 'at 10:05am')).toBeVisible()
  await expect(heading(app, 'A B 1 2')).toHaveCount(0)
})

test('a phone that was locked at the kiosk has the code at the pick-up', async ({ app, service }) => {
  const { control } = service
  const event = checkInEventIds.youthNight
  control.preCheck({ event, people: [cleo] })
  await openEvents(app)
  await button(app, 'Youth Night').tap()
  await untilListening(service)
  await setAppState(app, 'background')
  await expect.poll(() => control.listeners().vexo).toEqual([])
  control.kiosk({ event, checkIn: { [cleo]: 'AB12' } })
  await setAppState(app, 'active')
  await expect(heading(app, 'Check-in completed')).toBeVisible()
  await expect(shown(app, 'Need to check-out?')).toBeVisible()

  // Another phone has started over.
  control.remove({ type: 'PreCheckGroup', id: '123' })
  await leaveAndReturn(app)
  await expect(button(app, 'Edit precheck')).toHaveCount(0)
  await expect(shown(app, 'Need to check-out?')).toBeVisible()

  await setAppState(app, 'background')
  const reads = () => control.requests({ path: firstGroup }).length
  const readsBefore = reads()
  control.disturb({ path: '/check-ins/*', cut: true, times: 100 })
  await setAppState(app, 'active')
  await expect.poll(reads).toBeGreaterThan(readsBefore + 2)
  await button(app, 'Show Security Code').tap()
  await expect(heading(topSheet(app), 'A B 1 2')).toBeVisible()
})

test('a phone that wakes before its network has the code of the second service', async ({ app, service }) => {
  const { control } = service
  control.preCheck({ people: [cleo] })
  await openSundayKids(app)
  await untilListening(service)
  control.kiosk({ checkIn: { [cleo]: 'AB12' } })
  control.kiosk({ checkOut: [cleo], at: '2025-03-09T08:15:00-05:00' })
  await expect(shown(app, 'at 8:15am by Ann')).toBeVisible()

  await setAppState(app, 'background')
  control.kiosk({ checkIn: { [cleo]: 'CD34' }, isFoundByName: true })
  control.disturb({ path: '/*', cut: true, times: 1000 })
  const reads = () => control.requests({ path: `${root}/events/61/check_in_groups` }).length
  const readsBefore = reads()
  await app.clock.fastForward(1000)
  await setAppState(app, 'active')
  await expect.poll(reads).toBeGreaterThan(readsBefore + 3)
  control.settle()
  await expect(heading(app, 'C D 3 4')).toBeVisible()
})

test('a phone in the hand has the code, though the kiosk worked while the connection was lost', async ({
  app,
  service,
}) => {
  const { control } = service
  control.preCheck({ people: [cleo] })
  await openSundayKids(app)
  await untilListening(service)
  control.dropListeners()
  control.kiosk({ checkIn: { [cleo]: 'AB12' }, isFoundByName: true })
  // By the time that the phone listens again nobody repeats what was told.
  control.moveClock({ by: 60_000 })
  await expect(heading(app, 'A B 1 2')).toBeVisible()
})

const aWeekLater = async (app: Page) => {
  await setAppState(app, 'background')
  await app.clock.fastForward(7 * 24 * 60 * 60 * 1000)
  await setAppState(app, 'active')
}
const fromLastSunday = 'This is from Sunday, March 9, and may be over.'

test("without a network last Sunday's code doesn't pass for today's", async ({ app, service: { control } }) => {
  control.preCheck({ people: [cleo] })
  control.kiosk({ checkIn: { [cleo]: 'AB12' } })
  await openSundayKids(app)
  await expect(heading(app, 'Check-in completed')).toBeVisible()
  // What is still being read would look as if it were from next Sunday.
  await expect.poll(() => control.requests({ path: '/check-ins/*' }).every(({ status }) => status)).toBe(true)
  control.disturb({ path: '/*', cut: true, times: 1000 })
  await aWeekLater(app)
  await expect(shown(app, fromLastSunday)).toBeVisible()
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  await expect(heading(app, 'Check-in completed')).toHaveCount(0)

  // A camp that is still on.
  control.settle()
  await expect(heading(app, 'Check-in completed')).toBeVisible()
  await expect(shown(app, fromLastSunday)).toHaveCount(0)
})

test('a code that the service no longer lists says from when it is', async ({ app, service }) => {
  const { control } = service
  control.kiosk({ checkIn: { [cleo]: 'AB12' } })
  await openSundayKids(app)
  await app.getByRole('button', { name: 'Cleo' }).tap()
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  for (const group of worldOf(service).store.all('CheckInGroup')) control.remove(group)
  await aWeekLater(app)
  await expect(shown(app, fromLastSunday)).toBeVisible()
})

test('check-ins without a pre-check come in the place of an empty form', async ({ app, service: { control } }) => {
  await openSundayKids(app)
  await expect(button(app, 'Next')).toBeVisible()
  control.kiosk({ checkIn: { [gus]: 'AB12', [cleo]: 'CD34' }, at: '2025-03-09T09:05:00-05:00' })
  await expect(heading(app, 'We found existing check-ins for Smith Household!')).toBeVisible()
  await button(app, '03/09/2025 @ 9:05 am Cleo, Gus').tap()
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  await expect(heading(app, 'C D 3 4')).toBeVisible()
  await expect(shown(app, 'Preschool')).toBeVisible()
  control.kiosk({ checkOut: [gus], at: '2025-03-09T10:05:00-05:00' })
  await expect(shown(app, 'at 10:05am')).toBeVisible()
  await expect(heading(app, 'A B 1 2')).toHaveCount(0)

  await pressBack(app)
  control.kiosk({ checkIn: { [hope]: '€1' }, at: '2025-03-09T09:20:00-05:00' })
  await app.getByRole('button', { name: 'Hope' }).tap()
  await answerAlert(app, 'There was an issue generating the barcode')
  await expect(heading(app, '€ 1')).toBeVisible()
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
  await pressBack(app)
  await button(app, 'Start new check-in').tap()
  // He is in already; she needs the QR code.
  await tick(app, 'Gus', 'Preschool')
  await tick(app, 'Cleo', 'Elementary')
  await editTimes(app, 'Cleo Smith')
  await time(app, '9:00am').getByRole('checkbox').tap()
  await time(app, '11:00am').getByRole('checkbox').tap()
  await done(app, 'Times and locations')
  await expect(person(app, 'Cleo')).toContainText('11:00am')
  await button(app, 'Next').tap()
  await expect(qrCode(app)).toBeVisible()
  await app.getByRole('tab', { name: 'Check-out tab' }).tap()
  await expect(app.getByRole('button', { name: 'Cleo Smith' })).toContainText('CD34')
})

test('starting over, here or elsewhere, leads to an empty form', async ({ app, service: { control } }) => {
  control.preCheck({ people: [cleo] })
  await openSundayKids(app)
  control.disturb({ path: firstGroup, method: 'DELETE', cut: true, times: 10 })
  const startOver = async () => {
    await button(app, 'Start over').tap()
    await answerAlert(app, 'Are you sure you want to start over?', 'Yes, start over')
  }
  await startOver()
  await answerAlert(app, wentWrong)
  await expect(qrCode(app)).toBeVisible()
  control.settle()

  // Who goes back before the answer has started over, too.
  control.disturb({ path: firstGroup, method: 'DELETE', hold: true })
  await startOver()
  await pressBack(app)
  await expect(button(app, 'Continue')).toBeVisible()
  const answer = app.waitForResponse((response) => response.request().method() === 'DELETE')
  control.settle()
  await answer
  await button(app, 'Continue').tap()
  await tick(app, 'Gus', 'Preschool')
  await expect(person(app, 'Cleo')).not.toBeChecked()
  await expect(alert(app)).toHaveCount(0)
  await button(app, 'Next').tap()
  await expect(qrCode(app)).toBeVisible()

  await startOver()
  await expectScreen(app, 'Checkins')
  await enterSundayKids(app)
  await tick(app, 'Gus', 'Preschool')
  await button(app, 'Next').tap()
  await expect(qrCode(app)).toBeVisible()
  control.remove({ type: 'PreCheckGroup', id: '125' })
  await expect(async () => {
    await app.clock.fastForward(30_000)
    await expect(alert(app, wentWrong)).toBeVisible({ timeout: 3000 })
  }).toPass()
  await answerAlert(app, wentWrong)
  await expect(button(app, 'Next')).toBeDisabled()
  await pressBack(app)
  await expect(button(app, 'Continue')).toBeVisible()
})

test('a code can be shown without a network, and found again', async ({ app, context, service: { control } }) => {
  control.preCheck({ people: [cleo] })
  control.kiosk({ checkIn: { [cleo]: 'AB12' } })
  await openSundayKids(app)
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  control.disturb({ path: '/*', method: 'GET', hold: true, times: 1000 })
  await pressBack(app)
  await button(app, 'Continue').tap()
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  control.settle()
  await context.setOffline(true)
  await expect(shown(app, 'No internet connection was found.')).toBeVisible()
  await expect(heading(app, 'Oh no!')).toHaveCount(0)
  await pressBack(app)
  // The pick-up comes after the sermon.
  await app.clock.fastForward(75 * 60_000)
  await button(app, 'Continue').tap()
  await expect(heading(app, 'A B 1 2')).toBeVisible()
  await app.getByRole('tab', { name: 'Home' }).tap()
  await expect(heading(app, 'Oh no!')).toBeVisible()
})

test.describe('two households', () => {
  test.use({ scenario: 'foyer-two-households' })

  test('who is refused one of them has the codes of the other', async ({ app, service: { control } }) => {
    await app.route(new RegExp(`household_id=${foyer.jonesHousehold}`), (route) =>
      route.fulfill({ status: 403, headers: { 'access-control-allow-origin': '*' } }),
    )
    control.kiosk({ checkIn: { [cleo]: 'AB12' } })
    await openSundayKids(app)
    await button(app, 'Smith Household').tap()
    await expect(heading(app, 'We found existing check-ins for Smith Household!')).toBeVisible()
  })
})

test.describe('a child', () => {
  test.use({ scenario: 'foyer-child' })

  test('reads of her own check-in, and takes nobody else away', async ({ app, service }) => {
    const { control } = service
    control.preCheck({ people: [ivy] })
    await openSundayKids(app)
    await expect(heading(app, 'Your precheck is complete!')).toBeVisible()
    // Nobody tells of what her mother saves.
    const [{ type, relationships } = { type: '' }] = worldOf(service).store.all('PreCheck')
    control.add({ type, relationships: { ...relationships, person: { type: 'CheckInPerson', id: cleo } } })
    await button(app, 'Start over').tap()
    await answerAlert(app, 'Are you sure you want to start over?', 'Yes, start over')
    await answerAlert(app, wentWrong)
    await expect(button(app, 'Start over')).toHaveCount(0)

    control.kiosk({ checkIn: { [cleo]: 'AB12' } })
    await button(app, 'Edit precheck').tap()
    await person(app, 'Ivy').tap()
    await button(app, 'Save').tap()
    await expect(heading(app, 'No one is selected for precheck.')).toBeVisible()
    await app.getByRole('tab', { name: 'Check-out tab' }).tap()
    await expect(heading(app, 'A B 1 2')).toBeVisible()
    await expect(heading(app, 'Check-in completed')).toHaveCount(0)
  })
})
