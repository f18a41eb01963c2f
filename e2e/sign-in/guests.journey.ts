// Guests look round; what belongs to a person asks them to sign in first.
import type { Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'

test.use({ scenario: 'guest' })

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const openLink = (page: Page, address: string) => page.evaluate((url) => globalThis.kirkwayTest?.openLink(url), address)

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
  await openLink(app, 'kirkway://directory')
  await expectScreen(app, 'PromptForPhone')
  await expect(heading(app, 'Directory')).toHaveCount(0)

  service.control.reset({ scenario: 'signed-in' })
  await signIn(app)
  await expectScreen(app, 'Directory')

  await app.evaluate(() => globalThis.kirkwayTest?.logOut())
  await expectScreen(app, 'LoggedOut')
  await signIn(app)
  await expectScreen(app, 'ChurchHome')
})

test('a campus without text messages asks for the e-mail address', async ({ app, service }) => {
  service.control.change({ type: 'Campus', id: '421', attributes: { sms_login_enabled: false } })
  await app.evaluate(() => globalThis.kirkwayTest?.logOut())
  await signIn(app)
  await openLink(app, 'kirkway://my/groups/7/applications')
  await expectScreen(app, 'PromptForEmail')
  await expect(heading(app, 'GroupApplicationsList')).toHaveCount(0)
})
