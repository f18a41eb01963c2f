import { benWrites, field, longPress, message, openConversation, pathOf, send } from '../chat/message_steps.ts'
import { events } from '../group-member-area/inside_steps.ts'
import { expect, test } from '../journey.ts'
import { alert, answerAlert, button, checkbox, input, lastButton, link, openLink, radio, shown, tab } from '../steps.ts'

const shownLink = (...[place, name]: Parameters<typeof link>) => link(place, name).filter({ visible: true })

test('who only listens hears what has come about, and what was written', async ({ app, service }) => {
  const said = app.getByRole('status')
  await openLink(app, 'groups/small-groups/food-faith')
  await lastButton(app, 'Join').tap()
  await expect(said).toContainText('You joined Food & Faith')

  await openConversation(app, service, '12')
  await expect(field(app)).toBeVisible()
  benWrites(service, '12', 'On my **way**')
  await expect(said).toContainText('Ben Smith: On my way')

  service.control.disturb({ path: pathOf('12', '/messages'), method: 'POST', status: 500 })
  await send(app, 'I come late')
  await expect(said).toContainText('Failed to send')
  await expect(message(app, 'I come late')).toHaveAccessibleDescription('Failed to send')
  await lastButton(app, 'Try again').tap()
  await expect(said).toContainText('Message sent')
  await longPress(shown(app, 'I come late'))
  await lastButton(app, 'Delete message').tap()
  await answerAlert(app, 'Delete message', 'Delete')
  await expect(said).toContainText('Deleted')
})

for (const [place, area, address] of [
  ['a page', 'groups', 'my/groups/7'],
  ['the chat', 'chat', 'conversations'],
] as const) {
  test(`who hears that ${place} loads also hears that this has failed`, async ({ app, service }) => {
    service.control.disturb({ path: `/${area}/*`, method: 'GET', status: 500, times: Infinity })
    await openLink(app, address)
    await expect(app.getByRole('status')).toContainText('Loading has failed')
  })
}

test('what is being sent can’t be changed by the keyboard, and who listens knows of the wait and of the way out', async ({
  app,
  service,
}) => {
  const said = app.getByRole('status')
  const focused = app.locator(':focus')
  await openLink(app, 'me/profile/contact-and-info/edit')
  await input(app, 'Medical notes input').fill('Pollen')
  service.control.disturb({ path: '/people/*', method: 'PATCH', hold: true })
  await lastButton(app, 'Update').press('Enter')
  await expect(app.getByLabel('Loading spinner')).toBeVisible()
  await app.clock.fastForward(2000)
  await expect(said).toContainText('Loading')
  await app.clock.fastForward(8000)
  await expect(said).toContainText('You can cancel')

  const reached = new Set<string>()
  for (let step = 0; step < 5; step++) {
    await app.keyboard.press('Tab')
    reached.add((await focused.textContent()) ?? '')
  }
  expect([...reached].sort()).toEqual(['Cancel', 'Update'])
  await lastButton(app, 'Cancel').press('Enter')
  await button(alert(app), 'OK').press('Enter')
  await expect(input(focused, 'Medical notes input')).toHaveValue('Pollen')
})

test('the focus comes back from a sheet that begins in a field, and passes on from what goes', async ({ app }) => {
  const contact = lastButton(app, 'Contact')
  await openLink(app, 'groups/small-groups/young-parents')
  await contact.press('Enter')
  await expect(app.getByRole('dialog').getByRole('textbox')).toBeFocused()
  await app.keyboard.press('Escape')
  await expect(contact).toBeFocused()

  await openLink(app, 'notifications')
  await lastButton(app, 'Mark all read').press('Enter')
  await button(alert(app), 'Ok').press('Enter')
  await expect(app.getByRole('status')).toContainText('All notifications are marked as read')
  await expect(button(app, /^You are scheduled/)).toBeFocused()

  await openLink(app, `my/groups/7/events/${events.supper}`)
  const edit = button(app, 'Edit').first()
  await edit.press('Enter')
  await lastButton(app, 'Maybe').press('Enter')
  await expect(edit).toBeFocused()
})

test('the main roads are walked by names alone, and each ends in words', async ({ app }) => {
  const said = app.getByRole('status')
  await shownLink(app, 'Profile').tap()
  await button(app, /^Accept, /)
    .first()
    .tap()
  await answerAlert(app, 'Accept plan requests?')
  await expect(said).toContainText('Accepted')

  await shownLink(app, 'My profile and settings').tap()
  await shownLink(app, 'My profile & household').tap()
  await lastButton(app, 'Edit Profile information').tap()
  await input(app, 'Medical notes input').fill('Pollen')
  await lastButton(app, 'Update').tap()
  await expect(said).toContainText('Profile saved')

  await tab(app, 'Check-In').tap()
  await lastButton(app, 'Sunday Kids').tap()
  await lastButton(app, 'Continue').tap()
  await checkbox(app, /^Cleo Smith/).tap()
  await lastButton(app, 'Next').tap()
  await expect(said).toContainText('Your precheck is complete!')

  await tab(app, 'Give').tap()
  await lastButton(app, '5').tap()
  await lastButton(app, 'Next').tap()
  await lastButton(app, 'Payment method').tap()
  await radio(app, 'Visa ∙∙ 4242').tap()
  await lastButton(app, 'Give $5.00 now').tap()
  await expect(app.getByRole('dialog', { name: 'Thank You!' })).toContainText('You just gave $5.00 to General.')
})
