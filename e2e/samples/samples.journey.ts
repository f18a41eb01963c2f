import { expect, test } from '../journey.ts'

test('the samples show every part of the design system, in light and in dark', async ({ page }) => {
  const problems: string[] = []
  page.on('pageerror', (error) => problems.push(error.message))
  page.on('console', (message) => {
    // One sample shows what a picture that can't be loaded looks like.
    const expected = message.location().url.includes('.invalid/')
    if (message.type() === 'error' && !expected) problems.push(`${message.text()} ${message.location().url}`)
  })

  await page.goto('/samples')
  await page.getByText('Kirkway samples').waitFor()
  const titles = await page.getByRole('link').allTextContents()
  for (const title of titles) {
    await page.getByText(title, { exact: true }).click()
    // The app's own loader is one of the samples.
    await expect(page.getByRole('progressbar', { name: /^(?!Loading spinner)/ })).toHaveCount(0)
    await page.getByRole('radio', { name: 'Dark' }).click()
    await page.getByText('All samples').click()
  }
  expect(titles.length).toBeGreaterThan(5)
  expect(problems).toEqual([])
})
