// Photos, GIFs and other files in a conversation, and the picture viewer.
import type { Page } from '@playwright/test'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, test } from '../journey.ts'
import {
  dismissAlert,
  logOut,
  openedLinks,
  openLink,
  pressBack,
  shown,
  shownButton,
  standsStill,
  stopClock,
  storedJson,
  tapTwice,
} from '../steps.ts'
import { moveFingers } from '../swipe.ts'
import {
  benWrites,
  field,
  hearers,
  list,
  longPress,
  message,
  openConversation,
  pathOf,
  send,
  signInBen,
  threadPreview,
} from './message_steps.ts'

const pixel = Buffer.from('R0lGODlhAQABAIAAAP8AAAAAACwAAAAAAQABAAACAkQBADs=', 'base64')

async function pick(app: Page, ...names: string[]) {
  await shownButton(app, 'File Menu').click()
  const chooser = app.waitForEvent('filechooser')
  await shownButton(app, 'Choose a photo').click()
  await (await chooser).setFiles(names.map((name) => ({ name, mimeType: 'image/jpeg', buffer: pixel })))
}

test('the second tap on the removal of a photo leaves the next one', async ({ app, service }) => {
  await openConversation(app, service, '14')
  await pick(app, 'blurred.jpg', 'sharp.jpg')
  const blurred = app.locator('div').filter({ has: app.getByRole('img', { name: 'Attached blurred.jpg' }) })
  await tapTwice(shownButton(blurred, 'Remove image attachment').first())
  await expect(app.getByRole('img', { name: 'Attached sharp.jpg' })).toBeVisible()
})

test('a failed photo is removed, a good one is sent and deleted again', async ({ app, service }) => {
  await openConversation(app, service, '14')
  service.control.disturb({ path: '/v2/files', method: 'POST', status: 500 })
  await pick(app, 'broken.jpg')
  await expect(shownButton(app, 'Remove image attachment')).toBeVisible()
  await expect(shownButton(app, 'Send message')).toBeDisabled()
  await shownButton(app, 'Remove image attachment').click()

  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await pick(app, 'slow.jpg')
  await field(app).fill('Never mind the photo')
  await expect(shownButton(app, 'Send message')).toBeDisabled()
  await shownButton(app, 'Remove image attachment').click()
  await expect(shownButton(app, 'Send message')).toBeEnabled()
  await field(app).fill('')
  service.control.settle()

  await pick(app, 'fine.jpg', 'virus.exe')
  // Beside it stands what screen readers are told.
  const refusal = app.locator('#root').getByText(/not supported: exe\s+Please choose again without virus\.exe\./)
  await expect(refusal).toBeVisible()
  await pick(app, 'IMG_0001.JPG', 'too much.jpg')
  await expect(refusal).toHaveCount(0)
  service.control.disturb({ path: pathOf('14', '/messages'), method: 'POST', status: 500 })
  await shownButton(app, 'Send message').click()
  await expect(shownButton(app, 'Try again')).toBeVisible()
  await longPress(app.getByRole('img', { name: 'too much.jpg' }).first())
  await shownButton(app, 'Delete image').click()
  await shownButton(app, 'Delete').click()
  await shownButton(app, 'Try again').click()
  await expect(shown(app, 'Sent')).toBeVisible()
  await expect(list(app).locator('img[src*="/uploads/files/"]')).toHaveCount(1)

  // The sent photo has another size than its preview.
  await standsStill(app.getByRole('img', { name: 'IMG_0001.JPG' }).first())
  await longPress(app.getByRole('img', { name: 'IMG_0001.JPG' }).first())
  await shownButton(app, 'Delete image').click()
  await shownButton(app, 'Delete').click()
  await expect(shown(app, 'No messages')).toBeVisible()
})

