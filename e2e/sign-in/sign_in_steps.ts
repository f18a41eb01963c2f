// What people do on the sign-in screens, for all journeys that come by them.
import type { Page } from '@playwright/test'
import { firstScreen } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { ann } from '../../stand-in/src/samples/sample_people.ts'
import { expect, expectScreen } from '../journey.ts'
import { lastButton, openLink, pressBack } from '../steps.ts'

export const phoneField = (page: Page) => page.getByLabel('Phone number input textfield').last()
export const emailField = (page: Page) => page.getByLabel('Email input textfield').last()
export const codeField = (page: Page) => page.getByLabel('Six-digit code input textfield').last()

export async function openChurch(page: Page, campus?: string, subdomain = 'grace') {
  await page.goto('/')
  await expect.poll(() => page.evaluate(() => globalThis.kirkwayTest?.currentScreen?.())).toBeTruthy()
  await openLink(page, `https://${subdomain}.kirkway.localhost/setup`)
  if (campus) await page.getByText(campus, { exact: true }).tap()
}

export async function beginLogin(page: Page) {
  await openChurch(page, 'Lincoln Park')
  await lastButton(page, 'Log in').tap()
}

export async function lookRound(page: Page) {
  await openChurch(page, 'Lincoln Park')
  await lastButton(page, 'Continue as guest').tap()
  await firstScreen(page)
}

/** After a logout. Until that screen knows the campus, its "Log in" asks for an e-mail address. */
export const logInByPhone = (page: Page) =>
  expect(async () => {
    // There the try before may have ended.
    if (await emailField(page).isVisible()) await pressBack(page)
    if (!(await phoneField(page).isVisible())) await lastButton(page, 'Log in').tap({ timeout: 2000 })
    await expect(phoneField(page)).toBeVisible({ timeout: 2000 })
  }).toPass()

export async function askForCode(page: Page, contact: string) {
  const isEmail = contact.includes('@')
  await (isEmail ? emailField(page) : phoneField(page)).fill(contact)
  await lastButton(page, 'Next').tap()
}

export async function enterCode(page: Page, service: StandIn, contact: string) {
  await expectScreen(page, 'VerifyContact')
  await expect.poll(() => service.control.messages({ to: contact }).length).toBeGreaterThan(0)
  const code = service.control.messages({ to: contact }).at(-1)?.text.slice(0, 6) ?? ''
  await codeField(page).fill(code)
  await lastButton(page, 'Next').tap()
}

/** As somebody whose contact is known to the church. */
export async function verify(page: Page, service: StandIn, contact: string) {
  await askForCode(page, contact)
  await enterCode(page, service, contact)
}

export async function logInAsAnn(page: Page, service: StandIn) {
  await verify(page, service, ann.phone)
  await lastButton(page, 'Log in as Ann').tap()
  await firstScreen(page)
}
