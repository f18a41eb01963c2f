// Choosing what others see.
import type { Page } from '@playwright/test'
import type { StandIn } from '../../stand-in/src/main.ts'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  checkbox,
  dismissAlert,
  group,
  heading,
  openLink,
  pressBack,
  radio,
  shown,
} from '../steps.ts'
import { changePerson, sharedBy } from './directory_steps.ts'

const saves = ({ control }: StandIn) => control.requests({ path: '/people/v2/me', method: 'PATCH' })
const photoSaves = ({ control }: StandIn) =>
  control.requests({ path: '/people/v2/me/households/*', method: 'PATCH' }).map(({ body }) => body)
const photoBody = (avatar: unknown) => ({ data: { attributes: { avatar } } })

async function edit(page: Page, personId: string) {
  await openLink(page, `directory/people/${personId}`)
  await button(page, 'Edit Profile').tap()
  await expect(heading(page, 'My information')).toBeVisible()
}

/** The upload's answer is held until the service is settled. */
async function pickPhoto(page: Page, { control }: StandIn, answer: { status?: number } = {}) {
  const upload = { path: '/v2/files', method: 'POST' }
  const earlier = control.requests(upload).length
  control.disturb({ ...upload, ...answer, hold: true })
  await button(page, 'Household Photo').tap()
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    button(page, 'Choose from Photo Library').tap(),
  ])
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>')
  await chooser.setFiles({ name: 'us.svg', mimeType: 'image/svg+xml', buffer })
  await expect.poll(() => control.requests(upload).length).toBe(earlier + 1)
}

test('a viewer joins only once the fields are known, and the others keep what they share', async ({ app, service }) => {
  changePerson(service, cast.ann, { directory_listed: false })
  const path = '/people/v2/directory_fields'
  service.control.disturb({ path, method: 'GET', hold: true, status: 500 })
  await openLink(app, 'directory')
  await button(app, 'Share now').tap()
  await expect(app.getByRole('dialog').getByLabel('Loading spinner')).toBeVisible()
  service.control.settle()
  service.control.disturb({ path, method: 'GET', status: 500, times: 100 })
  await expect(button(app, 'Try Again')).toBeVisible()
  await expect(button(app, 'Share')).toHaveCount(0)
  service.control.settle()
  // A family that can't be read is not as good as none.
  const households = `/people/v2/people/${cast.ann}/households`
  service.control.disturb({ path: households, status: 500, times: 100 })
  await button(app, 'Try Again').tap()
  await expect
    .poll(() => service.control.requests({ path: households }).some(({ status }) => status === 500))
    .toBe(true)
  await expect(button(app, 'Try Again')).toBeVisible()
  service.control.settle()
  await button(app, 'Try Again').tap()

  await checkbox(app, 'Ann Smith').tap()
  await button(app, 'Share').tap()
  await expect(button(app, 'Ann Smith')).toHaveCount(2)
  await expect(button(app, 'Share now')).toHaveCount(0)
  expect(sharedBy(service, cast.ann)).toEqual(['person_name'])
  expect(sharedBy(service, cast.ben)).toEqual(['person_name', 'avatar', 'phone_number'])
})

