// The lock for whoever wants only their own face to open the app, and what gets round it.
import type { Page } from '@playwright/test'
import { firstScreen, signIn } from '../../scripts/sign_in.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { benWrites, openConversation, pathOf } from '../chat/message_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { button, openLink, pressBack, setAppState } from '../steps.ts'

const question = (page: Page) => page.getByRole('alertdialog', { name: 'Face ID' })
const webPage = (page: Page) => page.frameLocator('iframe').getByText('You are signed in as Ann.')

/** Leaves the app and comes back after so many milliseconds. */
async function beAway(page: Page, duration: number): Promise<void> {
  const now = await page.evaluate(() => Date.now())
  await page.clock.setFixedTime(now)
  await setAppState(page, 'background')
  await page.clock.setFixedTime(now + duration)
  await setAppState(page, 'active')
}

const lockSwitch = (page: Page) => page.getByRole('switch', { name: 'Face ID requirement' })

async function switchLockOn(page: Page): Promise<void> {
  await openLink(page, 'profile')
  await lockSwitch(page).tap()
  await button(page, 'It’s me').tap()
  await expect(lockSwitch(page)).toBeChecked()
}

const unlock = async (page: Page) => {
  await expect(question(page)).toContainText('Unlock Kirkway')
  await button(page, 'It’s me').tap()
}

test('the lock is offered only where the phone knows its owner, and needs one check', async ({ page }) => {
  await page.addInitScript(() => {
    if (location.search) Object.assign(globalThis, { kirkwayTest: { biometrics: { isEnrolled: false } } })
  })
  await page.goto('/')
  await signIn(page)
  await openLink(page, 'profile')
  await lockSwitch(page).tap()
  await button(page, 'Cancel').tap()
  await expect(page.getByRole('alertdialog')).toContainText("We couldn't access Face ID.")
  await expect(lockSwitch(page)).not.toBeChecked()

  await page.goto('/?link=kirkway://profile')
  await expect(page.getByText('Administrator tools')).toBeVisible()
  await expect(lockSwitch(page)).toHaveCount(0)
})

test('the app opens only for its owner, at the start and after a long time away', async ({ app }) => {
  await switchLockOn(app)
  await app.goto('/')
  await expect(question(app)).toContainText('Unlock Kirkway')
  await button(app, 'Cancel').tap()
  await pressBack(app)
  await app.keyboard.press('Escape')
  await expect(button(app, '← Log in again')).toBeVisible()
  await button(app, 'Unlock with Face ID').tap()
  await button(app, 'It’s me').tap()
  await firstScreen(app)
  await expect(button(app, 'Unlock with Face ID')).toHaveCount(0)

  await openLink(app, 'serve')
  await expect(webPage(app)).toBeVisible()
  await beAway(app, 300_000)
  await expect(question(app)).toHaveCount(0)
  await beAway(app, 300_001)
  await button(app, 'Cancel').tap()
  await button(app, 'Unlock with Face ID').tap()
  await button(app, 'It’s me').tap()
  await expect(webPage(app)).toBeVisible()
})

test('messages that come behind the lock are not read aloud, and marked read once the owner has unlocked it', async ({
  app,
  service,
}) => {
  const marks = () => service.control.requests({ path: pathOf('13', '/mark_read') }).length
  await switchLockOn(app)
  await openConversation(app, service, '13')
  await beAway(app, 300_001)
  await expect(question(app)).toBeVisible()
  for (const text of ['Are you there?', 'Hello?']) {
    benWrites(service, '13', text)
    await expect(app.getByText(text, { exact: true }).first()).toBeAttached()
  }
  expect(marks()).toBe(0)
  await unlock(app)
  await expect.poll(marks).toBe(1)
  benWrites(service, '13', 'There you are')
  const said = app.getByRole('status')
  await expect(said).toContainText('Ben Smith: There you are')
  expect(await said.textContent()).not.toContain('Hello?')
})

test('what a link opens above the app waits until the owner has unlocked it', async ({ app }) => {
  await switchLockOn(app)
  await app.goto('/?link=kirkway://serve')
  await expect(question(app)).toBeVisible()
  await app.waitForLoadState('networkidle')
  for (const address of ['kirkway://conversations/12', 'https://riverside.kirkway.localhost/calendar']) {
    await openLink(app, address)
  }
  await button(app, 'Cancel').tap()
  await expect(button(app, 'Unlock with Face ID')).toBeVisible()
  await expect(app.locator('iframe')).toHaveCount(0)
  await expect(app.getByRole('alertdialog')).toHaveCount(0)
  await button(app, 'Unlock with Face ID').tap()
  await unlock(app)
  await expect(app.getByRole('alertdialog', { name: 'Different church' })).toBeVisible()
})

test('a start page on the web doesn’t come above the linked screen that has waited for the owner', async ({
  app,
  service,
}) => {
  await switchLockOn(app)
  const attributes = { version: 'published', start_page_path: '/serve', items: [] }
  service.control.add({ type: 'KirkwayMenu', church: grace, attributes })
  await app.goto('/?link=kirkway://groups')
  await expect(question(app)).toBeVisible()
  await app.waitForLoadState('networkidle')
  await unlock(app)
  await expectScreen(app, 'Groups')
  await app.waitForLoadState('networkidle')
  await expect(app.locator('iframe')).toHaveCount(0)
  await app.getByLabel(/back/i).tap()
  await expectScreen(app, 'ChurchHome')
})

test('a link that brings the app back opens its screen and sheet only once the owner has unlocked it', async ({
  app,
}) => {
  await switchLockOn(app)
  const now = await app.evaluate(() => Date.now())
  await app.clock.setFixedTime(now)
  await setAppState(app, 'background')
  await app.clock.setFixedTime(now + 300_001)
  await openLink(app, 'my/groups/7/events/701?take_attendance=true')
  await setAppState(app, 'active')
  await button(app, 'Cancel').tap()
  await expect(button(app, 'Unlock with Face ID')).toBeVisible()
  await expectScreen(app, 'Profile')

  await button(app, 'Unlock with Face ID').tap()
  await unlock(app)
  await expect(app.getByRole('heading', { name: 'Take attendance' })).toBeVisible()
})

test.describe(() => {
  test.use({ scenario: 'two-churches' })
  test('who logs in again instead finds no way back into the owner’s churches', async ({ app }) => {
    await switchLockOn(app)
    await app.goto('/')
    await button(app, 'Cancel').tap()
    await button(app, '← Log in again').tap()
    await expectScreen(app, 'LoggedOut')
    // The lock goes last, when the logout is over.
    await expect
      .poll(() => app.evaluate(() => localStorage.getItem('@BiometricStore')))
      .toContain('"biometricAuthEnabled":false')
    expect(await app.evaluate(() => JSON.stringify(localStorage))).not.toContain('access_token')

    await app.evaluate(() => globalThis.kirkwayTest?.enterAsGuest('121'))
    await firstScreen(app)
    await openLink(app, 'https://grace.kirkway.localhost/groups')
    const alert = app.getByRole('alertdialog', { name: 'Different church' })
    await expect(alert.getByRole('button').first()).toHaveText('Log in')
  })
})
