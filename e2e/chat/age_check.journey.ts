import type { Page } from '@playwright/test'
import { expect, expectScreen, test } from '../journey.ts'
import { openLink, shownButton, shownWith } from '../steps.ts'
import { openChat } from './chat_steps.ts'
import { field, pathOf } from './message_steps.ts'

test.use({ scenario: 'unknown-age', now: '2026-12-13T18:00:00-08:00', timezoneId: 'America/Los_Angeles' })

async function chooseBirthdate(app: Page, opener: string, day: string) {
  await shownButton(app, opener).tap()
  await app.locator('input[type=date]').fill(day)
  await shownButton(app, 'Save').tap()
}

test('a child is 12 until its birthday has come where it lives, and is logged out', async ({ app }) => {
  await openChat(app)
  await expect(app.getByText('Your age is required to use chat')).toBeVisible()
  await shownButton(app, 'Add birthdate').tap()
  const picker = app.locator('input[type=date]')
  await expect(picker).toHaveValue('2026-12-13')
  await expect(picker).toHaveAttribute('max', '2026-12-13')
  await shownButton(app, 'Save').tap()
  await chooseBirthdate(app, 'Edit', '2013-12-13')
  await expect(app.getByText('you are 13 years old')).toBeVisible()
  await chooseBirthdate(app, 'Edit', '2013-12-14')
  await expect(
    app.getByText('Your birthdate is December 14, 2013 and you are 12 years old. Is that correct?'),
  ).toBeVisible()
  await shownButton(app, 'Yes, update my profile').tap()
  await expectScreen(app, 'UnderagePerson')
  await expect.poll(() => app.evaluate(() => Object.keys(localStorage).join())).not.toContain('session_')
})

test('an adult gets on to the list', async ({ app }) => {
  await openChat(app)
  await chooseBirthdate(app, 'Add birthdate', '1955-03-01')
  await shownButton(app, 'Yes, update my profile').tap()
  await expect(app.getByText('Profile updated')).toBeVisible()
  await shownButton(app, 'OK').tap()
  await expect(app.getByText('No conversations')).toBeVisible()
})

test.describe('a conversation that a link opens', () => {
  test.use({ scenario: 'signed-in' })

  test('is read beside the question who may chat, and shown once that has its answer', async ({ app, service }) => {
    const { control } = service
    const messages = pathOf('12', '/messages')
    control.change({ type: 'Person', id: '1001', attributes: { age_qualification_status: 'unknown' } })
    control.disturb({ path: '/chat/v2/me', hold: true, times: 9 })
    control.disturb({ path: messages, status: 403 })
    await openLink(app, 'conversations/12')
    await expect.poll(() => control.requests({ path: messages }).length).toBe(1)
    control.settle()
    await expect(shownWith(app, 'Your age is required to use chat')).toBeVisible()
    await chooseBirthdate(app, 'Add birthdate', '1955-03-01')
    await shownButton(app, 'Yes, update my profile').tap()
    await shownButton(app, 'OK').tap()
    await expect(field(app)).toBeVisible()
  })
})