test('ticks follow each other, outlive a failed save, and are saved at the second try', async ({ app, service }) => {
  await edit(app, cast.ann)
  const [ann, ben, dan] = [group(app, 'Ann Smith'), group(app, 'Ben Smith'), group(app, 'Dan Smith')]
  await checkbox(ben, 'Ben Smith').tap()
  await checkbox(ben, 'Ben Smith').tap()
  await expect(checkbox(ben, /^Include profile photo, /)).not.toBeChecked()
  await expect(checkbox(ben, /^5 5 5 0 1 0 0 0 0 3, /)).toBeChecked()
  await expect(checkbox(ann, /^Allow others to contact me, /)).toBeDisabled()
  await radio(ann, /^Hide my contact info, /).tap()
  await expect(checkbox(ann, /^ann@example.com, /)).toBeDisabled()
  await checkbox(ann, /^Allow others to contact me, /).tap()
  await expect(dan).toContainText('An email address is required to allow other directory users to contact Dan')

  service.control.disturb({ path: '/people/v2/me', method: 'PATCH', status: 500, times: 2 })
  await button(app, 'Update').tap()
  await answerAlert(app, 'There was an error updating your directory profile.')
  await button(app, 'Update').tap()
  await expectScreen(app, 'Directory')
  expect(sharedBy(service, cast.ben)).toEqual(['person_name', 'phone_number'])
  expect(service.control.find({ type: 'Person', id: cast.ann })?.attributes).toMatchObject({
    directory_privacy_mode_enabled: true,
    directory_private_contact_mode: 'enabled',
  })
  expect(photoSaves(service)).toEqual([])

  await edit(app, cast.ann)
  await expect(checkbox(ben, /^Include profile photo, /)).not.toBeChecked()
  const earlier = saves(service).length
  service.control.disturb({ path: '/people/v2/me', method: 'PATCH', hold: true })
  await button(app, 'Remove all').tap()
  await answerAlert(app, 'Remove household?', 'Remove')
  await expect.poll(() => saves(service).length).toBe(earlier + 1)
  await button(app, 'Update').dispatchEvent('click')
  await pressBack(app)
  service.control.settle()
  await expect(button(app, 'Share now')).toBeVisible()
  expect([cast.ann, cast.ben, cast.cleo, cast.dan].flatMap((id) => sharedBy(service, id))).toEqual([])
  expect(saves(service)).toHaveLength(earlier + 1)
})

test('whom another phone has taken out meanwhile stays out, and a tick for somebody else counts', async ({
  app,
  service,
}) => {
  await edit(app, cast.ann)
  changePerson(service, cast.ben, { directory_listed: false })
  await checkbox(group(app, 'Dan Smith'), /^5 5 5 0 1 0 0 0 0 3, /).tap()
  await button(app, 'Update').tap()
  await expectScreen(app, 'Directory')
  expect(sharedBy(service, cast.ben)).toEqual([])
  expect(sharedBy(service, cast.dan)).toEqual(['person_name'])
})

test('a save waits for the photo that is on its way, and a photo can be removed', async ({ app, service }) => {
  await edit(app, cast.ann)
  await pickPhoto(app, service, { status: 500 })
  await button(app, 'Update').tap()
  service.control.settle()
  await answerAlert(app, 'There was an error uploading your photo.')
  expect(saves(service)).toEqual([])

  await pickPhoto(app, service)
  await button(app, 'Update').tap()
  service.control.settle()
  await expectScreen(app, 'Directory')
  expect(photoSaves(service)).toEqual([photoBody(expect.any(String))])

  await openLink(app, `directory/households/${householdIds.smith}`)
  await button(app, 'Edit').tap()
  await button(app, 'Household Photo').tap()
  await button(app, 'Remove Household Photo').tap()
  await answerAlert(app, "remove this household's photo?", 'Remove')
  service.control.disturb({ path: '/people/v2/me/households/*', method: 'PATCH', status: 500 })
  await button(app, 'Update').tap()
  await answerAlert(app, 'There was an error saving your household photo.')
  await button(app, 'Update').tap()
  await expectScreen(app, 'Directory')
  expect(photoSaves(service).slice(1)).toEqual([photoBody(null), photoBody(null)])
})

