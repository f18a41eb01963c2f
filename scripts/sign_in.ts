import type { Page } from '@playwright/test'

/**
 * Signs in whom the service's scenario names, and waits for their first screen. False when it names nobody. The app is
 * open already.
 */
export async function signIn(page: Page): Promise<boolean> {
  await page.waitForFunction(() => globalThis.kirkwayTest?.signIn)
  const isSignedIn = !!(await page.evaluate(() => globalThis.kirkwayTest?.signIn()))
  if (isSignedIn) await firstScreen(page)
  return isSignedIn
}

/** The tabs are there, and the loader of the launch has gone. */
export async function firstScreen(page: Page): Promise<void> {
  await page.getByRole('tab').first().waitFor()
  await page.getByLabel('Loading spinner').waitFor({ state: 'detached' })
}
