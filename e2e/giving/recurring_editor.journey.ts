import type { Page } from '@playwright/test'
import { refer } from '../../stand-in/src/frame/record_store.ts'
import { fundIds, methodIds, recurringIds } from '../../stand-in/src/samples/sample_giving.ts'
import { expect, test } from '../journey.ts'
import {
  answerAlert,
  bodiesTo,
  button,
  dismissAlert,
  heading,
  leaveAndReturn,
  openLink,
  pressBack,
  radio,
  tapTwice,
  worldOf,
} from '../steps.ts'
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
  await answerAlert(page, 'Discard changes?', 'Discard')

  const { store } = worldOf(service)
  for (const share of store.related(store.get('RecurringDonation', recurringIds.weekly), 'designations')) {
    store.change(share, { attributes: { amount_cents: 2000 } })
  }
  await openEditor(page, '$50.00')
  await expect(amounts(page)).toHaveValue('20.00')
  await button(page, 'Delete recurring donation').tap()
  await answerAlert(page, 'delete this recurring donation? $20.00 Weekly on Sunday: General', 'Delete')
  await expect.poll(() => store.find('RecurringDonation', recurringIds.weekly)).toBeUndefined()
  await expect(page.getByText('$50.00')).toHaveCount(0)

  await openEditor(page, '$35.00')
  await amounts(page).first().fill('12.345')
  // "Delete" comes to lie below.
  await tapTwice(button(page, 'Toggle recurring donation'), page.getByText('Resume'))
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

test('only what was changed is laid over what has become of the gift meanwhile', async ({ page, service }) => {
  const { store } = worldOf(service)
  const weekly = store.get('RecurringDonation', recurringIds.weekly)
  await openEditor(page, '$50.00')
  await amounts(page).fill('60')
  // Another phone has paused it and chosen another card, and a payment was taken.
  store.change(weekly, {
    attributes: { on_hold_indefinitely: true, next_occurrence: '2027-01-10' },
    relationships: { payment_method: refer(store.get('PaymentMethod', methodIds.masterCard)) },
  })
  await button(page, 'Update').tap()
  await expect(page.getByRole('button').filter({ hasText: '$60.00' })).toContainText('On hold')
  expect(weekly).toMatchObject({
    attributes: { on_hold_indefinitely: true, next_occurrence: '2027-01-10' },
    relationships: { payment_method: { id: methodIds.masterCard } },
  })

  await openEditor(page, '$60.00')
  await amounts(page).fill('70')
  service.control.remove({ type: 'RecurringDonation', id: recurringIds.weekly })
  await button(page, 'Update').tap()
  await dismissAlert(page, 'There was a problem loading your recurring donation.')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByText('$60.00')).toHaveCount(0)
})

test('dates that come late cover nothing', async ({ page, service }) => {
  service.control.disturb({ path: startDates, hold: true })
  await openEditor(page, '$50.00')
  await nextDonation(page).tap()
  const sheet = heading(page, 'Next donation')
  await expect(sheet).toBeVisible()
  await pressBack(page)
  await expect(sheet).toHaveCount(0)
  await page.getByLabel('Payment method', { exact: true }).tap()
  await expect(radio(page, visa)).toBeVisible()
  const answer = page.waitForResponse(`**${startDates}`)
  service.control.settle()
  await answer
  await radio(page, visa).tap()
  await nextDonation(page).tap()
  await expect(radio(page, 'Starting Jan 3, 2027')).toBeChecked()
})

test('neither a checked entry nor a second thought moves the day', async ({ page, service }) => {
  const { store } = worldOf(service)
  store.change(store.get('RecurringDonation', recurringIds.split), { attributes: { next_occurrence: '2027-04-02' } })
  await openEditor(page, '$35.00')
  await pick(page, 'Frequency interval', 'Every other week')
  await pick(page, 'Frequency date', 'Friday')
  const toggle = button(page, 'Toggle recurring donation')
  // Who pauses it by ear hears how it stands, not what a press would do.
  await expect(toggle).toHaveAccessibleDescription('Active')
  await toggle.tap()
  await expect(toggle).toHaveAccessibleDescription('On hold')
  await expect(nextDonation(page)).toHaveCount(0)
  await toggle.tap()
  await expect(nextDonation(page)).toContainText('April 2, 2027')
  await button(page, 'Update').tap()
  await expect
    .poll(() => bodiesTo(service, gifts, 'PATCH'))
    .toMatchObject([
      { data: { attributes: { next_occurrence: '2027-04-02', schedule: { biweekly: { weekday: 5 } } } } },
    ])
})

