// What leaders share with their group.
import { readFile, truncate, writeFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { longPress } from '../chat/message_steps.ts'
import { expect, expectScreen, expectWindow, test } from '../journey.ts'
import {
  bodiesTo,
  dismissAlert,
  lastButton,
  openedLinks,
  openLink,
  pressBack,
  shown,
  tapTwice,
  worldOf,
} from '../steps.ts'
import { alpha, box, chooseFrom, events, expectNoAlert, expectNoSheet, resources, scrollTo } from './inside_steps.ts'

const send = 'Send email to members'

async function chooseFile(app: Page, name: string, size: number): Promise<void> {
  const path = test.info().outputPath(name)
  await writeFile(path, '')
  await truncate(path, size)
  const [chooser] = await Promise.all([app.waitForEvent('filechooser'), lastButton(app, 'Choose file').tap()])
  await chooser.setFiles(path)
}

test('links and files are added, changed and deleted', async ({ app, service }) => {
  await openLink(app, 'my/groups/7/resources')
  await chooseFrom(app, 'Add', 'Add a link')
  await lastButton(app, 'Save').tap()
  await dismissAlert(app, "Name can't be blank.")
  await app.getByPlaceholder('Name of resource').fill('Rota')
  await app.getByPlaceholder('https://').fill('https://example.com/rota')
  await app.getByLabel('Only visible to leaders').click()
  service.control.disturb({ path: `${alpha}/resources`, method: 'POST', afterWork: true, cut: true })
  await lastButton(app, 'Save').tap()
  await expectNoSheet(app)
  await expectNoAlert(app)
  await expect(app.getByRole('button', { name: /^Rota/ })).toContainText('Leader only')

  await chooseFrom(app, 'Add', 'Add a file')
  await app.getByPlaceholder('Name of resource').fill('Menu')
  await chooseFile(app, 'large.pdf', 52_428_801)
  await dismissAlert(app, 'File size cannot exceed 50 MB')
  await chooseFile(app, 'notes', 10)
  await dismissAlert(app, 'Uploaded files must have an extension')
  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await chooseFile(app, 'menu.txt', 10)
  await expect.poll(() => bodiesTo(service, '/v2/files')).toHaveLength(1)
  await lastButton(app, 'Save').tap()
  await lastButton(app, 'Save').tap()
  service.control.settle()
  await expectNoSheet(app)
  expect(bodiesTo(service, `${alpha}/resources`).slice(2)).toMatchObject([
    { data: { attributes: { file_uuid: expect.any(String) } } },
  ])

  await shown(app, 'Menu').tap()
  await lastButton(app, 'Edit resource').tap()
  await app.getByPlaceholder('Name of resource').fill('Supper menu')
  await lastButton(app, 'Save').tap()
  await expectNoSheet(app)
  await expect(shown(app, 'Supper menu').last()).toBeVisible()
  service.control.disturb({ path: `${alpha}/resources/*`, method: 'DELETE', status: 404 })
  await lastButton(app, 'Delete resource').tap()
  await shown(app, 'Yes, delete').tap()
  await expectScreen(app, 'GroupDetailMemberResources')
  await expectNoAlert(app)
  await shown(app, 'Supper menu').tap()
  await lastButton(app, 'Delete resource').tap()
  await shown(app, 'Yes, delete').tap()
  await expectScreen(app, 'GroupDetailMemberResources')
  await expect(shown(app, 'Rota')).toBeVisible()
  await expect(shown(app, 'Supper menu')).toHaveCount(0)
  await longPress(shown(app, 'Rota'))
  await lastButton(app, 'Edit resource').tap()
  await app.getByPlaceholder('Name of resource').fill('Rota for March')
  const rota = worldOf(service)
    .store.all('GroupResource')
    .find(({ attributes }) => attributes['name'] === 'Rota')
  // Another leader has let the members see it meanwhile.
  if (rota) service.control.change({ type: rota.type, id: rota.id, attributes: { visibility: 'members' } })
  await lastButton(app, 'Save').tap()
  await expect(shown(app, 'Rota for March')).toBeVisible()
  expect(rota?.attributes).toMatchObject({ name: 'Rota for March', visibility: 'members' })

  await openLink(app, `my/groups/7/resources/${resources.link}`)
  await lastButton(app, 'View resource').waitFor()
  const reading = { path: `${alpha}/resources/${resources.link}`, times: 2 }
  service.control.disturb({ ...reading, status: 500 })
  await lastButton(app, 'View resource').tap()
  await dismissAlert(app, 'Something went wrong. Please try again.')
  // Whoever has gone back meanwhile isn't sent to the browser.
  service.control.disturb({ ...reading, hold: true })
  await lastButton(app, 'View resource').tap()
  await expect(lastButton(app, 'View resource')).toBeDisabled()
  await pressBack(app)
  service.control.settle()
  await openLink(app, `my/groups/7/resources/${resources.link}`)
  await expect(lastButton(app, 'View resource')).toBeEnabled()
  service.control.disturb({ ...reading, hold: true })
  await lastButton(app, 'View resource').evaluate((view: HTMLElement) => [view.click(), view.click()])
  await expect(lastButton(app, 'View resource')).toBeDisabled()
  service.control.settle()
  await expect(lastButton(app, 'View resource')).toBeEnabled()
  expect(await openedLinks(app)).toEqual(['https://example.com/reading-plan'])
})

test('a file that still uploads is not shared by whoever discards it', async ({ app, service }) => {
  await openLink(app, 'my/groups/7/resources')
  await chooseFrom(app, 'Add', 'Add a file')
  await app.getByPlaceholder('Name of resource').fill('Menu')
  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await chooseFile(app, 'menu.txt', 10)
  await expect.poll(() => bodiesTo(service, '/v2/files')).toHaveLength(1)
  await lastButton(app, 'Save').tap()
  await pressBack(app)
  await shown(app, 'Discard changes?').waitFor()
  service.control.settle()
  await expect(app.getByText('menu.txt')).toBeAttached()
  await dismissAlert(app, 'Discard changes?', 'Discard')
  await expectNoSheet(app)
  expect(bodiesTo(service, `${alpha}/resources`)).toEqual([])
})

test.describe('on Android', () => {
  test.use(phoneContext({ android: true }))

  test('a PDF opens in the app, and is shared from there', async ({ app, service }) => {
    await openLink(app, `my/groups/7/resources/${resources.pdf}`)
    await lastButton(app, 'View resource').waitFor()
    service.control.disturb({ path: `${alpha}/resources/${resources.pdf}`, status: 500, times: 99 })
    await lastButton(app, 'View resource').tap()
    await lastButton(app, 'Refresh').waitFor()
    service.control.settle()
    await lastButton(app, 'Refresh').tap()
    const [download] = await Promise.all([app.waitForEvent('download'), lastButton(app, 'Share PDF').tap()])
    expect(download.suggestedFilename()).toBe('Study guide.pdf')
    expect(await readFile(await download.path(), 'latin1')).toMatch(/^%PDF-.*\(Guide\)/s)
  })

  test('a mail goes to those who were chosen', async ({ app, service }) => {
    await openLink(app, 'my/groups/7')
    await chooseFrom(app, 'Email group', 'Recipients')
    for (const name of ['Ann Smith', 'Ben Smith', 'Ruth']) await box(app, name).tap()
    // However the sheet is closed, a letter to three doesn't go to everybody.
    await expectWindow(app)
    await pressBack(app)
    await expectNoSheet(app)
    await expect(lastButton(app, 'Recipients')).toHaveText('Ann, Ben, and 1 more…')
    await lastButton(app, 'Recipients').tap()
    await box(app, 'Ruth').tap()
    await lastButton(app, 'Cancel').tap()
    await expectNoSheet(app)
    await expect(lastButton(app, 'Recipients')).toHaveText('Ann, Ben, and 1 more…')

    await app.getByLabel('Subject').fill('Tuesday')
    await app.getByRole('textbox', { name: 'Message' }).fill('Bring a cup.')
    await lastButton(app, 'Recipients').tap()
    // "Send" lies below.
    await tapTwice(lastButton(app, 'Select 3'))
    await expectScreen(app, 'GroupEmailMembers')
    expect(bodiesTo(service, `${alpha}/email`)).toEqual([])
    await pressBack(app)
    await dismissAlert(app, 'Your message will be discarded.', "Don't leave")
    service.control.disturb({ path: `${alpha}/email`, status: 429, times: 2 })
    await lastButton(app, send).tap()
    await dismissAlert(app, "We're almost done sending your last email.")
    service.control.settle()
    service.control.disturb({ path: `${alpha}/email`, afterWork: true, cut: true })
    await lastButton(app, send).tap()
    await dismissAlert(app, 'your email may have been sent already.')
    // While it is on its way nothing can be changed or discarded.
    service.control.disturb({ path: `${alpha}/email`, hold: true })
    await lastButton(app, send).tap()
    await expect(app.getByLabel('Loading spinner')).toBeVisible()
    await pressBack(app)
    await expectScreen(app, 'GroupEmailMembers')
    await expectNoAlert(app)
    service.control.settle()
    await expect(shown(app, 'Email sent!')).toBeVisible()
    const people = [cast.ann, cast.ben, cast.ruth].map((id) => ({ type: 'Person', id }))
    expect(bodiesTo(service, `${alpha}/email`).at(-1)).toMatchObject({
      data: { relationships: { people: { data: people } } },
    })
    await pressBack(app)
    await expectScreen(app, 'GroupDetailMemberDashboard')
  })
})

test.describe('in a large group', () => {
  test.use({ scenario: 'big-groups' })

  test('long lists come by pages, and not everybody can be written to', async ({ app }) => {
    await openLink(app, `my/groups/7/events/${events.crowded}`)
    await expect(shown(app, 'Attendees')).toBeVisible()
    await scrollTo(app, app.getByRole('group', { name: /^Dora/ }).first())
    expect(await app.getByRole('group').count()).toBeLessThan(50)

    await openLink(app, 'my/groups/7')
    await lastButton(app, 'Email group').tap()
    await app.getByLabel('Subject').fill('Tuesday')
    await expect(lastButton(app, 'Recipients')).toHaveText('Select members…')
    await app.getByRole('textbox', { name: 'Message' }).fill('Bring a cup.')
    await expect(lastButton(app, send)).toBeDisabled()
    await lastButton(app, 'Recipients').tap()
    await expect(shown(app, 'Select up through 500 members below.')).toBeVisible()
    await expect(lastButton(app, 'Select all')).toHaveCount(0)
  })
})
