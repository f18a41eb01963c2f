import { cast } from '../../stand-in/src/samples/cast.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, test } from '../journey.ts'
import { dismissAlert, openLink, shown, shownButton } from '../steps.ts'
import { openChat } from './chat_steps.ts'
import { actAs, openConversation, pathOf } from './message_steps.ts'

test('the details undo no other leader, and take back what failed', async ({ app, service }) => {
  await openConversation(app, service, '12')
  await shownButton(app, /^Tuesday evenings/).click()
  await expect(shown(app, '2 members under age 13')).toBeVisible()
  await expect(shown(app, 'Cleo Smith')).toHaveCount(0)

  service.control.disturb({ path: pathOf('12'), method: 'PATCH', status: 422, hold: true, times: 2 })
  const leadersOnly = app.getByRole('switch', { name: 'Leader messages only' })
  await leadersOnly.click()
  await expect(leadersOnly).toBeChecked()
  await leadersOnly.click()
  await expect(leadersOnly).not.toBeChecked()
  await expect.poll(() => service.control.requests({ path: pathOf('12'), method: 'PATCH' })).not.toEqual([])
  service.control.settle()
  await dismissAlert(app, 'We were unable to update this conversation. Please try again.')
  await expect(leadersOnly).not.toBeChecked()
  service.control.disturb({ path: pathOf('12'), method: 'PATCH', status: 422 })
  service.control.disturb({ path: pathOf('12'), method: 'GET', hold: true, times: 9 })
  await leadersOnly.click()
  await dismissAlert(app, 'We were unable to update this conversation. Please try again.')
  await expect(leadersOnly).not.toBeChecked()
  service.control.settle()

  await actAs(service, cast.ruth, 'PATCH', pathOf('12'), { title: 'Wednesday evenings' })
  await shownButton(app, 'Done').click()
  await shownButton(app, /^Wednesday evenings/).click()
  expect(service.control.requests({ path: pathOf('12', '/') })).toEqual([])

  // What was only typed can be left behind.
  await app.getByRole('textbox', { name: 'Title' }).fill('Sundays')
  await shownButton(app, 'Cancel').click()
  await shownButton(app, /^Wednesday evenings/).click()

  await app.getByRole('textbox', { name: 'Title' }).fill(' ')
  await expect(shown(app, 'A title is required for your conversation.')).toBeVisible()
  await app.getByRole('textbox', { name: 'Title' }).fill('Thursdays ')
  await openLink(app, 'conversations/13')
  await dismissAlert(app, 'Discard changes?', "Don't leave")
  // Only the answers are lost.
  const rename = { path: pathOf('12', '/'), method: 'PATCH' }
  service.control.disturb({ ...rename, status: 500, afterWork: true, delay: 1500, times: 2 })
  await shownButton(app, 'Done').click()
  await dismissAlert(app, 'We were unable to update this conversation. Please try again.')
  await expect(shownButton(app, /^Thursdays/)).toBeVisible()
  await expect
    .poll(() => service.control.find({ type: 'Conversation', id: '12' })?.attributes['title'])
    .toBe('Thursdays')

  // What the answer to a new title tells of the switches may be older than they are.
  service.control.disturb({ ...rename, afterWork: true, hold: true })
  await shownButton(app, /^Thursdays/).click()
  await app.getByRole('textbox', { name: 'Title' }).fill('Fridays')
  await shownButton(app, 'Done').click()
  await shownButton(app, /^Fridays/).click()
  const mute = app.getByRole('switch', { name: 'Mute' })
  await Promise.all([app.waitForResponse(/12\/mute/), mute.click()])
  service.control.settle()
  await expect(app.getByText('Title changed')).toBeAttached()
  await expect(mute).toBeChecked()
})

test("help lists this app's articles, and takes a bug report", async ({ app, service }) => {
  service.control.change({
    type: 'Organization',
    id: grace,
    attributes: { contact_email: null, contact_phone_number: '555 0100' },
  })
  await openChat(app, 'GetHelp')
  await expect(app.getByRole('link')).toHaveText([
    'Start a conversation',
    'Mute a conversation',
    '555 0100',
    'Submit a bug report',
  ])
  await expect(shown(app, 'Contact Grace Church')).toBeVisible()

  await app.getByRole('link', { name: 'Submit a bug report' }).click()
  await shownButton(app, 'Chat').click()
  await app.getByRole('radio', { name: 'Directory' }).click()
  await app.getByRole('textbox', { name: /trying to do/ }).fill('x'.repeat(1900))
  await app.getByRole('textbox', { name: /expect to happen/ }).fill(' \n')
  await expect(shown(app, '1900/2000')).toBeVisible()
  await expect(shownButton(app, 'Submit')).toBeDisabled()
  await app.getByRole('textbox', { name: /expect to happen/ }).fill('More')
  await shownButton(app, 'Submit').click()
  await expect(shown(app, 'Thank you!')).toBeVisible()
  const description_json = expect.stringMatching(
    /^{"bugType":"Directory",.*"whatExpected":"More","appName":"Kirkway App"}$/,
  )
  expect(service.control.requests({ path: '/chat/v2/me/report_bug', method: 'POST' })).toMatchObject([
    { body: { data: { attributes: { description_json, attachment_ids: [] } } } },
  ])
})
