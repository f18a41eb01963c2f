import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect } from '../journey.ts'

export const annsPath = '/notifications/v2/people/1001'

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true })

export const openLink = (page: Page, path: string) =>
  page.evaluate((address) => globalThis.kirkwayTest?.openLink(address), `kirkway://${path}`)

export const goBack = (page: Page) => page.evaluate(() => globalThis.kirkwayTest?.pressBack())

export async function answerAlert(page: Page, text: string, answer = 'OK') {
  const alert = page.getByRole('alertdialog').filter({ hasText: text })
  await alert.getByRole('button', { name: answer, exact: true }).tap()
  await expect(alert).toBeHidden()
}

export const marks = ({ control }: StandIn) =>
  control
    .requests({ method: 'POST', path: `${annsPath}/notifications/*` })
    .map(({ path }) => path.replace(`${annsPath}/notifications/`, ''))
