// One person, two churches: each keeps its own session.
import { firstScreen } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { alert, dismissAlert, lastButton, logOut, openLink } from '../steps.ts'
import { beginLogin, logInAsAnn, logInByPhone } from './sign_in_steps.ts'

test.use({ scenario: 'rich' })

/** Whom the service takes the app for, by the last request for the person's own record. */
const personInForce = (service: StandIn) => () =>
  service.control.requests({ path: '/people/v2/people/*', method: 'GET' }).at(-1)?.path

test('a person signs in to two churches, switches by a link without a code, and is still there after a restart', async ({
  page,
  service,
}) => {
  await beginLogin(page)
  await logInAsAnn(page, service)

  await openLink(page, 'https://riverside.kirkway.localhost/groups')
  await expect(alert(page, "You're logged into Grace Church but trying to access Riverside Church.")).toBeVisible()
  await lastButton(page, 'Log in').tap()
  await logInAsAnn(page, service)
  await expectScreen(page, 'Groups')
  await expect.poll(personInForce(service)).toBe(`/people/v2/people/${ann.atRiverside}`)

  await openLink(page, 'https://grace.kirkway.localhost/groups')
  await dismissAlert(page, 'Different church', 'Switch to this church')
  await expect.poll(personInForce(service)).toBe(`/people/v2/people/${ann.atGrace}`)
  await expectScreen(page, 'Groups')

  await page.reload()
  await firstScreen(page)
  await expectScreen(page, 'ChurchHome')
  await logOut(page)
  await page.reload()
  await expectScreen(page, 'LoggedOut')
})

test('whoever signs in doesn’t wait for the service’s answer to the logout before', async ({ page, service }) => {
  await beginLogin(page)
  await logInAsAnn(page, service)
  await expect.poll(() => service.control.devices()).toHaveLength(1)
  service.control.disturb({ path: '/push-gateway/*', method: 'DELETE', hold: true })
  await page.evaluate(() => void globalThis.kirkwayTest?.logOut())
  await logInByPhone(page)
  await logInAsAnn(page, service)
})
