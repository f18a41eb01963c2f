import { expect, expectWindow, test } from '../journey.ts'
import { button } from '../steps.ts'

const churchPage = '/publishing/v2/pages/about'

test.beforeEach(async ({ page }) => {
  await page.goto('/samples/failures')
  await expect(button(page, 'Break this screen')).toBeVisible()
})

test('a broken screen offers a bug report, and the update that may have mended it', async ({ page }) => {
  await page.evaluate(() => globalThis.kirkwayTest?.setStoreVersion('99.0.0'))
  await button(page, 'Break this screen').tap()
  await expect(page.getByRole('heading', { name: 'Uh-oh!' })).toBeVisible()
  await expect(page.getByText('an outdated version of the app')).toBeVisible()
  await expect(button(page, 'Update app')).toBeVisible()

  await button(page, 'Send a bug report').tap()
  const comments = page.getByRole('textbox', { name: 'Tell us what you were trying to do' })
  await comments.fill('   ')
  await expect(button(page, 'Send')).toBeDisabled()
  await comments.fill('I only looked.')
  await button(page, 'Send').tap()
  await expect(page.getByRole('alertdialog', { name: 'Thank you!' })).toContainText('Your feedback has been sent.')
  const reports = await page.evaluate(() =>
    globalThis.kirkwayTest?.serviceCalls.filter(({ operation }) => operation === 'captureFeedback'),
  )
  expect(reports).toMatchObject([
    { details: [{ comments: 'I only looked.\n\nError information below\nThis screen is broken' }] },
  ])
})

test('a screen tells a missing page from a refused one, and loads again where that helps', async ({
  page,
  service,
}) => {
  service.control.disturb({ path: churchPage, status: 404, times: 9 })
  await button(page, 'Screen with data').tap()
  await expect(page.getByText('We couldn’t find what you’re looking for.')).toBeVisible()
  await expect(button(page, 'Retry')).toHaveCount(0)
  await button(page, 'Go back').tap()
  service.control.settle()

  service.control.disturb({ path: churchPage, status: 403, times: 9 })
  await button(page, 'Screen that can retry').tap()
  await expect(page.getByText('You don’t have access to this page.')).toBeVisible()
  await expect(button(page, 'Send a bug report')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'We had a problem!' })).toBeVisible()
  service.control.settle()
  await button(page, 'Retry').tap()
  await expect(page.getByRole('heading', { name: 'About us' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'We had a problem!' })).toHaveCount(0)
})

test('after an outage a screen offers a way back and another try, which reads again', async ({ page, service }) => {
  const reads = () => service.control.requests({ path: churchPage }).length
  service.control.disturb({ path: churchPage, status: 500, times: 99 })
  await button(page, 'Screen with data').tap()
  await expect(page.getByText('because of a temporary failure')).toBeVisible()
  await expect(button(page, 'Go back')).toBeVisible()

  const before = reads()
  await button(page, 'Try Again').tap()
  await expect.poll(reads).toBeGreaterThan(before)
  await expect(button(page, 'Try Again')).toBeVisible()
  service.control.settle()
  await button(page, 'Try Again').tap()
  await expect(page.getByRole('heading', { name: 'About us' })).toBeVisible()
})

test('the maintenance notice stays, also when it is closed, until the service is back', async ({ page, service }) => {
  const notice = page.getByRole('heading', { name: 'Down for maintenance' })
  const statusRequests = () => service.control.requests({ path: '/status' }).length
  service.control.disturb({ path: churchPage, status: 503, times: 9 })
  service.control.disturb({ path: '/status', body: { status_code: 503 }, times: 9 })
  await button(page, 'Screen with data').tap()
  await expect(notice).toBeVisible()
  await expectWindow(page)

  await page.keyboard.press('Escape')
  await expect.poll(statusRequests).toBe(2)
  await button(page, 'Try again').tap()
  await expect.poll(statusRequests).toBe(3)
  await expect(notice).toBeVisible()
  service.control.settle()
  await button(page, 'Try again').tap()
  await expect(notice).toHaveCount(0)
})
