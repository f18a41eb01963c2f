import type { Page } from '@playwright/test'

/** Signs in as the service's scenario says, and waits for the first screen. The app is open already. */
export async function signIn(page: Page): Promise<void> {
  await page.waitForFunction(() => globalThis.kirkwayTest?.signIn)
  await page.evaluate(() => globalThis.kirkwayTest?.signIn())
  await firstScreen(page)
}

/** The tabs are there, and the loader of the launch has gone. */
export async function firstScreen(page: Page): Promise<void> {
  await page.getByRole('tab').first().waitFor()
  await page.getByLabel('Loading spinner').waitFor({ state: 'detached' })
}
