// Who presses "Cancel" on a write without an answer has the form back at once, and nothing goes on behind it.
import type { Page } from '@playwright/test'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { eventGroups, openSundayKids, qrCode, tick } from '../check-ins/check_in_steps.ts'
import { alpha, chooseFrom, expectNoSheet } from '../group-member-area/inside_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { addItem, expectClosed, openEditor, storedItems, writes } from '../profile/profile_steps.ts'
import { bodiesTo, button, dismissAlert, input, lastButton, openLink, pressBack, shown } from '../steps.ts'
import { inChicago, tuesday } from './week_steps.ts'

test.use({ now: tuesday })
test.beforeEach(({ page }) => inChicago(page))

/**
 * Moves the page's clock on instead of waiting 10.5 real seconds, then gives up the write. Where a
 * test polls for the request first, the write is surely under way before the clock jumps.
 */
async function stopWaiting(app: Page, words = 'We couldn’t find out whether this has worked.') {
  await app.clock.fastForward(10_500)
  await lastButton(app, 'Cancel').tap()
  await dismissAlert(app, words)
}

test('a blockout is free again, and its next try waits for nothing', async ({ app, service }) => {
  const path = '/services/v2/me/blockouts'
  const sent = () => service.control.requests({ path, method: 'POST' })
  // Only the first POST hangs; the second try, from the same form, gets its answer and reaches
  // ChurchHome.
  service.control.disturb({ path, method: 'POST', hold: true })
  await openLink(app, 'services/blockouts/new?editMode=true')
  await button(app, 'Save blockout').tap()
  await expect.poll(sent).toHaveLength(1)
  await stopWaiting(app)
  await app.getByPlaceholder('Reason (optional)').fill('Exam')
  await button(app, 'Save blockout').tap()
  await expectScreen(app, 'ChurchHome')
  expect(sent()).toHaveLength(2)
})

test('what arrived without an answer is not added again by a form that is opened anew', async ({ app, service }) => {
  // With afterWork the service does the write and then holds back the answer, so the record exists
  // although the app has not been told.
  const lose = (path: string) => service.control.disturb({ path, method: 'POST', afterWork: true, hold: true })
  const sent = (path: string) => service.control.requests({ path, method: 'POST' })

  const blockouts = '/services/v2/me/blockouts'
  // The same reason is entered both times, which makes the second form a repeat of the first
  // write.
  const saveExam = async () => {
    await openLink(app, 'services/blockouts/new?editMode=true')
    await app.getByPlaceholder('Reason (optional)').fill('Exam')
    await button(app, 'Save blockout').tap()
  }
  lose(blockouts)
  await saveExam()
  await expect.poll(() => sent(blockouts)).toHaveLength(1)
  await stopWaiting(app)
  // The form must be left and its changes dropped, or the second round would not start from a new
  // one.
  await pressBack(app)
  await dismissAlert(app, 'Discard changes?', 'Discard')
  await saveExam()
  await expectScreen(app, 'ChurchHome')
  // The second save has ended on ChurchHome with still one POST, so it was taken as done without
  // being sent again.
  expect(sent(blockouts)).toHaveLength(1)

  const events = `${alpha}/events`
  const planSupper = async () => {
    await chooseFrom(app, 'Actions', 'New event')
    await app.getByLabel('Event Name').fill('Supper for all')
    await lastButton(app, 'Save').tap()
  }
  lose(events)
  await openLink(app, 'my/groups/7/events')
  await planSupper()
  await expect.poll(() => sent(events)).toHaveLength(1)
  await stopWaiting(app)
  // The "Cancel" in stopWaiting ended only the wait; this one closes the sheet.
  await lastButton(app, 'Cancel').tap()
  await expectNoSheet(app)
  await planSupper()
  // The success alert comes although no second POST goes out, as the count below shows.
  await dismissAlert(app, 'Your event has been created!')
  expect(sent(events)).toHaveLength(1)
})

test('what is thrown away after a hung update is never saved', async ({ app, service }) => {
  const ann = `/people/v2/people/${cast.ann}`
  const before = storedItems(service, 'Email', cast.ann)
  await openEditor(app)
  await addItem(app, 'Phone', '555-0199')
  service.control.disturb({ path: ann, method: 'PATCH', afterWork: true, hold: true })
  await button(app, 'Update').tap()
  await expect.poll(() => writes(service)).toHaveLength(1)
  await stopWaiting(app)
  // This removal is made after the update was given up and is never sent, since "Cancel" below
  // throws it away.
  await button(app, /^Remove ann/)
    .first()
    .tap()
  await lastButton(app, 'Cancel').tap()
  await expectClosed(app)
  // Lets the held answer go while the editor is closed. The editor is then opened again to see
  // that this has set off no second write.
  service.control.settle()
  await openEditor(app)
  expect(writes(service)).toHaveLength(1)
  expect(storedItems(service, 'Email', cast.ann)).toEqual(before)
})

test('a mail that may have gone out is not called unsent', async ({ app, service }) => {
  await openLink(app, 'my/groups/7')
  await lastButton(app, 'Email group').tap()
  await app.getByLabel('Subject').fill('Tuesday')
  await input(app, 'Message').fill('Bring a cup.')
  service.control.disturb({ path: '/groups/v2/me/groups/7/email', afterWork: true, hold: true })
  await lastButton(app, 'Send email to members').tap()
  await stopWaiting(app, 'your email may have been sent already.')
  await expect(input(app, 'Message')).toHaveValue('Bring a cup.')
})

test.describe('in the foyer', () => {
  test.use({ scenario: 'foyer', now: '2027-03-07T08:00:00-06:00' })

  test('a form that was given up on a dead network works as soon as the network does', async ({ app, service }) => {
    await openSundayKids(app)
    await tick(app, 'Cleo', 'Elementary')
    // Up to ten requests hang, so a retry would be caught as well as the first try.
    service.control.disturb({ path: eventGroups, hold: true, times: 10 })
    await button(app, 'Next').tap()
    await expect.poll(() => bodiesTo(service, eventGroups)).toHaveLength(1)
    await stopWaiting(app)
    // What hangs goes on hanging. Rooms are asked for by another path.
    await tick(app, 'Gus', 'Preschool')
    service.control.settle()
    await button(app, 'Next').tap()
    await expect(qrCode(app)).toBeVisible()
    // Gus was ticked only after the first try was given up, so his name shows that the second try
    // sent the form as it stood then.
    await expect(shown(app, 'Gus Smith')).toBeVisible()
  })
})