test('who doesn’t wait for a photo that the phone is still fetching sends the text alone', async ({ app, service }) => {
  await openConversation(app, service, '13')
  await shownButton(app, 'File Menu').click()
  await Promise.all([app.waitForEvent('filechooser'), shownButton(app, 'Choose a photo').click()])
  await field(app).fill('I am ten minutes late')
  await expect(shownButton(app, 'Send message')).toBeDisabled()
  await expect(app.getByRole('img', { name: 'Attached photo or video' })).toBeVisible()
  await shownButton(app, 'Remove image attachment').click()
  await shownButton(app, 'Send message').click()
  await expect(message(app, 'I am ten minutes late')).toBeVisible()
})

test('a failed photo waits in its thread for another try, whatever is sent or closed', async ({ app, service }) => {
  const thread = app.getByTestId('thread-messages')
  await openConversation(app, service, '12')
  await threadPreview(app, 'Who cooks').click()
  await expect(thread).toBeVisible()
  service.control.disturb({ path: '/v2/files', method: 'POST', status: 500, times: 2 })
  await pick(app, 'only copy.jpg', 'gone later.jpg')
  await expect(shownButton(app, 'Upload again')).toHaveCount(2)
  await pick(app, 'fine.jpg')
  await app.getByRole('img', { name: 'Attached fine.jpg' }).click()
  await expect(shownButton(app, 'Remove image attachment')).toHaveCount(3)
  await shownButton(app, 'Send message').click()
  await expect(thread.getByRole('img', { name: 'fine.jpg' })).toHaveCount(1)
  await expect(shownButton(app, 'Remove image attachment')).toHaveCount(2)
  await expect(shownButton(app, 'Send message')).toBeDisabled()

  // A browser forgets its files with the page. A phone keeps them, as this does with the first.
  await app.addInitScript((key) => {
    const drafts: string = localStorage[key] ?? '{}'
    localStorage[key] = drafts.replace(/blob:[^"]*/, `${location.origin}/uploads/scenes/only-copy.jpg`)
  }, 'chat_message_drafts')
  await app.reload()
  await app.getByRole('tab').first().waitFor()
  await openLink(app, 'conversations/12')
  await threadPreview(app, 'Who cooks').click()
  await shownButton(app, 'Upload again').last().click()
  await dismissAlert(app, 'This file is no longer on your phone. Please choose it again.')
  await shownButton(app, 'Upload again').click()
  await shownButton(app, 'Send message').click()
  await expect(thread.getByRole('img', { name: 'only copy.jpg' })).toHaveCount(1)
  await expect(shownButton(app, 'Remove image attachment')).toHaveCount(0)
})

test('photos go on uploading while the person looks elsewhere, and wait with the text', async ({ app, service }) => {
  await openConversation(app, service, '13')
  const photos = shownButton(app, 'Remove image attachment')
  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true, times: 2 })
  await pick(app, 'one.jpg', 'two.jpg')
  await field(app).fill('From the retreat')
  const openAgain = async () => {
    await openLink(app, 'conversations/13')
    await expect(field(app)).toHaveValue('From the retreat')
    await expect(photos).toHaveCount(2)
  }
  await shownButton(app, 'Go back').click()
  await openAgain()
  await expect(shownButton(app, 'Send message')).toBeDisabled()
  await shownButton(app, 'Go back').click()
  const uploaded = () => service.control.requests({ path: pathOf('13', '/message_attachments') }).length
  service.control.settle()
  await expect.poll(uploaded).toBe(2)
  await expect
    .poll(() => storedJson(app, 'chat_message_drafts'))
    .toMatchObject({
      [`${cast.ann}/13`]: { attachments: [{ status: 'success' }, { status: 'success' }] },
    })
  await app.reload()
  await app.getByRole('tab').first().waitFor()
  await openAgain()
  await shownButton(app, 'Send message').click()
  await expect(shown(app, 'Sent')).toBeVisible()
  await expect(list(app).locator('img[src*="/uploads/files/"]')).toHaveCount(2)
})

