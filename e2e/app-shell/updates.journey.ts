// What people with an older version of the app see, as the maker's release information wants it.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, openedLinks, pressBack, tapTwice } from '../steps.ts'

const path = '/apps/kirkway/current_version.json'
const heading = (page: Page, name: string) => page.getByRole('heading', { name })

/**
 * The version and both flags stay the same in each call, so lastForcedUpdate alone decides the
 * outcome: '1.2.0' brings the blocking screen, '1.0.0' only an offer that can be skipped, although
 * forceUpdate is true both times.
 */
function publishRelease(service: StandIn, lastForcedUpdate: string): void {
  const release = { version: '1.10.0', forceUpdate: true, lastForcedUpdate, suggestUpdate: true }
  service.control.disturb({ path, body: { ios: release }, times: 9 })
}

test('a version that may no longer run shows only the way to the store, even before it has started', async ({
  app,
  service,
}) => {
  publishRelease(service, '1.2.0')
  // The launch ends only when the service knows this campus.
  service.control.disturb({ path: '/global/v2/campuses/421', hold: true })
  await app.reload()
  await expect(heading(app, 'Upgrade required')).toBeVisible()
  await expect(app.getByLabel('Loading spinner')).toHaveCount(0)
  await expect(app.getByRole('tab')).toHaveCount(0)

  await button(app, 'Update Kirkway App').tap()
  // Nothing can open the store's scheme until installApp has registered it, so the first tap must
  // leave the list empty; the same button then works.
  expect(await openedLinks(app)).toEqual([])
  await app.evaluate(() => globalThis.kirkwayTest?.installApp('itms-apps'))
  await button(app, 'Update Kirkway App').tap()
  await expect.poll(() => openedLinks(app)).toEqual([expect.stringMatching(/^itms-apps:\/\/apps\.apple\.com\/app\/id/)])
  // Back must not get round the block, unlike the offer in the next test, which back does close.
  await pressBack(app)
  await expect(heading(app, 'Upgrade required')).toBeVisible()
})

test('a newer version is offered at each start, and can be skipped', async ({ app, service }) => {
  const offer = heading(app, 'There’s a new version of Kirkway App available!')
  publishRelease(service, '1.0.0')
  await app.reload()
  await button(app, 'Skip this version').tap()
  await expect(offer).toHaveCount(0)
  await expectScreen(app, 'ChurchHome')
  await app.goto('/?link=kirkway://giving')
  // A digit lies below.
  await tapTwice(button(app, 'Skip this version'))
  // A second tap falling through to the keypad would have entered an amount and enabled this
  // button.
  await expect(button(app, 'Next')).toBeDisabled()
  await app.reload()
  await expect(offer).toBeVisible()
  await pressBack(app)
  await expect(offer).toHaveCount(0)
})

test('nobody is bothered when there is no release information', async ({ app, service }) => {
  const calls = () => app.evaluate(() => JSON.stringify(globalThis.kirkwayTest?.serviceCalls))
  for (const failure of [{ status: 404 }, { body: { windows: {} } }, { cut: true }]) {
    service.control.disturb({ path, ...failure, times: 9 })
    await app.reload()
    await expectScreen(app, 'ChurchHome')
    // Splitting at the message gives one piece more than there are matches: one report makes two
    // pieces, and 2 - 1 is 1. Each round expects 1 again, because the reload starts a new record.
    await expect.poll(async () => (await calls()).split('Check for updates error').length - 1).toBe(1)
    await expect(heading(app, 'Upgrade required')).toHaveCount(0)
    await expect(button(app, 'Skip this version')).toHaveCount(0)
    // Clears what is left of the nine answers, so that the next round meets its own failure only.
    service.control.settle()
  }
})
