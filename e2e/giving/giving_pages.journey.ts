import type { Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import type { StandIn } from '../../stand-in/src/main.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { answerAlert, button, openedLinks, openLink, openScreen, pressBack } from '../steps.ts'
import { callsOf } from './giving_steps.ts'

const frames = (page: Page) => page.locator('iframe')
const givingPage = (page: Page) => frames(page).last().contentFrame()
const loads = (service: StandIn) => service.control.requests({ path: '/giving' }).length

async function openPreloadedPage(page: Page) {
  await expect(givingPage(page).getByText('Signed in as Ann')).toBeAttached()
  await page.getByRole('tab', { name: 'Give' }).tap()
  await expect(page.locator('[inert] iframe')).toHaveCount(0)
}

/** A page ignores a tap that follows another at once. */
const tapLink = (page: Page, name: string, check: () => Promise<unknown>) =>
  expect(async () => {
    await givingPage(page).getByRole('link', { name }).tap({ timeout: 2000 })
    await check()
  }).toPass()

test.describe('where members give on the church’s page', () => {
  test.use({ scenario: 'giving-on-the-web' })

  test('it is there at once, keeps what is typed, and loads anew only when it was left', async ({ page, service }) => {
    service.control.disturb({ path: '/giving/v2', hold: true })
    await page.goto('/')
    await signIn(page)
    await openLink(page, 'notifications')
    await expectScreen(page, 'Notifications')
    service.control.settle()
    await expect.poll(() => loads(service)).toBe(1)
    await expectScreen(page, 'Notifications')

    await openPreloadedPage(page)
    await givingPage(page).getByLabel('Memo').fill('For the roof')
    await givingPage(page).getByRole('link', { name: 'Saved payment methods' }).tap()
    await expectScreen(page, 'MyPaymentMethodsList')
    await expect(button(page, 'Add bank account')).toBeVisible()
    await expect(page.locator('[inert] iframe')).toHaveCount(1)
    await pressBack(page)
    await expect(page.locator('[inert] iframe')).toHaveCount(0)
    await expect(givingPage(page).getByLabel('Memo')).toHaveValue('For the roof')

    await givingPage(page).getByRole('link', { name: 'Add another fund' }).tap()
    const opened = () => openedLinks(page)
    await tapLink(page, 'Annual report', () =>
      expect.poll(opened, { timeout: 1000 }).toContain('https://charities.example/report'),
    )
    // The report's window may open as late as this one.
    const isBank = (opened: Page) =>
      opened.waitForURL(/bank_sign_in/).then(
        () => true,
        () => false,
      )
    const opening = page.waitForEvent('popup', isBank)
    await givingPage(page).getByRole('button', { name: 'Sign in at your bank' }).tap()
    const bank = await opening
    const closing = bank.waitForEvent('close')
    await bank
      .getByRole('link', { name: 'Back to the app' })
      .evaluate((link: HTMLElement) => void setTimeout(() => link.click()))
    await closing
    await expectScreen(page, 'Giving')
    expect(loads(service)).toBe(1)

    await page.getByRole('tab', { name: 'Home' }).tap()
    await expect.poll(() => loads(service)).toBe(2)
    await expect(frames(page)).toHaveCount(1)
  })

  test('who leaves after a gift doesn’t give it again, and finds an empty form', async ({ app, service }) => {
    await openPreloadedPage(app)
    await givingPage(app).getByRole('button', { name: 'Give' }).tap()
    await expect(givingPage(app).getByText('Thank you!')).toBeVisible()
    await app.getByRole('tab', { name: 'Home' }).tap()
    await openPreloadedPage(app)
    expect(service.control.requests({ path: '/giving' }).map(({ method }) => method)).toEqual(['GET', 'POST', 'GET'])
  })

  test('a swipe from the edge leads back, and a page that never reports is uncovered', async ({ app }) => {
    await expect(givingPage(app).getByText('Signed in as Ann')).toBeAttached()
    await openScreen(app, 'Giving')
    await expect(app.locator('[inert] iframe')).toHaveCount(0)
    await app.mouse.move(5, 400)
    await app.mouse.down()
    await app.mouse.move(155, 400, { steps: 10 })
    await app.mouse.up()
    await expectScreen(app, 'ChurchHome')

    await openLink(app, 'giving/to/roof')
    await expect(frames(app).first().contentFrame().getByText('Fund: Roof')).toBeVisible()
    await expect(app.getByTestId('giving-skeleton')).toHaveCount(0)
  })
})

test.describe('with a session in two churches', () => {
  test.use({ scenario: 'two-churches' })

  test('neither the page nor the provider’s account outlives a change of church', async ({ app }) => {
    const changeTo = async (church: string) => {
      await app.evaluate(
        (link) => globalThis.kirkwayTest?.openLink(link),
        `https://${church}.kirkway.localhost/profile/payment-methods`,
      )
      await answerAlert(app, 'Different church', 'Switch to this church')
    }
    await app.evaluate(
      () => Object.assign(globalThis.kirkwayTest ?? {}, { payments: { holdsInitialize: true } }) && null,
    )
    await openLink(app, 'profile/payment-methods')
    await expect.poll(() => callsOf(app, 'initialize')).toHaveLength(1)
    await changeTo('riverside')
    await expect
      .poll(() => callsOf(app, 'initialize'))
      .toEqual([{ accountId: 'acct_grace' }, { accountId: 'acct_riverside' }])
    await expect(frames(app)).toHaveCount(1)
    await changeTo('grace')
    await expect(button(app, 'Visa ∙∙ 4242')).toBeVisible()
    await expect(frames(app)).toHaveCount(0)
  })
})

test.describe('a guest', () => {
  test.use({ scenario: 'guest' })

  test('gives on the public page, and a link opens no other', async ({ app, service }) => {
    const opened = () => service.control.requests({ path: '/giving*' }).map(({ url }) => url.replace(/^.*?\d\//, '/'))
    await app.getByRole('tab', { name: 'Give' }).tap()
    await expect(givingPage(app).getByText('Not signed in')).toBeVisible()
    expect(opened()).toContain('/giving?source=kwa&app_guest_mode=true')

    await openLink(app, 'giving/guest?amount=25&fundId=7')
    await expect(givingPage(app).getByText('Fund: Winter shelter')).toBeVisible()
    expect(opened()).toContain('/giving/to/7?source=kwa&default_amount=25')
    await expect
      .poll(() =>
        givingPage(app)
          .locator('body')
          .evaluate(() => navigator.userAgent),
      )
      .toMatch(/ Kirkway\/\S+ Safari$/)

    await openLink(app, 'giving/guest?fundId=../../people')
    await expect(givingPage(app).getByRole('heading', { name: 'There is no such fund' })).toBeVisible()
  })
})
