// Photos and documents on their way to the service, and the church's files on theirs to the person.
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { expect, test } from '../journey.ts'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const outcome = (page: Page) => page.getByRole('status')

const photo = (width: number) => ({
  name: 'us.svg',
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="10"/>`),
})
const notes = { name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.alloc(1536, 'a') }

async function choose(page: Page, opener: string, file: typeof notes) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, opener).tap()])
  await chooser.setFiles(file)
}

async function refusePermissions(page: Page) {
  await button(page, 'Take a photo').waitFor()
  await page.evaluate(() => {
    if (globalThis.kirkwayTest) globalThis.kirkwayTest.mediaPermissions = { camera: 'denied', library: 'denied' }
  })
}

test.beforeEach(({ page }) => page.goto('/samples/files'))

test('a photo and a document arrive as they are; a photo too wide and a lost network are told', async ({
  page,
  service,
}) => {
  const arrived = async (label: string) => {
    await expect(outcome(page)).toContainText(`Uploaded ${label} as `)
    const id = (await outcome(page).innerText()).split(' ').at(-1)
    const response = await page.request.get(`/uploads/files/${id}`)
    return [response.headers()['content-type'], await response.body()]
  }
  await choose(page, 'Choose a photo', photo(5184))
  expect(await arrived('library.jpg')).toEqual(['application/jpg', photo(5184).buffer])
  await choose(page, 'Choose a document', notes)
  expect(await arrived('notes.txt (1.5 KB)')).toEqual(['application/txt', notes.buffer])

  await choose(page, 'Take a photo', photo(5185))
  await expect(page.getByRole('alertdialog')).toContainText('less than or equal to 5184x5184')
  await button(page, 'OK').tap()

  service.control.disturb({ path: '/v2/files', status: 500 })
  await choose(page, 'Choose a document', notes)
  await expect(outcome(page)).toHaveText('The service has refused the file')
  await page.context().setOffline(true)
  await choose(page, 'Choose a document', notes)
  await expect(outcome(page)).toHaveText('Network request failed')
})

test('a refused permission leads to the settings', async ({ page }) => {
  await refusePermissions(page)
  await button(page, 'Choose a photo').tap()
  await expect(page.getByRole('alertdialog')).toContainText('Photo Access Disabled')
  await button(page, 'Open Settings').tap()
  await expect(outcome(page)).toHaveText('Permission denied')
  await expect.poll(() => page.evaluate(() => globalThis.kirkwayTest?.openedLinks)).toEqual(['app-settings:'])
})

test('a PDF can be shared once it has loaded, and a table shows as text', async ({ page, service }) => {
  service.control.disturb({ path: '/uploads/documents/Welcome.pdf', status: 500 })
  await button(page, 'Open a PDF').tap()
  await expect(page.getByText('The PDF could not be loaded')).toBeVisible()
  await expect(button(page, 'Share PDF')).toHaveCount(0)
  await button(page, 'Done').tap()

  await button(page, 'Open a PDF').tap()
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, 'Share PDF').tap()])
  expect(await readFile(await download.path(), 'latin1')).toMatch(/^%PDF-.*\(Welcome\)/s)
  expect(await page.evaluate(() => globalThis.kirkwayTest?.sharedFiles)).toEqual([
    { fileName: 'Welcome.pdf', mimeType: 'application/pdf' },
  ])
  await button(page, 'Done').tap()

  await button(page, 'Open a table').tap()
  await expect(page.getByRole('document').getByText('Ann,Bread')).toBeVisible()
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('the camera needs its permission, the library none', async ({ page }) => {
    await refusePermissions(page)
    await button(page, 'Take a photo').tap()
    await expect(page.getByRole('alertdialog')).toContainText('Camera Access Disabled')
    await button(page, 'Cancel').tap()
    await choose(page, 'Choose a photo', photo(100))
    await expect(outcome(page)).toContainText('Uploaded library.jpg')
  })
})
