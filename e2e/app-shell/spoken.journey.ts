import { benWrites, field, message, openConversation, pathOf, send } from '../chat/message_steps.ts'
import { expect, test } from '../journey.ts'
import { lastButton, openLink } from '../steps.ts'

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
})
