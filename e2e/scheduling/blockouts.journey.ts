// Saying when one can't serve, from a phone that is in another zone than the church.
import type { Page } from '@playwright/test'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { answerAlert, button, link, openLink, openScreen, shown } from '../steps.ts'
import { posts, tuesday } from './steps.ts'

test.use({ now: tuesday, timezoneId: 'Europe/Berlin' })

const save = (page: Page) => button(page, 'Save blockout')
const sending = (attributes: object) => ({ body: { data: { attributes } } })
const edit = (page: Page, blockoutId: string, id: string) =>
  openScreen(page, 'ServicesBlockoutScreen', {
    editMode: true,
    blockoutDateActivityGroup: { blockoutDate: { id, blockoutId } },
  })

test('a blockout for the household on the day of the clock change; after a failure only the rest is sent', async ({
  app,
  service,
}) => {
  await openLink(app, 'services/blockouts/new?editMode=true')
  await button(app, 'Starts Tue, Mar 9, 2027').tap()
  await app.getByRole('group', { name: 'Starts' }).getByLabel('Date').fill('2027-03-14')
  await expect(button(app, 'Ends Sun, Mar 14, 2027')).toBeVisible()

  service.control.disturb({ path: '/services/v2/me/household_members/1003/blockouts', status: 422 })
  await save(app).tap()
  await answerAlert(app, 'This blockout was added for some of your household, but not for all.')
  const allDay = sending({ starts_at: '2027-03-14T06:00:00.000Z', ends_at: '2027-03-15T04:59:59.000Z' })
  await expect.poll(() => posts(service)).toMatchObject([allDay, allDay, allDay])
  await save(app).tap()
  await expectScreen(app, 'ChurchHome')
  expect(posts(service).slice(3)).toMatchObject([{ path: '1003/blockouts' }])

  await openScreen(app, 'MyServices')
  await link(app, /^All-day Blockout.*No reason given/).tap()
  await expect(app.getByRole('switch', { name: 'All Day' })).toBeChecked()
  await expect(button(app, 'Delete household blockout')).toBeVisible()
})

test('a new reason leaves the times and the sharing of a blockout in another zone alone', async ({ app, service }) => {
  const times = { starts_at: '2027-03-16T13:00:00.000Z', ends_at: '2027-03-16T15:00:00.000Z', share: true }
  service.control.addBlockout({ id: '9', time_zone: 'America/New_York', ...times })
  service.control.disturb({ path: '/services/v2/me/blockouts/9', hold: true })
  await edit(app, '9', '9001')
  await expect.poll(() => service.control.requests({ path: '/services/v2/me/blockouts/9' })).toHaveLength(1)
  await expect(save(app)).toBeDisabled()
  service.control.settle()

  await expect(button(app, 'Starts Tue, Mar 16, 2027, 9am')).toBeVisible()
  await expect(shown(app, '9–11am EDT is 8–10am CDT at your church.')).toBeVisible()
  await app.getByPlaceholder('Reason (optional)').fill('Conference')
  await save(app).tap()
  await expect.poll(() => posts(service)).toMatchObject([sending({ ...times, reason: 'Conference' })])
})

test("deleting the household's future dates leaves the earlier ones", async ({ app, service }) => {
  await edit(app, '64', '64002')
  await expect(shown(app, 'Every week until Sat, Apr 3, 2027')).toBeVisible()
  await button(app, 'Apply to this date only').tap()
  await app.getByRole('radio', { name: 'Apply to this and future dates' }).tap()
  await button(app, 'Delete future household blockouts').tap()
  await answerAlert(app, 'Delete All Future Blockouts for this Group?')
  await expectScreen(app, 'ChurchHome')
  const left = ['64001', '64002', '64003'].filter((id) => service.control.find({ type: 'BlockoutDate', id }))
  expect(left).toEqual(['64001'])
  expect(posts(service)).toMatchObject([sending({ apply_to: 'future', apply_to_group: true })])
})

test('what the blockout held before is not taken for the change, nor an older blockout for the new one', async ({
  app,
  service,
}) => {
  await edit(app, '63', '63002')
  await button(app, 'Apply to this date only').tap()
  await app.getByRole('radio', { name: 'Apply to this and future dates' }).tap()
  service.control.disturb({ path: '/services/v2/me/blockouts/63/update', status: 500 })
  await save(app).tap()
  await answerAlert(app, 'There was an error updating this blockout.')
  await save(app).tap()
  await expectScreen(app, 'ChurchHome')

  const today = { starts_at: '2027-03-09T06:00:00.000Z', ends_at: '2027-03-10T05:59:59.000Z' }
  service.control.addBlockout({ reason: 'Away', ...today })
  await openLink(app, 'services/blockouts/new')
  await app.getByPlaceholder('Reason (optional)').fill('Away')
  service.control.disturb({ path: '/services/v2/me/blockouts', method: 'POST', status: 500 })
  await save(app).tap()
  await expectScreen(app, 'ChurchHome')
  const own = service.store.owned('Blockout', 'person', { type: 'Person', id: cast.ann })
  expect(own.filter(({ attributes }) => attributes['reason'] === 'Away')).toHaveLength(2)
})

test('what was saved counts, although its answer was lost', async ({ app, service }) => {
  const blockouts = '/services/v2/me/blockouts'
  const lose = (path: string) => service.control.disturb({ path, method: 'POST', afterWork: true, cut: true })
  await edit(app, '63', '63002')
  await app.getByPlaceholder('Reason (optional)').fill('Exam')
  lose(`${blockouts}/63/update`)
  await save(app).tap()
  await expectScreen(app, 'ChurchHome')

  await edit(app, '62', '62001')
  lose(`${blockouts}/62/delete`)
  await button(app, 'Delete').tap()
  await answerAlert(app, /only this one date\.\s.+, 2027/)
  await expectScreen(app, 'ChurchHome')
  expect(service.control.find({ type: 'Blockout', id: '62' })).toBeUndefined()

  // Here even the look-ups fail, and the person thinks better of it.
  const created = () => service.store.all('Blockout').filter(({ attributes }) => attributes['reason'] === 'Away')
  await openLink(app, 'services/blockouts/new')
  await app.getByPlaceholder('Reason (optional)').fill('Away')
  service.control.disturb({ path: blockouts, method: 'POST', afterWork: true, hold: true, cut: true })
  const before = posts(service).length
  await save(app).tap()
  await expect.poll(() => posts(service).length).toBeGreaterThan(before)
  service.control.settle()
  service.control.disturb({ path: '/services/v2/me/*', method: 'GET', cut: true, times: 100 })
  await answerAlert(app, 'We couldn’t find out whether this has worked.')
  service.control.settle()
  await button(app, /^Starts/).tap()
  await app.getByLabel('Date', { exact: true }).fill('2027-03-12')
  await save(app).tap()
  await expectScreen(app, 'ChurchHome')
  const days = created().map((blockout) => service.store.owned('BlockoutDate', 'blockout', blockout)[0]?.attributes)
  expect(days.map((day) => String(day?.['starts_at_utc']).slice(0, 10))).toEqual([
    '2027-03-12',
    '2027-03-12',
    '2027-03-12',
  ])
})
