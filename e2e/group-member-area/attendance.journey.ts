// Taking attendance, and the report.
import type { Page } from '@playwright/test'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { cast, groupIds } from '../../stand-in/src/samples/cast.ts'
import { expect, test } from '../journey.ts'
import {
  bodiesTo,
  dismissAlert,
  expectListening,
  lastButton,
  leaveAndReturn,
  openLink,
  shown,
  standsStill,
  tab,
  topSheet,
} from '../steps.ts'
import {
  alpha,
  box,
  chooseFrom,
  events,
  expectNoSheet,
  link,
  pick,
  recover,
  scrollTo,
  sunday,
  withAttributes,
} from './inside_steps.ts'

test.use({ now: sunday })

const running = `${alpha}/events/${events.running}`
const marks = `${running}/attendance_recording/set_attendance`
const commit = `${running}/attendance_recording/commit`

async function takeAttendance(page: Page) {
  await openLink(page, 'my/groups/7/events')
  await page.getByRole('button', { name: 'Take attendance' }).first().tap()
}

test('the sheet stays with its event, follows other phones and lets applicants in', async ({ app, service }) => {
  await takeAttendance(app)
  await box(app, 'Ann Smith').tap()
  await box(app, 'Ben Smith').tap()
  service.control.change({ type: 'GroupEvent', id: events.running, attributes: { ends_at: '2027-01-10T20:45:00Z' } })
  await leaveAndReturn(app)
  await expect(app.getByText('Open house')).toHaveCount(1)
  await expect(topSheet(app)).toContainText('Open house')
  await expect(box(app, 'Ben Smith')).toBeChecked()

  await scrollTo(app, box(app, 'Eva Roth'), 200)
  await box(app, 'Eva Roth').tap()
  await chooseFrom(app, 'Manage Eva', 'Add to group')
  await expect(box(app, 'Eva Roth').getByText('Member', { exact: true })).toBeVisible()
  await expect
    .poll(() => bodiesTo(service, marks).at(-1))
    .toEqual(withAttributes({ person_id: cast.eva, attended: true, role: 'member' }))

  await scrollTo(app, app.getByLabel('Visitors: 4'))
  await expectListening(service, `kirkway.groups.event.${events.running}.attendance`)
  service.control.countVisitor({ event: events.running })
  await expect(app.getByLabel('Visitors: 5')).toBeAttached()
})

test('"Submit" waits for the marks, and not one of them may fail', async ({ app, service }) => {
  await takeAttendance(app)
  const markAndSubmit = async (sent: number) => {
    await box(app, 'Ann Smith').tap()
    await lastButton(app, 'Submit').tap()
    await expect(lastButton(app, 'Submit')).toBeDisabled()
    await expect.poll(() => bodiesTo(service, marks)).toHaveLength(sent)
    expect(bodiesTo(service, commit)).toEqual([])
    service.control.settle()
  }
  service.control.disturb({ path: marks, hold: true, status: 422 })
  await markAndSubmit(1)
  await dismissAlert(app, 'Oops!')
  await expect(box(app, 'Ann Smith')).not.toBeChecked()

  service.control.disturb({ path: marks, hold: true })
  await markAndSubmit(2)
  await dismissAlert(app, 'You have successfully submitted attendance')
  await expectNoSheet(app)
  await shown(app, 'Open house').tap()
  await expect(shown(app, '1 attended, and 4 visited.')).toBeVisible()
  await chooseFrom(app, 'Update attendance', 'Done')
  await dismissAlert(app, 'Attendance has been updated.')
})

test('who is shown as absent is not counted, although the service had the mark', async ({ app, service }) => {
  await takeAttendance(app)
  // A mark is sent again by itself, and both answers are lost.
  service.control.disturb({ path: marks, afterWork: true, cut: true, times: 2 })
  await box(app, 'Ben Smith').tap()
  await dismissAlert(app, 'Oops!')
  await expect(box(app, 'Ben Smith')).not.toBeChecked()
  await lastButton(app, 'Submit').tap()
  await dismissAlert(app, 'You have successfully submitted attendance')
  await shown(app, 'Open house').tap()
  await expect(shown(app, '0 attended, and 4 visited.')).toBeVisible()
})

test('whoever joins by the code in the room can be ticked', async ({ app, service }) => {
  await takeAttendance(app)
  await scrollTo(app, lastButton(app, 'Add member'))
  await lastButton(app, 'Add member').tap()
  await app.getByRole('img', { name: 'QR code' }).waitFor()
  service.control.joinGroup({ group: groupIds.alpha, person: cast.owen })
  await lastButton(app, 'Close').tap()
  await scrollTo(app, app.getByRole('checkbox', { name: /^Owen/ }), -300)
})

