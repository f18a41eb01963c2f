/*
 * Follows a guest to the pages that are open to everyone, then to those that ask for a sign-in,
 * and from there on to another church or back out. Each test starts from the `guest` scenario and
 * signs in only where it needs a member. `expectScreen` tells which screen came, and a missing
 * heading shows that the members' page was not opened too early.
 */
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, heading, lastButton, logOut, openLink, pressBack } from '../steps.ts'

test.use({ scenario: 'guest' })

test('a guest sees giving and the calendar, and has to sign in for the directory, which then opens', async ({
  app,
  service,
}) => {
  for (const [path, screen] of [
    ['giving', 'Giving'],
    ['calendar', 'Calendar'],
  ] as const) {
    await openLink(app, `kirkway://${path}`)
    await expectScreen(app, screen)
  }
  await openLink(app, 'directory')
  await expectScreen(app, 'PromptForPhone')
  await expect(heading(app, 'Directory')).toHaveCount(0)

  service.control.reset({ scenario: 'signed-in' })
  await signIn(app)
  await expectScreen(app, 'Directory')

  await logOut(app)
  await expectScreen(app, 'LoggedOut')
  // The wish for the directory was used up by the first sign-in, so this one ends on the home
  // screen.
  await signIn(app)
  await expectScreen(app, 'ChurchHome')
})

test('who looks for another church after a members’ page can look round there', async ({ app }) => {
  await openLink(app, 'directory')
  await expectScreen(app, 'PromptForPhone')
  await lastButton(app, 'Help').tap()
  await app.getByText('Select a different church').tap()
  await expectScreen(app, 'FindChurch')
  await button(app, 'Cancel').tap()
  await expectScreen(app, 'LoggedOut')
  // A link to a members' page offers only the login; the setup link of the same church, further
  // down, lets a guest in.
  await openLink(app, 'https://riverside.kirkway.localhost/directory')
  await expect(lastButton(app, 'Log in')).toBeVisible()
  await expect(button(app, 'Continue as guest')).toHaveCount(0)
  await pressBack(app)
  await openLink(app, 'https://riverside.kirkway.localhost/setup')
  await lastButton(app, 'Continue as guest').tap()
  await firstScreen(app)
})

test('a campus without text messages asks for the e-mail address', async ({ app, service }) => {
  // Changed before the sign-in page is reached, so that it asks for the e-mail address and not the
  // phone number.
  service.control.change({ type: 'Campus', id: '421', attributes: { sms_login_enabled: false } })
  await logOut(app)
  await signIn(app)
  await openLink(app, 'my/groups/7/applications')
  await expectScreen(app, 'PromptForEmail')
  await expect(heading(app, 'GroupApplicationsList')).toHaveCount(0)
})

test('on a phone that lies on its side "Help" is drawn where it can be touched', async ({ app }) => {
  await app.setViewportSize({ width: 844, height: 390 })
  await app.evaluate(() => globalThis.kirkwayTest?.setSafeArea({ left: 59, right: 59 }))
  await logOut(app)
  const place = await lastButton(app, 'Help').boundingBox()
  const word = await app.getByText('Help', { exact: true }).boundingBox()
  // Compares the right edges, x plus width, of the button and of its word; they may differ by less
  // than half a point.
  expect((word?.x ?? 0) + (word?.width ?? 0)).toBeCloseTo((place?.x ?? 0) + (place?.width ?? 0), 0)
})
