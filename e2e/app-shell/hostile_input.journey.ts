// Links and pages that anybody can write, and churches whose texts and pictures are broken.
import type { Page } from '@playwright/test'
import { signIn } from '../../scripts/sign_in.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { askForCode, codeField, openChurch } from '../sign-in/sign_in_steps.ts'
import { alert, answerAlert, lastButton, openLink, shownWith } from '../steps.ts'

const text = (to_html: string) => ({ type: 'Text', attributes: { to_html } })

async function openHome(page: Page) {
  await page.goto('/')
  await signIn(page)
}

test('a link chooses neither the site on a screen, nor the person, nor the service', async ({ app }) => {
  const asked: string[] = []
  app.on('request', (request) => asked.push(new URL(request.url()).hostname))
  await openLink(app, 'https://grace.kirkway.localhost/people/forms/.?registration_url=https://evil.example/landed')
  await expectScreen(app, 'FormWebview')
  await expect(app.locator('iframe')).toHaveCount(1)
  expect(asked).not.toContain('evil.example')

  const environment = () =>
    app.evaluate(() => Object.entries(localStorage).find(([key]) => key.endsWith(':environment'))?.[1])
  await openLink(app, 'https://grace.staging.kirkway.localhost/impersonate/unknown')
  await answerAlert(app, 'It logs you out first.', 'Log in')
  await expect.poll(environment).toBe('"development"')
})

test('a link to what can’t be a record ends like one to a record that isn’t there', async ({ app }) => {
  for (const place of ['directory/people', 'directory/households', 'messages', 'conversations', 'pages']) {
    await openLink(app, `${place}/%2e%2e`)
    await expect(
      shownWith(app, /couldn.t find what you|strayed off course|Content not found|problem loading this message/),
    ).toBeVisible()
  }
})

test('a page’s options that are no texts are passed over', async ({ app }) => {
  await openLink(app, 'people/forms/1')
  const greeting = app.frameLocator('iframe').getByText('You are signed in as Ann.')
  await expect.poll(() => greeting.evaluate(() => 'KWWMessenger' in window)).toBe(true)
  await greeting.evaluate(
    `KWWMessenger.send({ component: 'ActionSheetWeb', event: 'show', data: { options: [{ toString: 1 }, 'Print', 7] } })`,
  )
  await expect(app.getByRole('dialog').getByRole('button')).toContainText(['Print', '7', 'Cancel'])
})

test('odd texts, a greedy frame and a broken picture leave the page standing', async ({ page, service }) => {
  await page.route('https://evil.example/**', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<button onclick="try { top.location = '/landed' } catch { this.textContent = 'Refused' }">Play</button>`,
    }),
  )
  await page.route('**/broken.jpg', (route) => route.abort())
  const header = {
    background_image_enabled: true,
    background_image_url: '/broken.jpg',
    callout_text_enabled: true,
    callout_text: 'Welcome home',
    callout_text_color: 'light',
  }
  const blocks = [
    { type: 'SectionHeader', attributes: header },
    text('<constructor>An odd tag</constructor><p class="constructor" id="__proto__">An odd class</p><h3>Third</h3>'),
    text(`${'<div>'.repeat(3000)}Deep`),
    { type: 'Button', attributes: { text: '', link_url: '/groups' } },
    text('<iframe src="https://evil.example/video"></iframe>'),
  ]
  service.control.publishPage({ slug: 'home', blocks })
  await openHome(page)
  for (const words of ['An odd tag', 'An odd class', 'This text can’t be shown.']) {
    await expect(page.getByText(words)).toBeVisible()
  }
  await expect(page.getByRole('heading', { name: 'Third', level: 3 })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Welcome home' })).not.toHaveCSS('color', 'rgb(255, 255, 255)')
  await expect(page.getByRole('link', { name: /^$/ })).toHaveCount(0)
  await page.frameLocator('iframe').getByText('Play').click()
  await expect(page.frameLocator('iframe').getByText('Refused')).toBeVisible()
})

test.describe('signed out', () => {
  test.use({ scenario: 'rich' })

  test('a church whose logo is broken is named, and a lost network is no wrong code', async ({ page, service }) => {
    await page.route('**/uploads/**', (route) => route.abort())
    await openChurch(page)
    // In the logo's place, and below it as always.
    await expect(page.getByRole('heading', { name: 'Grace Church', exact: true })).toHaveCount(2)
    await expect(page.getByRole('progressbar')).toHaveCount(0)
    await page.getByText('Lincoln Park', { exact: true }).tap()

    await lastButton(page, 'Log in').tap()
    await askForCode(page, '5550100001')
    await expectScreen(page, 'VerifyContact')
    service.control.disturb({ path: '/global/v2/verified_contacts/*', cut: true, times: 10 })
    await codeField(page).fill('123456')
    await lastButton(page, 'Next').tap()
    await expect(alert(page, 'Your request has timed out.')).toBeVisible()
  })
})