test('a photo that is on its way at the logout is not attached by whoever signs in next', async ({ app, service }) => {
  await openConversation(app, service, '13')
  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await pick(app, 'of Ann.jpg')
  await expect.poll(() => service.control.requests({ path: '/v2/files' }).length).toBe(1)
  await logOut(app)
  await expect.poll(() => hearers(service, '13')).toBe(0)
  await signInBen(app, service)
  await openConversation(app, service, '13')
  const uploaded = app.waitForResponse(/v2\/files/)
  service.control.settle()
  await (await uploaded).finished()
  await send(app, 'Hello from Ben')
  await expect(shown(message(app, 'Hello from Ben'), 'Sent')).toBeVisible()
  expect(service.control.requests({ path: pathOf('13', '/message_attachments') })).toEqual([])
})

test('cards show in their order and play, and odd ones leave the others standing', async ({ app, service }) => {
  const file = (filename: string, content_type: string, url: string) => ({
    type: 'MessageAttachment',
    id: filename,
    attributes: { filename, content_type, url },
  })
  const script = 'javascript:alert(1)'
  benWrites(service, '13', 'Odd', {
    attachments: [
      { type: 'MessageAttachment' },
      { type: 'hologram' },
      { type: 'ExpandedLink', attributes: { url: script, title: 'Trap' } },
    ],
  })
  benWrites(service, '13', 'Files', {
    attachments: [
      file('tune.wav', 'audio/wav', '/uploads/chat/tune.wav'),
      file('bell.wav', 'audio/wav', '/uploads/chat/tune.wav?again'),
      file('list.txt', 'text/plain', '/uploads/chat/shopping.txt'),
      file('sun.webm', 'video/webm', '/uploads/chat/sunrise.webm'),
    ],
  })
  await openConversation(app, service, '13')
  await app.getByRole('link', { name: 'list.txt' }).click()
  await app.getByRole('link', { name: 'Trap' }).click()
  await expect(shown(app, '1m 5s')).toHaveCount(2)
  await shownButton(app, 'Play').last().click()
  await expect(shownButton(app, 'Pause')).toBeVisible()
  await shownButton(app, 'Play').click()
  await expect(shownButton(app, 'Pause')).toHaveCount(1)
  await expect(shown(app, /^00:0\d$/)).toBeVisible()
  await shownButton(app, 'Pause').click()
  await shownButton(app, 'Play Video').click()
  await expect
    .poll(() => app.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)
  expect(await openedLinks(app)).toEqual([expect.stringContaining('/uploads/chat/shopping.txt')])
})

test('a recording that could not be loaded is heard by a press on "Play"', async ({ app, service }) => {
  const url = '/uploads/chat/tune.wav'
  const attributes = { filename: 'tune.wav', content_type: 'audio/wav', url }
  benWrites(service, '13', 'Tune', { attachments: [{ type: 'MessageAttachment', id: '1', attributes }] })
  service.control.disturb({ path: url, status: 500, times: 9 })
  await openConversation(app, service, '13')
  await expect.poll(() => service.control.requests({ path: url }).length).toBeGreaterThan(0)
  service.control.settle()
  const place = shown(app, /^\d\d:\d\d$/)
  // Nothing shows when the page has learned of the failure. A press before that is lost with it.
  await expect(async () => {
    if (!(await place.isVisible())) await shownButton(app, 'Play').click({ timeout: 1000 })
    await expect(place).toBeVisible({ timeout: 3000 })
  }).toPass()
})

test('a photo stays open while its message arrives, and a second tap on its cross closes nothing below', async ({
  app,
  service,
}) => {
  await openConversation(app, service, '14')
  await pick(app, 'retreat.jpg')
  service.control.disturb({ path: pathOf('14', '/messages'), method: 'POST', hold: true })
  await shownButton(app, 'Send message').click()
  await list(app).getByRole('img', { name: 'retreat.jpg' }).click()
  await expect(shownButton(app, 'Close image')).toBeVisible()
  service.control.settle()
  await expect(list(app).locator('img[src*="/uploads/files/"]')).toHaveCount(1)
  await tapTwice(shownButton(app, 'Close image'))
  await expect(field(app)).toBeVisible()
})

