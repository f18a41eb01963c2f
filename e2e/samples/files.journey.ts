// The church's files on their way to the person.
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { expect, test } from '../journey.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

test.beforeEach(({ page }) => page.goto('/samples/files'))

test('a PDF can be shared once it has loaded, and a table shows as text', async ({ page, service }) => {
  // Without "times", the failure is used up by the first try; the second one below gets the file
  // with no settle() between.
  service.control.disturb({ path: '/uploads/documents/Welcome.pdf', status: 500 })
  await button(page, 'Open a PDF').tap()
  await expect(page.getByText('The PDF could not be loaded')).toBeVisible()
  await expect(button(page, 'Share PDF')).toHaveCount(0)
  await button(page, 'Done').tap()

  await button(page, 'Open a PDF').tap()
  // The wait has to begin before the tap, or a quick download would be over before anyone
  // listened.
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Share PDF').tap()])
  // latin1 turns each byte into one character, so the binary parts can't upset the reading. The
  // "s" flag lets the pattern run across line breaks.
  expect(await readFile(await download.path(), 'latin1')).toMatch(/^%PDF-.*\(Welcome\)/s)
  expect(await page.evaluate(() => globalThis.kirkwayTest?.sharedFiles)).toEqual([
    { fileName: 'Welcome.pdf', mimeType: 'application/pdf' },
  ])
  await button(page, 'Done').tap()

  await button(page, 'Open a table').tap()
  await expect(page.getByRole('document').getByText('Ann,Bread')).toBeVisible()
})
