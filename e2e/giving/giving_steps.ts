import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect } from '../journey.ts'

export const visa = 'Visa ∙∙ 4242'

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })
export const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true })

export const openLink = (page: Page, path: string) =>
  page.evaluate((address) => globalThis.kirkwayTest?.openLink(address), `kirkway://${path}`)

export const pressBack = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pressBack())

export async function goAwayAndReturn(page: Page) {
  await page.evaluate(() => globalThis.kirkwayTest?.setAppState('background'))
  await page.evaluate(() => globalThis.kirkwayTest?.setAppState('active'))
}

export const setSwitches = (service: StandIn, attributes: Record<string, unknown>, church = grace) =>
  service.control.change({ type: 'GivingSettings', id: church, attributes })

/** The bodies of the writes that the service has got. */
export const sent = (service: StandIn, path: string, method = 'POST') =>
  service.control.requests({ path, method }).map(({ body }) => body)

export const callsOf = (page: Page, operation: string) =>
  page.evaluate(
    (name) =>
      globalThis.kirkwayTest?.serviceCalls.filter((call) => call.operation === name).map(({ details }) => details[0]),
    operation,
  )

/** Reads the alert and closes it. */
export async function expectAlert(page: Page, text: string | RegExp, answer = 'OK') {
  const alert = page.getByRole('alertdialog').filter({ hasText: text })
  await alert.getByRole('button', { name: answer, exact: true }).tap()
}

/** Taps the field, then the entry in its sheet. */
export async function pick(page: Page, field: string, entry: string) {
  await page.getByLabel(field, { exact: true }).tap()
  await choice(page, entry).tap()
  await expect(choice(page, entry)).toHaveCount(0)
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