test.describe('with two households', () => {
  test.use({ scenario: 'two-households' })

  test('who was hidden in a household is not forgotten by "Cancel"', async ({ app, service }) => {
    const question = 'Discard changes?'
    await edit(app, cast.ben)
    await button(app, 'Walker Household').tap()
    await button(app, 'Done').tap()
    await expect(heading(app, 'Walker Household')).toHaveCount(0)
    await button(app, 'Cancel').tap()
    await expect(heading(app, 'My Directory Profile')).toHaveCount(0)

    await edit(app, cast.ben)
    await button(app, 'Walker Household').tap()
    await checkbox(app, 'June Walker').tap()
    await button(app, 'Done').tap()
    await expect(heading(app, 'Walker Household')).toHaveCount(0)
    await button(app, 'Cancel').tap()
    await dismissAlert(app, question, "Don't leave")
    await pressBack(app)
    await dismissAlert(app, question, "Don't leave")
    await openLink(app, 'groups')
    await dismissAlert(app, question, "Don't leave")
    await button(app, 'Update').tap()
    await expectScreen(app, 'Directory')
    expect(sharedBy(service, cast.june)).toEqual([])

    await edit(app, cast.ben)
    await checkbox(app, 'Ben Smith').tap()
    await button(app, 'Cancel').tap()
    await answerAlert(app, question, 'Discard')
    await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
    expect(sharedBy(service, cast.ben)).not.toEqual([])
  })

  test('"Done" keeps a change and "Cancel" drops it; nothing is sent before "Update"', async ({ app, service }) => {
    const dansPhone = checkbox(group(app, 'Dan Smith'), /^5 5 5 0 1 0 0 0 0 3, /)
    await edit(app, cast.ben)
    await button(app, 'Smith Household').tap()
    await dansPhone.tap()
    await button(app, 'Done').tap()

    await button(app, 'Walker Household').tap()
    await expect(dansPhone).not.toBeChecked()
    await expect(group(app, 'Walt Walker')).toHaveCount(0)
    await checkbox(app, 'June Walker').tap()
    await button(app, 'Cancel').last().tap()
    await button(app, 'Walker Household').tap()
    await expect(checkbox(app, 'June Walker')).toBeChecked()

    await pickPhoto(app, service)
    await button(app, 'Done').tap()
    service.control.settle()
    await expect(heading(app, 'Walker Household')).toHaveCount(0)
    expect(saves(service)).toEqual([])

    await button(app, 'Update').tap()
    await expectScreen(app, 'Directory')
    expect(sharedBy(service, cast.dan)).toEqual(['person_name'])
    expect(sharedBy(service, cast.walt)).toEqual(['person_name', 'avatar'])
    expect(JSON.stringify(saves(service)[0]?.body)).toContain(cast.walt)
    expect(photoSaves(service)).toEqual([photoBody(expect.any(String))])
  })
})

test('a child decides only for itself', async ({ app, service }) => {
  changePerson(service, cast.ann, { child: true })
  await edit(app, cast.ann)
  await expect(group(app, 'Ann Smith')).toBeVisible()
  await expect(group(app, 'Cleo Smith')).toHaveCount(0)
  await button(app, 'Remove profile').tap()
  await answerAlert(app, 'You will no longer be visible', 'Remove')
  await expect(button(app, 'Share now')).toBeVisible()
  expect(sharedBy(service, cast.cleo)).not.toEqual([])
})

test.describe('without a household', () => {
  test.use({ scenario: 'no-household' })

  test('one joins and leaves alone, and sees what another phone has shared', async ({ app, service }) => {
    changePerson(service, cast.nan, { directory_listed: false })
    await openLink(app, 'directory')
    await button(app, 'Share now').waitFor()
    changePerson(service, cast.nan, { directory_listed: true })
    await button(app, 'Share now').tap()
    await button(app, 'Update').tap()
    await expect(heading(app, 'My Directory Profile')).toHaveCount(0)
    expect(sharedBy(service, cast.nan)).toEqual(['person_name', 'avatar'])

    await edit(app, cast.nan)
    await button(app, 'Remove profile').tap()
    await answerAlert(app, 'You will no longer be visible', 'Remove')
    await expect(shown(app, 'You haven’t shared your information yet')).toBeVisible()
    expect(sharedBy(service, cast.nan)).toEqual([])
  })
})