test('a network that drops requests costs one message, and no mark or visitor that was saved', async ({
  app,
  service,
}) => {
  await takeAttendance(app)
  await box(app, 'Cleo Smith').tap()
  await expect(box(app, 'Cleo Smith')).toBeEnabled()
  service.control.disturb({ path: marks, cut: true, times: 4 })
  await box(app, 'Ann Smith').tap()
  await box(app, 'Ben Smith').tap()
  await expect.poll(() => bodiesTo(service, marks)).toHaveLength(5)
  await dismissAlert(app, 'Oops!')
  await expect(box(app, 'Ben Smith')).not.toBeChecked()

  const plus = lastButton(app, 'One more visitor')
  await scrollTo(app, plus)
  const increment = `${running}/increment_visitors_count`
  service.control.disturb({ path: increment, hold: true, cut: true })
  await plus.tap()
  await plus.tap()
  await expect(app.getByLabel('Visitors: 6')).toBeVisible()
  await expect.poll(() => service.control.requests({ path: increment })).not.toEqual([])
  service.control.settle()
  await expect(app.getByLabel('Visitors: 5')).toBeVisible()

  service.control.disturb({ path: `${alpha}/*`, method: 'GET', cut: true, times: 1000 })
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  await app.getByRole('button', { name: 'Take attendance' }).first().tap()
  await expect(box(app, 'Cleo Smith')).toBeChecked()
  await scrollTo(app, app.getByLabel('Visitors: 5'))
})

test('in an outage nobody is missing, and no report is empty', async ({ app, service }) => {
  const people = `${running}/people`
  const outage = { path: people, status: 500, times: 100 }
  service.control.disturb(outage)
  await takeAttendance(app)
  await expect(lastButton(app, 'Refresh')).toBeVisible()
  expect(bodiesTo(service, `${running}/attendance_recording`)).toEqual([])
  const reads = bodiesTo(service, people, 'GET').length
  service.control.settle()
  service.control.disturb({ path: people, hold: true })
  await lastButton(app, 'Refresh').tap()
  await expect.poll(() => bodiesTo(service, people, 'GET')).toHaveLength(reads + 1)
  // The first page comes, and the next one doesn't.
  service.control.settle()
  service.control.disturb(outage)
  await expect(box(app, 'Ann Smith')).toBeVisible()
  await expect.poll(() => bodiesTo(service, `${running}/attendance_recording`)).toHaveLength(1)
  await scrollTo(app, shown(app, 'Try again'))
  service.control.settle()
  await shown(app, 'Try again').tap()
  await scrollTo(app, box(app, 'Yara Reyes'))

  for (const [part, content] of [
    ['attendances', lastButton(app, 'Time span')],
    ['membership_attendances', link(app, /Ann Smith/)],
    ['events', link(app, /Ann Smith/)],
  ] as const) {
    // What was read before would be shown.
    await app.reload()
    await firstScreen(app)
    service.control.disturb({ path: `${alpha}/${part}`, status: 500, times: 100 })
    await openLink(app, 'my/groups/7')
    await openLink(app, 'groups/7/attendance')
    await recover(app, service, 'Refresh', content)
  }
})

test('a late "Submit" leaves the next sheet open, and still reaches the list', async ({ app, service }) => {
  const offerOf = (name: string) =>
    app.getByRole('button', { name }).locator('..').getByRole('button', { name: 'Take attendance' })
  await openLink(app, 'my/groups/7/events')
  await offerOf('Open house').tap()
  await box(app, 'Ann Smith').waitFor()
  service.control.disturb({ path: commit, hold: true })
  await lastButton(app, 'Submit').tap()
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  await expect.poll(() => bodiesTo(service, commit)).toHaveLength(1)
  await offerOf('Welcome supper').tap()
  service.control.settle()
  await dismissAlert(app, 'You have successfully submitted attendance')
  await expect(offerOf('Open house')).toHaveCount(0)
  await expect(topSheet(app)).toContainText('Welcome supper')
  await box(app, 'Ann Smith').tap()
})

test('the report and the notice of missing attendance remember what was chosen', async ({ app, service }) => {
  const id = service.control.membershipId({ group: '7', person: cast.ben })
  service.control.change({ type: 'Membership', id, attributes: { joined_at: '2026-12-20T12:00:00Z' } })
  const notice = (count: number) => shown(app, `You haven’t submitted attendance for ${count} past events`)
  await openLink(app, 'my/groups/7/events')
  await expect(notice(2)).toBeVisible()
  await lastButton(app, 'Dismiss').tap()
  // The rows below rise into the place of the notice.
  await expect(notice(2)).toHaveCount(0)
  const report = link(app, '75% attended through the last 8 events.')
  await standsStill(report)
  await report.tap()
  await pick(app, 'Time span', 'Last 3 months')
  await lastButton(app, 'Sort by').tap()
  await app.getByRole('radio', { name: 'First name' }).tap()

  await app.reload()
  await signIn(app)
  await openLink(app, 'groups/7/attendance')
  await expect(lastButton(app, 'Time span')).toHaveText('Last 3 months')
  await expect(link(app, /events/).first()).toContainText('Abel')
  await expect(link(app, /Ben Smith/)).toContainText('Joined 12/20/26')
  await expect(link(app, /Ben Smith/).getByRole('img', { name: 'not a member' })).toHaveCount(5)

  await openLink(app, 'my/groups/7/events')
  await expect(link(app, /75% attended/)).toBeVisible()
  await expect(notice(2)).toHaveCount(0)
  service.control.addGroupEvent({ group: '7', starts_at: '2027-01-08T12:00:00Z' })
  // Whoever is back within a second of the last answer gets that one.
  await expect(async () => {
    await tab(app, 'Resources').tap()
    await tab(app, 'Events').tap()
    await expect(notice(3)).toBeVisible({ timeout: 5000 })
  }).toPass()
})
