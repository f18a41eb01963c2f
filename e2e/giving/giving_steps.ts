import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect } from '../journey.ts'
import { button, openLink, radio } from '../steps.ts'

export const visa = 'Visa ∙∙ 4242'

export const setSwitches = (service: StandIn, attributes: Record<string, unknown>, church = grace) =>
  service.control.change({ type: 'GivingSettings', id: church, attributes })

export const callsOf = (page: Page, operation: string) =>
  page.evaluate(
    (name) =>
      globalThis.kirkwayTest?.serviceCalls.filter((call) => call.operation === name).map(({ details }) => details[0]),
    operation,
  )

/** Taps the field, then the entry in its sheet. */
export async function pick(page: Page, field: string, entry: string) {
  await page.getByLabel(field, { exact: true }).tap()
  await radio(page, entry).tap()
  await expect(radio(page, entry)).toHaveCount(0)
}

/** By way of the pad. */
export async function openForm(page: Page, amount: string, method?: string) {
  await openLink(page, `giving?default_amount=${amount}`)
  await button(page, 'Next').tap()
  await expect(button(page, 'Payment method')).toBeVisible()
  if (method) await pick(page, 'Payment method', method)
}

export async function typeCard(page: Page, number: string) {
  await page.getByLabel('Card number').fill(number)
  await page.getByLabel('Expiration date').fill('0127')
  await page.getByLabel('Security code').fill('222')
  await expect(button(page, 'Save')).toHaveCount(0)
  await page.getByLabel('Postal code').fill('92009')
}
