// Whatever is still on its way at the logout reaches nobody.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { signInBen } from '../chat/message_steps.ts'
import { eventGroups, openSundayKids, tick } from '../check-ins/check_in_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { addItem, openEditor } from '../profile/profile_steps.ts'
import { alert, button, input, lastButton, logOut, openLink, shown } from '../steps.ts'
import { inChicago, tuesday } from './week_steps.ts'

test.use({ now: tuesday })
test.beforeEach(({ page }) => inChicago(page))

/** By the path to which it writes: what Ann does. */
const writes: Record<string, (app: Page) => Promise<unknown>> = {
  [eventGroups]: async (app) => {
    await openSundayKids(app)
    await tick(app, 'Cleo', 'Elementary')
    await button(app, 'Next').tap()
  },
  '/groups/v2/groups/11/enroll': async (app) => {
    await openLink(app, 'groups/small-groups/food-faith')
    await lastButton(app, 'Join').tap()
  },
  '/groups/v2/me/groups/7/events': async (app) => {
    await openLink(app, 'my/groups/7/events')
    await lastButton(app, 'Actions').tap()
    await lastButton(app, 'New event').tap()
    await app.getByLabel('Event Name').fill('Soup night')
    await lastButton(app, 'Save').tap()
  },
  [`/people/v2/people/${cast.ann}`]: async (app) => {
    await openEditor(app)
    await input(app, 'Medical notes input').fill('Pollen')
    await addItem(app, 'Phone', '555-0199')
    await button(app, 'Update').tap()
  },
}

const sentTo = ({ control }: StandIn, path: string) =>
  control.requests({ path }).filter(({ method }) => /POST|PATCH/.test(method))

async function leaveUnanswered(app: Page, service: StandIn, outcome: object) {
  const question = alert(app, 'Discard changes?')
  await app.addLocatorHandler(question, () => button(question, 'Discard').tap())
  for (const [path, write] of Object.entries(writes)) {
    for (const method of ['POST', 'PATCH']) service.control.disturb({ path, method, hold: true, ...outcome })
    await write(app)
    await expect.poll(() => sentTo(service, path), path).toHaveLength(1)
  }
}

test('a gift that is still being read at the logout isn’t changed in the next person’s name', async ({
  app,
  service,
}) => {
  const gifts = { path: '/giving/v2/me/recurring_donations/*' }
  await openLink(app, 'giving/profile/recurring-donations')
  await app.getByRole('button').filter({ hasText: '$50.00' }).tap()
  await app.getByLabel('Donation amount').fill('60')
  const before = service.control.requests(gifts).length
  service.control.disturb({ ...gifts, hold: true })
  await lastButton(app, 'Update').tap()
  await expect.poll(() => service.control.requests(gifts)).toHaveLength(before + 1)
  await logOut(app)
  await signInBen(app, service)
  service.control.settle()
  await expect.poll(() => service.control.requests(gifts).at(-1)?.status).toBe(200)
  await openLink(app, 'groups')
  await expect(shown(app, 'Hikers').first()).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
  expect(service.control.requests(gifts)).toHaveLength(before + 1)
})

for (const [kind, outcome] of Object.entries({ successes: {}, failures: { status: 500 } })) {
  test(`late ${kind} are not told to the next person, and leave nothing with them`, async ({ app, service }) => {
    await leaveUnanswered(app, service, outcome)
    await logOut(app)
    await expectScreen(app, 'LoggedOut')
    await signInBen(app, service)
    service.control.settle()
    const answered = () => Object.keys(writes).every((path) => sentTo(service, path).every(({ status }) => status))
    await expect.poll(answered).toBe(true)
    await openLink(app, 'groups')
    await expect(shown(app, 'Hikers').first()).toBeVisible()
    await expect(alert(app)).toHaveCount(0)
    // The editor would have sent it next, with Ben's token.
    expect(service.control.requests({ path: `/people/v2/people/${cast.ann}/phone_numbers` })).toEqual([])
  })
}
