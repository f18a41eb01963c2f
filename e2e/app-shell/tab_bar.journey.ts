import type { Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import { addMenu } from '../../stand-in/src/areas/published-pages/index.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { liveChannels, worldOf } from '../steps.ts'

const tabs = (page: Page) => page.getByRole('tab')

/** Only then does the app hear what is announced. */
const appListens = ({ control }: StandIn) =>
  expect
    .poll(() => liveChannels({ control }))
    .toEqual(
      expect.arrayContaining([expect.stringContaining('kirkway_app_menu'), expect.stringContaining('draft_mode')]),
    )

function startDraftMode({ environments }: StandIn, person: string) {
  const { world } = environments.development
  const relationships = { person: { type: 'Person', id: person } }
  world.announce(world.store.add({ type: 'DraftMode', church: grace, relationships }), 'started')
}

test('a menu of nine has four tabs and a page for the rest, a new one of five needs none', async ({ app, service }) => {
  await expect(tabs(app)).toHaveText(['Home', 'Give', 'Groups', 'Check-In', 'More'])
  await app.getByRole('tab', { name: 'More' }).tap()
  await expect(app.getByRole('button', { name: 'Events' })).toBeVisible()
  await app.getByRole('button', { name: 'Directory' }).tap()
  await expectScreen(app, 'Directory')

  await appListens(service)
  const { world } = service.environments.development
  const labels = ['Home', 'Giving', 'Groups', 'Calendar', 'Directory']
  const items = labels.map((label) => ({ label, icon: 'bell', uri: `/${label.toLowerCase()}` }))
  world.announce(addMenu(world, { church: grace, items }), 'created')
  // Once the icon font has come, the bell is a letter before each label.
  await expect(tabs(app)).toHaveText(labels.map((label) => new RegExp(`^\\W?${label}$`)))
  await expect(app.getByRole('tab', { name: 'Directory', selected: true })).toBeVisible()
})

test('a church without a menu gets tabs for what it uses', async ({ page, service }) => {
  const { store } = worldOf(service)
  const unused = store.all('ActiveApp', grace).filter(({ attributes }) => attributes['name'] !== 'Giving')
  for (const record of [...store.all('KirkwayMenu', grace), ...unused]) store.remove(record)
  await page.goto('/')
  await signIn(page)
  await expect(tabs(page)).toHaveText(['Home', 'Give'])
})

test("whoever looks at the church's drafts is told so, and can leave them at once", async ({ app, service }) => {
  await appListens(service)
  startDraftMode(service, '1002')
  startDraftMode(service, ann.atGrace)
  await expect(tabs(app)).toHaveText(['Home', 'Groups', 'Check-In', 'Events', 'Directory'])

  await app.getByRole('button', { name: 'Draft Preview Mode' }).tap()
  await expect(app.getByRole('alertdialog', { name: '📝 Draft Mode' })).toBeVisible()
  await app.getByRole('button', { name: 'Exit Draft Mode' }).tap()
  await expect(tabs(app)).toHaveText(['Home', 'Give', 'Groups', 'Check-In', 'More'])
  await expect(app.getByText('Draft Preview Mode')).toHaveCount(0)
})
