import type { Page } from '@playwright/test'
import { fundIds, recurringIds } from '../../stand-in/src/samples/sample_giving.ts'
import { expect, test } from '../journey.ts'
import { answerAlert, bodiesTo, button, openLink, pressBack, radio, worldOf } from '../steps.ts'
import { pick, visa } from './giving_steps.ts'

const gifts = '/giving/v2/me/recurring_donations/*'
const startDates = '/giving/v2/recurring_donation_start_dates'
const amounts = (page: Page) => page.getByLabel('Donation amount')
const nextDonation = (page: Page) => page.getByLabel('Next donation', { exact: true })

const openEditor = (page: Page, amount: string) => page.getByRole('button').filter({ hasText: amount }).tap()

test.use({ now: '2026-12-28T10:00:00-06:00', timezoneId: 'Europe/Berlin' })
test.beforeEach(({ app }) => openLink(app, 'giving/profile/recurring-donations'))

test('the editor shows the gift as the service has it now, and saves, pauses and deletes it', async ({
  page,
  service,
}) => {
  await openEditor(page, '$50.00')
  await expect(amounts(page)).toHaveValue('50.00')
  await expect(nextDonation(page)).toContainText('January 3, 2027')
  await nextDonation(page).tap()
  await expect(radio(page, 'Starting Jan 3, 2027')).toBeChecked()
  await radio(page, 'Jan 10, 2027').tap()
  await expect(radio(page, 'Jan 10, 2027')).toHaveCount(0)
  await pressBack(page)

  const { store } = worldOf(service)
  for (const share of store.related(store.get('RecurringDonation', recurringIds.weekly), 'designations')) {
    store.change(share, { attributes: { amount_cents: 2000 } })
  }
  await openEditor(page, '$50.00')
  await expect(amounts(page)).toHaveValue('20.00')
  await button(page, 'Delete recurring donation').tap()
  await answerAlert(page, 'Are you sure you want to delete this recurring donation?', 'Delete')
  await expect.poll(() => store.find('RecurringDonation', recurringIds.weekly)).toBeUndefined()
  await expect(page.getByText('$50.00')).toHaveCount(0)

  await openEditor(page, '$35.00')
  await amounts(page).first().fill('12.345')
  await button(page, 'Toggle recurring donation').tap()
  await button(page, 'Update').tap()
  await expect
    .poll(() => bodiesTo(service, gifts, 'PATCH'))
    .toMatchObject([
      {
        data: { attributes: { on_hold_indefinitely: true, schedule: { biweekly: { weekday: 5 } } } },
        included: [
          { attributes: { amount: '12.34' } },
          { attributes: { amount: '10.00' }, relationships: { fund: { data: { id: fundIds.missions } } } },
        ],
      },
    ])

  await openEditor(page, '$15.00')
  await button(page, 'Update').tap()
  await answerAlert(page, 'Please select a payment method for this donation.')
})

test('a sheet that is closed too early tells no lies afterwards', async ({ page, service }) => {
  await openEditor(page, '$50.00')
  service.control.disturb({ path: gifts, method: 'PATCH', hold: true })
  await amounts(page).fill('51')
  await button(page, 'Update').tap()
  await expect.poll(() => bodiesTo(service, gifts, 'PATCH')).toHaveLength(1)
  await pressBack(page)
  await openEditor(page, '$50.00')
  await amounts(page).fill('52')
  service.control.settle()
  await expect(page.getByText('$51.00')).toBeAttached()
  await expect(amounts(page)).toHaveValue('52')

  service.control.disturb({ path: gifts, method: 'DELETE', cut: true, afterWork: true })
  await button(page, 'Delete recurring donation').tap()
  await answerAlert(page, 'Are you sure you want to delete this recurring donation?', 'Delete')
  await answerAlert(page, 'There was an error deleting the recurring donation from your account.')
  await pressBack(page)
  await expect(page.getByText('$51.00')).toHaveCount(0)
})

test('a new schedule is saved only with a date of its own', async ({ page, service }) => {
  await openEditor(page, '$50.00')
  await expect.poll(() => bodiesTo(service, startDates)).toHaveLength(1)
  service.control.disturb({ path: startDates, status: 500, times: 100 })
  await pick(page, 'Frequency interval', 'Twice-Monthly')
  await answerAlert(page, 'There was a problem loading start dates.')
  await button(page, 'Update').tap()
  await answerAlert(page, 'There was a problem loading start dates.')

  service.control.settle()
  service.control.disturb({ path: startDates, hold: true })
  await pick(page, 'Frequency interval', 'Monthly')
  await button(page, 'Update').tap()
  await expect(button(page, 'Update')).toHaveCount(0)
  expect(bodiesTo(service, gifts, 'PATCH')).toEqual([])
  service.control.settle()
  await expect
    .poll(() => bodiesTo(service, gifts, 'PATCH'))
    .toMatchObject([
      { data: { attributes: { next_occurrence: '2027-01-01', schedule: { day_in_month: { day: 1 } } } } },
    ])
})

test('methods that could not be read are not called missing, and are read again when they are wanted', async ({
  page,
  service,
}) => {
  service.control.disturb({ path: '/giving/v2/me/payment_methods', status: 500, times: 2 })
  await openEditor(page, '$50.00')
  await answerAlert(page, 'There was a problem loading payment methods.')
  const method = page.getByRole('combobox', { name: 'Payment method' })
  await expect(method).not.toContainText('No payment method')
  await method.tap()
  await expect(radio(page, visa)).toBeChecked()
})
