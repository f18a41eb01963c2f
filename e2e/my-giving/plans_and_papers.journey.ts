import type { Page } from '@playwright/test'
import { riverside } from '../../stand-in/src/samples/sample_churches.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { setSwitches } from '../giving/giving_steps.ts'
import { expect, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  bodiesTo,
  button,
  dismissAlert,
  leaveAndReturn,
  openLink,
  pressBack,
  radio,
  shown,
  shownWith,
  tapTwice,
  worldOf,
} from '../steps.ts'
import { asked, laterPages, link, scrollTo, sharedFiles, skeleton } from './my_giving_steps.ts'

const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text })

test.use({ timezoneId: 'Pacific/Honolulu' })

test('the recurring list follows its editor', async ({ app, service }) => {
  await openLink(app, 'giving/profile/recurring-donations')
  await expect(row(app, '$35.00')).toContainText('General, Missions')
  await expect(row(app, '$15.00').getByTestId('warning-icon')).toBeVisible()
  await expect(app.getByTestId('warning-icon')).toHaveCount(1)

  await row(app, '$50.00').tap()
  await button(app, 'Toggle recurring donation').tap()
  await button(app, 'Update').tap()
  await expect(row(app, '$50.00')).toContainText('On hold')
  await row(app, '$50.00').tap()
  await button(app, 'Delete recurring donation').tap()
  const gifts = '/giving/v2/me/recurring_donations/*'
  service.control.disturb({ path: gifts, method: 'DELETE', afterWork: true, hold: true })
  await answerAlert(app, 'Are you sure', 'Delete')
  await expect.poll(() => service.control.requests({ path: gifts, method: 'DELETE' })).toHaveLength(1)
  await leaveAndReturn(app, 3_600_000)
  service.control.settle()
  await expect(row(app, '$50.00')).toHaveCount(0)
  await expect(row(app, '$35.00')).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
})

test('adding a bank account by hand takes the editor away, but asks before changes go, and ends at the list', async ({
  app,
}) => {
  await openLink(app, 'giving/profile/recurring-donations')
  await row(app, '$15.00').tap()
  await app.getByLabel('Donation amount').fill('20')
  await app.getByRole('combobox', { name: 'Payment method' }).tap()
  await button(app, 'Add bank account').tap()
  await dismissAlert(app, 'Discard changes?', "Don't leave")
  await expect(app.getByLabel('Donation amount')).toHaveValue('20')
  await button(app, 'Add bank account').tap()
  await answerAlert(app, 'Discard changes?', 'Discard')
  await expect(app.getByRole('dialog')).toHaveCount(0)
  await shownWith(app, 'Manual verification').tap()
  await app.getByLabel('Account Number', { exact: true }).fill('000123456789')
  await app.getByLabel('Routing Number', { exact: true }).fill('110000000')
  await button(app, 'Next').tap()
  await button(app, 'Done').tap()
  await row(app, '$35.00').tap()
  await expect(app.getByLabel('Donation amount').first()).toHaveValue('25.00')
})

test('pledges come also to who left while they were loading', async ({ app, service }) => {
  await openLink(app, 'giving/profile')
  await expect(link(app, 'Pledges')).toBeVisible()
  service.control.disturb({ path: '/giving/v2/me/pledges', hold: true })
  await link(app, 'Pledges').tap()
  await expect(skeleton(app)).toBeVisible()
  await expect.poll(() => asked(service, '/giving/v2/me/pledges', 'per_page')).toContain(null)
  await pressBack(app)
  await link(app, 'Pledges').tap()
  service.control.settle()

  const fill = (name: string) => app.getByTestId('pledge').filter({ hasText: name }).getByTestId('pledge-fill')
  await expect(fill('$1,000 to New Roof')).toHaveText('25%')
  await expect(fill('Wells in Kenya')).toHaveText('')
  await expect(shownWith(app, '(Ann: $600 / Ben: $400)')).toBeVisible()
  await shown(app, '130%').scrollIntoViewIfNeeded()
  await expect(shown(app, '130%')).toBeInViewport({ ratio: 1 })
})