test('a change is told as saved when the service says so, and a deletion whose answer was lost is one', async ({
  page,
  service,
}) => {
  await openEditor(page, '$50.00')
  await amounts(page).fill('60')
  service.control.disturb({ path: gifts, method: 'PATCH', body: '<html>Welcome to our hotel</html>', times: 2 })
  await button(page, 'Update').tap()
  await answerAlert(page, 'There was an error saving your changes.')
  await expect(amounts(page)).toHaveValue('60')

  service.control.disturb({ path: gifts, method: 'DELETE', cut: true, afterWork: true })
  await button(page, 'Delete recurring donation').tap()
  await answerAlert(page, 'Are you sure you want to delete this recurring donation?', 'Delete')
  await expect(page.getByRole('dialog')).toHaveCount(0)
  await expect(page.getByText('$50.00')).toHaveCount(0)
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test('a new schedule is saved only with a date of its own', async ({ page, service }) => {
  await openEditor(page, '$50.00')
  await expect.poll(() => bodiesTo(service, startDates)).toHaveLength(1)
  service.control.disturb({ path: startDates, status: 500, times: 100 })
  await pick(page, 'Frequency interval', 'Twice-Monthly')
  await answerAlert(page, 'There was a problem loading start dates.')
  await button(page, 'Update').tap()
  await answerAlert(page, 'There was a problem loading start dates.')

  await nextDonation(page).tap()
  await dismissAlert(page, 'There was a problem loading start dates.')
  service.control.settle()
  await nextDonation(page).tap()
  await expect(radio(page, 'Starting Jan 1, 2027')).toBeChecked()
  await pressBack(page)
  service.control.disturb({ path: startDates, hold: true, times: 2 })
  await pick(page, 'Frequency interval', 'Monthly')
  await button(page, 'Update').tap()
  await expect(page.getByLabel('Loading spinner')).toBeVisible()
  expect(bodiesTo(service, gifts, 'PATCH')).toEqual([])
  service.control.settle()
  await expect
    .poll(() => bodiesTo(service, gifts, 'PATCH'))
    .toMatchObject([
      { data: { attributes: { next_occurrence: '2027-01-01', schedule: { day_in_month: { day: 1 } } } } },
    ])
})

test('methods that could not be read are not called missing, and are read again when they are wanted, or one was refused', async ({
  page,
  service,
}) => {
  service.control.disturb({ path: '/giving/v2/me/payment_methods', status: 500, times: 100 })
  await openEditor(page, '$50.00')
  await answerAlert(page, 'There was a problem loading payment methods.')
  const method = page.getByRole('combobox', { name: 'Payment method' })
  await expect(method).not.toContainText('No payment method')
  service.control.settle()
  await method.tap()
  await expect(radio(page, visa)).toBeChecked()

  await radio(page, 'MasterCard ∙∙ 4444').tap()
  await expect(method).toContainText('4444')
  service.control.remove({ type: 'PaymentMethod', id: methodIds.masterCard })
  await button(page, 'Update').tap()
  await dismissAlert(page, 'There was an error saving your changes.')
  await expect(method).toContainText('No payment method')
  await button(page, 'Update').tap()
  await dismissAlert(page, 'Please select a payment method for this donation.')

  await pick(page, 'Payment method', visa)
  await pick(page, 'Fund', 'Missions')
  service.control.remove({ type: 'Fund', id: fundIds.missions })
  await button(page, 'Update').tap()
  await dismissAlert(page, 'There was an error saving your changes.')
  await expect(page.getByLabel('Fund', { exact: true })).not.toContainText('Missions')
  await button(page, 'Update').tap()
  await dismissAlert(page, 'Please select a fund and try again.')
})

test('what was typed outlives funds that failed at first, and schedules that are refused later', async ({
  page,
  service,
}) => {
  service.control.disturb({ path: '/giving/v2/funds', status: 500, times: 100 })
  await openEditor(page, '$50.00')
  await dismissAlert(page, 'There was a problem loading funds.')
  service.control.settle()
  await amounts(page).fill('60')
  await pick(page, 'Fund', 'Missions')
  service.control.disturb({ path: '/giving/v2/recurring_donation_schedules', status: 403 })
  await leaveAndReturn(page)
  await dismissAlert(page, 'There was a problem loading donation schedules.')
  await expect(amounts(page)).toHaveValue('60')
  await button(page, 'Update').tap()
  await expect(page.getByRole('button').filter({ hasText: '$60.00' })).toContainText('Missions')
})
