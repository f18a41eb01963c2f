// A phone that lies on its side, with its camera at the left and its buttons at the right.
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { openLink, shown, tab, topSheet } from '../steps.ts'

test.use({ ...phoneContext({ android: true }), viewport: { width: 800, height: 360 } })

test('the lines stay between these, also in a sheet, and colours reach the edges', async ({ app }) => {
  await app.evaluate(() => globalThis.kirkwayTest?.setSafeArea({ left: 59, right: 48 }))
  await openLink(app, 'my/groups/7')
  await expectScreen(app, 'GroupDetailMemberDashboard')
  const tabBar = app
    .getByRole('tablist')
    .filter({ has: tab(app, 'Resources') })
    .locator('..')
  expect(await tabBar.boundingBox()).toMatchObject({ x: 0, width: 800 })

  await openLink(app, 'profile/edit')
  const line = await shown(topSheet(app), 'Lincoln Park').boundingBox()
  expect(line?.x).toBeGreaterThan(59)
})
