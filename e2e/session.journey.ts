/*
 * Walks one person through a whole session in a single test, each step building on the one before:
 * sign in at one church, add a second, switch back and log out. The nested `signIn` serves both
 * churches and tries a wrong code before the right one. A reload after the switch and another
 * after the logout show that either state outlives the page.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './journey.ts'

test.use({ scenario: 'rich' })

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })

test('a person finds a church, signs in by a code, switches to a second church, comes back and logs out', async ({
  page,
  service,
}) => {
  async function signIn(church: string) {
    await page.getByPlaceholder('Church name').fill(church)
    // Wait until the list has narrowed to the name, or `first` could tap a church from the longer
    // list.
    await expect(button(page, /Church|Chapel/)).toHaveCount(church === 'Grace' ? 2 : 1)
    await button(page, new RegExp(church)).first().tap()
    await page.getByPlaceholder('Email').fill('ann@example.com')
    await button(page, 'Send code').tap()
    await page.getByPlaceholder('Code').fill('000000')
    await button(page, 'Sign in').tap()
    await expect(page.getByRole('alert')).toHaveText('Code is incorrect or has expired.')
    // The code is the first six characters of the newest message; the second sign-in writes to the
    // same address.
    const code = service.control.messages({ to: 'ann@example.com' }).at(-1)?.text.slice(0, 6) ?? ''
    await page.getByPlaceholder('Code').fill(code)
    await button(page, 'Sign in').tap()
    await expect(heading(page, 'Ann Smith')).toBeVisible()
  }

  await page.goto('/samples/session')
  await signIn('Grace')
  await expect(page.getByText('Grace Church, Lincoln Park')).toBeVisible()

  await button(page, 'Add a church').tap()
  await signIn('Riverside')
  await expect(page.getByText('Riverside Church, Riverside Church')).toBeVisible()
  await button(page, 'Switch to Grace Church').tap()
  await expect(page.getByText('Grace Church, Lincoln Park')).toBeVisible()

  await page.reload()
  await expect(page.getByText('Grace Church, Lincoln Park')).toBeVisible()

  await button(page, 'Log out').tap()
  await expect(heading(page, 'Find your church')).toBeVisible()
  await page.reload()
  await expect(heading(page, 'Find your church')).toBeVisible()
})
