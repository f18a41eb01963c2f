// From the Groups tab to a group that fits.
import { expect, expectScreen, test } from '../journey.ts'
import { lastButton, openLink, pressBack, pullToRefresh, shown } from '../steps.ts'
import { expectNoSheet, queriesTo, recover, startWith } from './group_steps.ts'

const smallGroups = '/groups/v2/group_types/small-groups/groups'
const openOnes = 'open_signup,request_to_join'

test('the home leads to a type, whose groups are narrowed by tags, campuses and closed ones', async ({
  app,
  service,
}) => {
  const asked = () => queriesTo(service, smallGroups).at(-1)
  await app.getByRole('tab', { name: 'Groups' }).tap()
  await expect(app.getByTestId('Group card')).toHaveText(['Alpha', 'Hikers', 'Recovery'])
  await expect(app.getByRole('link', { name: /^(Small groups|Classes|Youth|Other)/ })).toHaveText([
    /^Small/,
    /^Classes/,
    /^Youth/,
    'Other',
  ])
  await app.getByRole('link', { name: /^Small groups Church is/ }).tap()
  await shown(app, 'Read more').tap()
  await expect(shown(app, 'Read less')).toBeVisible()

  await lastButton(app, 'Select filters').tap()
  await lastButton(app, 'Life stage').tap()
  await app.getByRole('checkbox', { name: 'Parents' }).tap()
  await app.getByRole('checkbox', { name: 'Seniors' }).tap()
  await lastButton(app, 'Done').tap()
  await expect(shown(app, '2 selected')).toBeVisible()
  await expect(app.getByRole('checkbox')).toHaveCount(0)
  await pressBack(app)
  await expectNoSheet(app)
  await expect(lastButton(app, 'Select filters')).toHaveText('')

  await lastButton(app, 'Select filters').tap()
  await app.getByRole('switch').tap()
  await expect.poll(asked).toMatchObject({ filter: 'enrollment', enrollment: `${openOnes},closed` })
  await lastButton(app, 'Day').tap()
  await app.getByRole('radio', { name: 'Thursday' }).tap()
  await expect(app.getByRole('radio')).toHaveCount(0)
  await lastButton(app, 'Done').tap()
  await expect(lastButton(app, 'Select filters')).toHaveText('2')
  await expect(app.getByRole('link', { name: 'Choir' })).toContainText('Closed')
  expect(asked()).toMatchObject({ filter: 'enrollment,tag', enrollment: `${openOnes},closed` })

  await lastButton(app, 'Select campuses').tap()
  await app.getByRole('checkbox', { name: 'Evanston' }).tap()
  await expect.poll(asked).toMatchObject({ filter: 'enrollment,tag,campus', campus_id: '422' })
  await lastButton(app, 'Done').tap()
  await expect(app.getByRole('link', { name: 'Food & Faith' })).toBeVisible()
  await expect(app.getByRole('link', { name: 'Choir' })).toHaveCount(0)

  await lastButton(app, 'Select group type').tap()
  await app.getByRole('radio', { name: 'Classes' }).tap()
  await expect(app.getByRole('link', { name: 'Reading the Psalms' })).toBeVisible()
  await expect(lastButton(app, 'Select filters')).toHaveText('')
})

test('a search begins with Return, is told of, and widens once when it finds nothing', async ({
  page: app,
  service,
}) => {
  await startWith(app, service, { features: { ROLLOUT_filter_default_campus: true } })
  await openLink(app, 'groups/small-groups')
  await expect(lastButton(app, 'Select campuses')).toHaveText('Lincoln Park')
  await lastButton(app, 'Search groups').tap()
  const field = app.getByPlaceholder('Search')
  await field.pressSequentially('Food & Faith')
  await field.press('Enter')
  await expect(app.getByRole('link', { name: 'Food & Faith' })).toBeVisible()
  await expect(app.getByRole('status')).toHaveText('1 group found')
  await field.fill('zzz')
  await field.press('Enter')
  await expect(shown(app, 'We can’t find any groups to match your criteria.')).toBeVisible()
  await lastButton(app, 'Clear filters').tap()
  await expect
    .poll(() =>
      queriesTo(service, smallGroups).map((query) => [query['where[name]'], query['enrollment'], query['campus_id']]),
    )
    .toEqual([
      [undefined, openOnes, '421,0'],
      ['Food & Faith', openOnes, '421,0'],
      ['zzz', openOnes, '421,0'],
      ['zzz', `${openOnes},closed`, '421,0'],
      ['zzz', openOnes, undefined],
    ])
  // Hidden, it would leave nothing to find out why there are no groups.
  await lastButton(app, 'Search groups').tap()
  await expect(field).toHaveValue('zzz')
})