test('the viewer pages, zooms and closes by its gestures', async ({ app, service }) => {
  const attachments = ['one', 'two', 'three'].map((name) => ({
    type: 'MessageAttachment',
    id: name,
    attributes: {
      filename: name,
      content_type: 'image/jpeg',
      url: `/uploads/scenes/${name}.jpg`,
      metadata: { width: 4000, height: 3000 },
    },
  }))
  benWrites(service, '13', 'Pictures', { attachments })
  await openConversation(app, service, '13')
  const open = () => app.getByRole('img', { name: 'three' }).first().click()
  const picture = app.getByTestId('current-picture')
  const expectZoom = (scale: number, x: number) =>
    expect(picture).toHaveCSS('transform', `matrix(${scale}, 0, 0, ${scale}, ${x}, 0)`)

  const doubleTap = async () => {
    await stopClock(app)
    await app.mouse.dblclick(300, 500)
    await app.clock.resume()
  }

  await open()
  await expect(shown(app, '3 of 3')).toBeVisible()
  await expect(picture).toBeInViewport({ ratio: 0.9 })
  await moveFingers(app, [
    [40, 400],
    [370, 400],
  ])
  await expect(shown(app, '2 of 3')).toBeVisible()
  await expect(picture).toBeInViewport({ ratio: 1 })

  await doubleTap()
  await expectZoom(2, -105)
  await expect(shownButton(app, 'Close image')).toBeDisabled()
  await doubleTap()
  await expectZoom(1, 0)

  await moveFingers(
    app,
    [
      [195, 402],
      [195, 100],
    ],
    [
      [195, 442],
      [195, 744],
    ],
  )
  await expect(picture).toHaveCSS('transform', /^matrix\(5, /)
  await doubleTap()
  await expectZoom(1, 0)
  await moveFingers(app, [
    [195, 300],
    [195, 440],
  ])
  await expectZoom(1, 0)
  await moveFingers(app, [
    [195, 300],
    [195, 600],
  ])
  await expect(picture).toHaveCount(0)

  await open()
  await expect(picture).toBeInViewport({ ratio: 0.9 })
  await moveFingers(
    app,
    [
      [195, 150],
      [195, 400],
    ],
    [
      [195, 700],
      [195, 450],
    ],
  )
  await expect(picture).toHaveCount(0)
})

test('a GIF goes to the thread in which it was searched', async ({ app, service }) => {
  await openConversation(app, service, '12')
  await field(app).fill('Half written')
  await threadPreview(app, 'Who cooks').click()
  await expect(shownButton(app, 'Exit replies')).toBeVisible()
  await pick(app, 'for later.jpg')
  await expect(shownButton(app, 'Send message')).toBeEnabled()
  await field(app).fill('/giphy ')
  await field(app).fill('nothing')
  await field(app).press('Enter')
  await expect(shown(app, 'No Giphys found')).toBeVisible()
  await shownButton(app, 'Close').click()

  await field(app).fill('cat & dog')
  await shownButton(app, 'Search Giphy').click()
  await shownButton(app, 'Previous Giphy').click()
  await shownButton(app, 'Send Giphy').click()
  await expect(shown(app, '/giphy cat & dog')).toHaveCount(1)
  await expect(app.getByRole('textbox', { name: 'Send a message' })).toHaveValue('')
  await expect(shownButton(app, 'Remove image attachment')).toBeVisible()
  await expect
    .poll(() => service.control.requests({ path: pathOf('12', '/messages'), method: 'POST' }))
    .toMatchObject([
      { body: { data: { attributes: { reply_root: {}, attachments: [{ original_giphy_title: 'cat & dog 20' }] } } } },
    ])
  await pressBack(app)
  await expect(field(app)).toHaveValue('Half written')
})
