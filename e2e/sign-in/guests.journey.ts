import { signIn } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { heading, logOut, openLink } from '../steps.ts'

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
  await signIn(app)
  await expectScreen(app, 'ChurchHome')
})

test('a campus without text messages asks for the e-mail address', async ({ app, service }) => {
  service.control.change({ type: 'Campus', id: '421', attributes: { sms_login_enabled: false } })
  await logOut(app)
  await signIn(app)
  await openLink(app, 'my/groups/7/applications')
  await expectScreen(app, 'PromptForEmail')
  await expect(heading(app, 'GroupApplicationsList')).toHaveCount(0)
})
