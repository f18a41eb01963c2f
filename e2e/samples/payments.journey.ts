/*
 * Drives the payments sample through card and bank tokens, the payment sheet, bank linking and
 * Apple Pay, and then a framed page with its popup and swipes. Each action ends in the one status
 * line of the sample, which expectAnswer reads after its presses. The payment steps run on a light
 * iPhone and a dark Android, and finish by searching the recorded service calls for numbers and
 * keys that must not be there.
 */
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, test } from '../journey.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/**
 * Taps the buttons in the given order, then waits for the status line to contain the answer. With
 * an empty list it only waits, for actions that were started in another way.
 */
async function expectAnswer(page: Page, presses: string[], answer: string | RegExp) {
  for (const name of presses) await button(page, name).tap()
  await expect(page.getByRole('status')).toContainText(answer)
}

test.beforeEach(({ page }) => page.goto('/samples/payments'))

for (const look of [
  { android: false, dark: false },
  { android: true, dark: true },
]) {
  test.describe(look.android ? 'on a dark Android' : 'on a light iPhone', () => {
    test.use(phoneContext(look))

    test('cards and accounts become tokens and setup intents, and their numbers stay behind', async ({ page }) => {
      await page.getByLabel('Card number').fill('4242424242424242')
      await page.getByLabel('Expiration date').fill('0127')
      await page.getByLabel('Security code').fill('222')
      // The button appears only when the last field is filled; the postal code is still missing
      // here.
      await expect(button(page, 'Card token')).toHaveCount(0)
      await page.getByLabel('Postal code').fill('92009')
      await expectAnswer(page, ['Card token'], /tok_\w+\.credit\.Visa\.4242$/)
      // Only the number is replaced; the other fields keep what was filled in above.
      await page.getByLabel('Card number').fill('4000000000000002')
      await expectAnswer(page, ['Card token'], 'Failed: Your card was declined.')

      await expectAnswer(page, ['Bank token'], /btok_\w+\.unverifiedBank\.Test-Bank\.6789$/)
      await expectAnswer(page, ['Bad routing number'], 'Failed: The routing number')

      await expectAnswer(page, ['Payment sheet', 'Card'], 'seti_sample.credit.Visa.1881 Succeeded')
      await expectAnswer(page, ['Payment sheet', 'Needs action'], 'seti_sample RequiresAction urlRedirect')
      await expectAnswer(page, ['Payment sheet', 'Cancel'], 'Canceled')
      await expectAnswer(
        page,
        ['Link a bank', 'Bank account, verified later'],
        'RequiresAction verifyWithMicrodeposits',
      )
      await expectAnswer(page, ['Link a bank', 'Fail'], 'Failed: Payment failed')

      await button(page, 'Apple Pay').tap()
      if (look.android) await expectAnswer(page, [], 'not supported')
      else {
        await expect(page.getByRole('dialog')).toContainText('Grace Church (via Kirkway): 26.06 USD')
        await expectAnswer(page, ['Pay'], /pm_\w+\.applePay/)
      }

      // As one JSON text, the calls can be searched at any depth. The account has to be found
      // first, since an empty record would pass the next check without showing anything.
      const calls = JSON.stringify(await page.evaluate(() => globalThis.kirkwayTest?.serviceCalls))
      expect(calls).toContain('acct_sample')
      expect(calls).not.toMatch(/pk_test|_secret_|4242 ?4242|110000000|123456789/)
    })
  })
}

test('a page knows the app by its user agent, opens a window that ends at the return address, and is swiped', async ({
  page,
}) => {
  const framed = page.frameLocator('iframe').locator('body')
  await expect.poll(() => framed.evaluate(() => navigator.userAgent)).toBe('Kirkway sample')

  const opening = page.waitForEvent('popup')
  // "void" drops the window that open() returns, so that evaluate doesn't try to send it back.
  await framed.evaluate(() => void window.open('/'))
  const outside = await opening
  await outside.getByRole('heading').first().waitFor()
  await outside.evaluate(() => {
    document.body.innerHTML = '<a href="kirkway://payments/oauth-noredirect?done">Back</a>'
    // The click waits until evaluate has returned, as leaving the page during the call could make
    // it fail.
    setTimeout(() => document.querySelector('a')?.click())
  })
  await expectAnswer(page, [], 'back from the window')

  const y = ((await page.locator('iframe').boundingBox())?.y ?? 0) + 50
  // The swipe is measured from where it starts: 155 - 5 = 150, and with the fingers below 130 - 10
  // = 120.
  await page.mouse.move(5, y)
  await page.mouse.down()
  await page.mouse.move(155, y, { steps: 10 })
  await page.mouse.up()
  await expectAnswer(page, [], 'swiped 150 from 5')

  // Playwright's touchscreen can only tap, so a moving finger needs the browser's own protocol.
  const touches = await page.context().newCDPSession(page)
  for (const x of [10, 30, 60, 130]) {
    await touches.send('Input.dispatchTouchEvent', {
      type: x === 10 ? 'touchStart' : 'touchMove',
      touchPoints: [{ x, y }],
    })
  }
  await touches.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await expectAnswer(page, [], 'swiped 120 from 10')
})