test('an outage is told from a person without groups, a church without any, and filters that find none', async ({
  app,
  service,
}) => {
  const groupCards = app.getByTestId('Group card').filter({ visible: true })
  const screens = [
    ['groups/profile', '/groups/v2/me/groups', groupCards.first(), 'Try Again'],
    ['groups', '/groups/v2/group_types', app.getByRole('link', { name: /^Classes/ })],
    ['groups/small-groups', '/groups/v2/group_types/small-groups', shown(app, 'Read more')],
    ['groups/classes', '/groups/v2/group_types/classes/groups', app.getByRole('link', { name: 'Reading the Psalms' })],
  ] as const
  for (const [link, path, content, button = 'Refresh'] of screens) {
    service.control.disturb({ path, status: 500, times: 100 })
    await openLink(app, link)
    await recover(app, service, button, content)
  }
  expect(queriesTo(service, '/groups/v2/group_types/classes/groups')).toHaveLength(1)
})

test('a pull asks again for both lists of the home that an outage has taken', async ({ app, service }) => {
  service.control.disturb({ path: '/groups/*', status: 500, times: 1000 })
  await openLink(app, 'groups')
  const failureOf = (what: string) => shown(app, `There was a problem loading ${what}. Please refresh to try again.`)
  await expect(failureOf('your groups')).toBeVisible()
  await expect(failureOf('the groups')).toBeVisible()
  service.control.settle()
  await pullToRefresh(failureOf('the groups'))
  await expect(app.getByTestId('Group card').first()).toBeVisible()
  await expect(app.getByRole('link', { name: /^Classes/ })).toBeVisible()
})

test('the choice of a type loads in its sheet, and can be asked for again there', async ({ app, service }) => {
  service.control.disturb({ path: '/groups/v2/group_types', status: 500, times: 100 })
  await openLink(app, 'groups/small-groups')
  await lastButton(app, 'Select group type').tap()
  await recover(app, service, 'Refresh', app.getByRole('radio', { name: 'Classes' }))
})

test.describe('in a church with one type', () => {
  test.use({ scenario: 'one-group-type' })

  test('it opens at once, and the way back doesn’t meet the home', async ({ app }) => {
    await openLink(app, 'groups')
    await expect(app.getByRole('link', { name: 'Early Risers' })).toBeVisible()
    await pressBack(app)
    await expectScreen(app, 'ChurchHome')
  })
})

test('a church that keeps its groups back has no such page, and nothing is read', async ({ page: app, service }) => {
  await startWith(app, service, { built_in_pages: {} })
  await openLink(app, 'groups')
  await expect(shown(app, 'We seem to have strayed off course')).toBeVisible()
  expect(service.control.requests({ path: '/groups/*' })).toEqual([])
})

test('a group’s page shows where it meets and its events, canceled ones too', async ({ app }) => {
  await openLink(app, 'groups/small-groups/food-faith')
  await expect(shown(app, 'June\nOwen')).toBeVisible()
  await expect(lastButton(app, 'Directions')).toBeVisible()
  await expect(app.getByRole('button', { name: /Bread baking/ })).toContainText('Canceled')
  await expect(app.getByRole('button', { name: /Neighbourhood breakfast/ })).toContainText('Shared event')
  await app.getByRole('button', { name: /Neighbourhood breakfast/ }).scrollIntoViewIfNeeded()
  await lastButton(app, 'View all').tap()
  await expect(app.getByTestId('Repeats')).toHaveCount(3)
  await app
    .getByRole('button', { name: /Pasta night/ })
    .filter({ visible: true })
    .tap()
  await expect(shown(app, 'We make the noodles ourselves. Bring an apron.')).toBeVisible()

  await openLink(app, 'groups/events/1102?event=x')
  await expectScreen(app, 'GroupEventDetail')
  await expect(shown(app, 'Canceled')).toBeVisible()
  await openLink(app, 'groups/events/1101')
  await expect(shown(app, 'We make the noodles ourselves. Bring an apron.')).toBeVisible()

  await openLink(app, 'groups/small-groups/online-prayer')
  await expect(lastButton(app, 'Attend online')).toBeVisible()
  await expect(lastButton(app, 'Directions')).toHaveCount(0)
  await openLink(app, 'groups/small-groups/young-parents')
  await expect(shown(app, 'Near Lake Street')).toBeVisible()
  await expect(lastButton(app, 'Directions')).toHaveCount(0)
  await openLink(app, 'groups/small-groups/safe-harbor')
  await expect(shown(app, 'June')).toBeVisible()
  await expect(shown(app, 'Location')).toHaveCount(0)
})
