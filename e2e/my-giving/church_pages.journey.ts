import type { Locator, Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { answerAlert, button, openLink, pressBack, shownWith } from '../steps.ts'
import { asked, sharedFiles, title } from './my_giving_steps.ts'

const pageLink = (page: Page, name: string) =>
  page.locator('iframe[title="My giving"]').last().contentFrame().getByRole('link', { name, exact: true })

/** A page ignores a tap that follows another at once. */
const follow = (link: Locator, result: Locator) =>
  expect(async () => {
    if (!(await result.isVisible())) await link.tap({ timeout: 2000 })
    await expect(result).toBeVisible({ timeout: 1000 })
  }).toPass()

test.use({ scenario: 'giving-on-the-web' })

test('the church’s pages give their titles, and leave payment methods to the app', async ({ app }) => {
  await openLink(app, 'giving/profile')
  await expect(title(app, 'Overview')).toBeVisible()
  await pageLink(app, 'Payment methods in your account').tap()
  await expectScreen(app, 'MyPaymentMethodsList')
  await pressBack(app)
  await pageLink(app, 'All donations').tap()
  await expect(title(app, 'Donation history')).toBeVisible()
  await expectScreen(app, 'MyGiving')

  await openLink(app, 'giving/profile/pledges')
  await expect(title(app, 'Planned giving')).toBeVisible()
})

test('their files open in the preview, which tells of a failure', async ({ app, service }) => {
  const share = button(app, 'Share Download')
  const sheet = app.getByRole('dialog')
  const close = async () => {
    await button(app, 'Done').tap()
    await expect(sheet).toHaveCount(0)
  }
  await openLink(app, 'giving/profile/statements')
  // The request for the name passes; the one for the file is held.
  service.control.disturb({ path: '/giving/statements/*' })
  service.control.disturb({ path: '/giving/statements/*', hold: true })
  await follow(pageLink(app, '2024 Giving Statement'), sheet)
  await expect(title(app, '2024 Giving Statement.pdf')).toBeVisible()
  await expect(share).toBeDisabled()
  service.control.settle()
  await share.tap()
  await close()

  service.control.disturb({ path: '/giving/statements/*', status: 500 })
  await follow(pageLink(app, 'PDF'), sheet)
  await expect(shownWith(app, 'Failed to load file. Please try again.')).toBeVisible()
  await expect(share).toBeDisabled()
  await close()

  await openLink(app, 'giving/profile/donations')
  await follow(pageLink(app, 'Export history'), sheet)
  await expect(shownWith(app, 'Date,Amount,Funds')).toBeVisible()
  await share.tap()
  await expect
    .poll(() => sharedFiles(app))
    .toEqual([
      { fileName: '2024 Giving Statement.pdf', mimeType: 'application/pdf' },
      { fileName: 'donation-history.csv', mimeType: 'text/csv' },
    ])
})

test.describe('on Android', () => {
  test.use({ ...phoneContext({ android: true }), now: '2027-03-14T10:00:00Z' })

  test('the export opens in the browser, also after a signing that has failed', async ({ app, service }) => {
    await openLink(app, 'giving/profile/donations')
    await expect(pageLink(app, 'Export history')).toBeVisible()
    service.control.disturb({ path: '/oauth/token', cut: true, times: 100 })
    await app.clock.setSystemTime('2027-03-15T10:00:00Z')
    await pageLink(app, 'Export history').tap()
    const failure = 'We were unable to open that page because of a temporary failure.'
    await expect(shownWith(app, failure)).toBeVisible()

    service.control.settle()
    await answerAlert(app, failure, 'Try Again')
    await expect.poll(() => asked(service, '/giving/history/download', 'source')).toEqual(['kwa'])
    await expect(button(app, 'Share Download')).toHaveCount(0)
  })
})
