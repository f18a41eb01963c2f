import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import { donationIds } from '../../stand-in/src/samples/sample_giving_history.ts'
import { openForm, visa } from '../giving/giving_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { answerAlert, button, dismissAlert, openLink, openScreen, pressBack, shownWith } from '../steps.ts'
import { asked, laterPages, link, scrollTo, title } from './my_giving_steps.ts'

const history = '/giving/v2/me/profile_donations'
const rows = (page: Page) => link(page, 'Donation details')
const row = (page: Page, text: string) => rows(page).filter({ hasText: text })
const filter = (page: Page) => page.getByLabel('Toggle nondeductible donations')

test('from the pad to the history, which comes page by page and has a new gift first', async ({ app, service }) => {
  await app.getByRole('tab', { name: 'Give' }).tap()
  await button(app, 'My giving').tap()
  await expect(title(app, 'Overview')).toBeVisible()
  await expect(link(app, 'Pledges')).toBeVisible()
  await app.getByRole('button', { name: 'Contact us' }).tap()
  await expect(shownWith(app, 'Email address: giving@grace.example')).toBeVisible()
  await button(app, 'Cancel').tap()

  await link(app, 'Donation history').tap()
  await link(app, 'In-Kind Donations').tap()
  await row(app, 'Twelve winter coats').tap()
  await expect(shownWith(app, 'by Ann Smith')).toBeVisible()
  await expect(shownWith(app, 'Fair Market Value')).toHaveCount(0)
  await pressBack(app)
  await row(app, 'Upright piano').tap()
  await expect(shownWith(app, '$1,200.00')).toBeVisible()
  await pressBack(app)
  await pressBack(app)

  await link(app, 'Monetary Donations').tap()
  await expect(row(app, '$60.00')).toContainText('Failed')
  await expect(row(app, '$30.00').getByLabel('Given by someone else')).toBeVisible()
  await expect(row(app, '$50.00').getByLabel('Given by someone else')).toHaveCount(0)
  await scrollTo(row(app, '$159.00'))
  expect(laterPages(service, history)).toEqual(['25', '50'])

  await app.getByRole('tab', { name: 'Home' }).tap()
  await openForm(app, '12.34', visa)
  await app.getByRole('button', { name: /^Give \$/ }).tap()
  await button(app, 'Done').tap()
  await openLink(app, 'giving/profile/donations')
  await expect(rows(app).first()).toContainText('$12.34')
  await expect(rows(app).first()).toBeInViewport()
})

test('a list that did not load never reads as empty, and can be asked for again', async ({ app, service }) => {
  const lists = [
    ['donations', history, 'There was a problem loading your donation history.', '$75.00'],
    [
      'recurring-donations',
      '/giving/v2/me/recurring_donations',
      'There was a problem loading Giving information.',
      '$35.00',
    ],
    ['pledges', '/giving/v2/me/pledges', 'There was a problem loading your pledges.', 'New Roof'],
  ] as const
  for (const [screen, path, alert, gift] of lists) {
    service.control.disturb({ path, status: 500, times: 100 })
    await openLink(app, `giving/profile/${screen}`)
    await answerAlert(app, alert)
    await expect(button(app, 'Try Again')).toBeVisible()
    await expect(shownWith(app, /^No .*(donations|pledges)/)).toHaveCount(0)
    service.control.settle()
    await button(app, 'Try Again').tap()
    await expect(shownWith(app, gift)).toBeVisible()
    await app.getByRole('tab', { name: 'Home' }).tap()
  }
})

test('a history that breaks off says so, keeps what it shows, and can be read on', async ({ app, service }) => {
  // The first page passes.
  service.control.disturb({ path: history })
  service.control.disturb({ path: history, status: 500, times: 100 })
  await openLink(app, 'giving/profile/donations')
  await dismissAlert(app, 'There was a problem loading your donation history.')
  await expect(row(app, '$75.00')).toBeVisible()
  service.control.settle()
  const tryAgain = app.getByText('Try again')
  await scrollTo(tryAgain)
  await tryAgain.tap()
  await scrollTo(row(app, '$159.00'))
})

test('the filter stays in reach when its list fails, outlives the app, and is known before the first request', async ({
  app,
  service,
}) => {
  await openLink(app, 'giving/profile/donations')
  await expect(row(app, '$1,250.00')).toContainText('Check: First Community Bank')
  await expect(row(app, '$30.00')).toHaveAccessibleDescription(/, Given by someone else, Recurring$/)
  await filter(app).tap()
  await expect(row(app, '$20.00')).toBeVisible()
  await expect(row(app, '$1,250.00')).toHaveCount(0)
  await filter(app).tap()

  await app.reload()
  await firstScreen(app)
  await openLink(app, 'giving/profile/donations')
  await expect(row(app, '$1,250.00')).toBeVisible()
  service.control.disturb({ path: history, status: 500, times: 100 })
  await filter(app).tap()
  await answerAlert(app, 'There was a problem loading your donation history.')
  await filter(app).tap()
  await expect(row(app, '$1,250.00')).toBeVisible()
  service.control.settle()
  await filter(app).tap()
  await expect(row(app, '$20.00')).toBeVisible()

  await app.goto('about:blank')
  const before = asked(service, history, 'filter').length
  await app.goto(`/?link=${encodeURIComponent('kirkway://giving/profile/donations')}`)
  await expect(filter(app)).toBeChecked()
  await expect(row(app, '$20.00')).toBeVisible()
  expect(new Set(asked(service, history, 'filter').slice(before))).toEqual(new Set(['tax_deductible']))
})

test('the detail of each kind of gift, and the editor behind one’s own recurring gift', async ({ app }) => {
  const open = (donation_id: string) => openScreen(app, 'DonationDetail', { donation_id })
  const details: [string, (string | RegExp)[]][] = [
    [donationIds.twoFunds, ['$120.00', 'FUNDS', '$80.00', '$40.00', '∙∙ 4242 Exp. 12/27']],
    [donationIds.pending, [/^Pending$/, 'First Community Bank ∙∙ 1234']],
    [donationIds.refunded, ['Refunded']],
    [donationIds.withoutSource, ['$18.00', 'Nondeductible']],
    [donationIds.withSource, ['Check: First Community Bank', 'Nondeductible']],
    [donationIds.bensRecurring, ['by Ben Smith', 'RECURRING']],
  ]
  for (const [id, texts] of details) {
    await open(id)
    for (const text of texts) await expect(shownWith(app, text)).toBeVisible()
    await expect(link(app, 'Edit')).toHaveCount(0)
  }

  await open(donationIds.recurring)
  await link(app, 'Edit').tap()
  await button(app, 'Delete recurring donation').tap()
  await answerAlert(app, 'Are you sure', 'Delete')
  await expect(shownWith(app, 'RECURRING')).toHaveCount(0)
  await expect(title(app, '$50.00')).toBeVisible()
})

test.describe('who has never given', () => {
  test.use({ scenario: 'nothing-given' })

  test('has no pledges to open, no choice of histories, and empty lists', async ({ app }) => {
    await openLink(app, 'giving/profile')
    const lists = {
      'Donation history': 'No donations yet.',
      'Recurring donations': 'No recurring donations.',
      Statements: 'No statements.',
    }
    for (const [name, text] of Object.entries(lists)) {
      await link(app, name).tap()
      await expect(shownWith(app, text)).toBeVisible()
      await pressBack(app)
      await expectScreen(app, 'MyGiving')
    }
    await expect(link(app, 'Pledges')).toHaveCount(0)
  })
})