test('a statement opens once, and can be shared when it has come', async ({ app, service }) => {
  service.control.disturb({ path: '/giving/statements/*', hold: true })
  await openLink(app, 'giving/profile/statements')
  await row(app, '1/1/2024 - 12/31/2024').evaluate((element: HTMLElement) => {
    element.click()
    element.click()
  })
  await expect(app.getByRole('dialog')).toHaveCount(1)
  await expect(app.getByRole('dialog').getByTestId('loading-indicator')).toBeVisible()
  await expect(button(app, 'Share PDF')).toHaveCount(0)
  service.control.settle()
  await button(app, 'Share PDF').tap()
  await expect
    .poll(() => sharedFiles(app))
    .toEqual([{ fileName: '2024 Giving Statement.pdf', mimeType: 'application/pdf' }])
  await button(app, 'Done').tap()
  await expect(app.getByRole('dialog')).toHaveCount(0)
})

test('a second tap on the way to the mails chooses none, however late their page comes', async ({ app, service }) => {
  const now = () => app.evaluate(() => Date.now())
  await openLink(app, 'giving/profile')
  await link(app, 'Notifications').waitFor()
  await app.route('**/*.js', async (route) => {
    const asked = await now()
    await expect.poll(now).toBeGreaterThan(asked + 1000)
    await route.continue()
  })
  await tapTwice(link(app, 'Notifications'), radio(app, 'All emails'))
  await expect(radio(app, 'All emails')).toBeChecked()
  expect(bodiesTo(service, '/giving/v2/me', 'PATCH')).toEqual([])
})

test('receipt choices are marked at once, and saved one by one in the order of the taps', async ({ app, service }) => {
  const never = radio(app, 'Never email me donations receipts')
  const always = radio(app, 'Always email me donation receipts')
  const saves = () => bodiesTo(service, '/giving/v2/me', 'PATCH')
  const save = (attributes: object) => ({ data: { attributes } })
  await openLink(app, 'giving/profile/notifications')
  await expect(always).toBeChecked()
  // Another phone has chosen meanwhile.
  const profile = worldOf(service).store.get('GivingProfile', ann.atGrace)
  profile.attributes['sends_receipts'] = 'never'
  await radio(app, ann.secondEmail).tap()
  await radio(app, 'All emails').tap()
  await expect
    .poll(saves)
    .toEqual([
      save({ giving_preferred_email_address: ann.secondEmail }),
      save({ giving_preferred_email_address: null }),
    ])
  await expect(never).toBeChecked()

  service.control.disturb({ path: '/giving/v2/me', method: 'PATCH', hold: true })
  await always.tap()
  await expect(always).toBeChecked()
  await never.tap()
  await expect(never).toBeChecked()
  service.control.settle()
  await expect
    .poll(() => saves().slice(2))
    .toEqual([save({ sends_receipts: 'always' }), save({ sends_receipts: 'never' })])

  service.control.disturb({ path: '/giving/v2/me', method: 'PATCH', status: 500, times: 2 })
  await always.tap()
  await answerAlert(app, 'There was a problem updating your Giving prefrences.')
  await expect(never).toBeChecked()

  const failedReads = () =>
    service.control.requests({ path: '/giving/v2/me', method: 'GET' }).filter(({ status }) => status === 500).length
  service.control.disturb({ path: '/giving/v2/me', method: 'GET', status: 500, times: 100 })
  await always.tap()
  await expect.poll(failedReads).toBeGreaterThan(3)
  await expect(always).toBeChecked()
})

test.describe('in a church that writes the day first', () => {
  test.use({ scenario: 'giving-on-the-web' })
  test.beforeEach(({ service }) => void setSwitches(service, { monorepo_my_giving: false }, riverside))

  test('so does a statement', async ({ app }) => {
    await openLink(app, 'giving/profile/statements')
    await expect(shownWith(app, '1/01/2024 - 31/12/2024')).toBeVisible()
  })
})

test.describe('after years of giving', () => {
  test.use({ scenario: 'long-history' })

  test('each page is read once, and a recycled row opens its own gift', async ({ app, service }) => {
    await openLink(app, 'giving/profile/pledges')
    await scrollTo(shownWith(app, 'to Campaign 60'))
    expect(laterPages(service, '/giving/v2/me/pledges')).toEqual(['25', '50'])

    await openLink(app, 'giving/profile/recurring-donations')
    await expect(row(app, '$35.00')).toBeVisible()
    expect(laterPages(service, '/giving/v2/me/recurring_donations')).toEqual([])
    await scrollTo(row(app, '$1,101.00'))
    await row(app, '$1,101.00').tap()
    await expect(app.getByLabel('Donation amount')).toHaveValue(/^1,?101\.00$/)
  })
})
