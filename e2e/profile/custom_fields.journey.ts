// The fields that a church adds to its profiles.
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { expect, test } from '../journey.ts'
import { answerAlert, button, input, leaveAndReturn, openLink, tab } from '../steps.ts'
import { chooseOption, expectClosed, pickFile, storedNamed, text, update, writes } from './profile_steps.ts'

const fields = `${cast.ann}/kirkway_custom_fields`

test.beforeEach(({ app }) => openLink(app, `households/${householdIds.smith}`))

test('values of every kind are edited, and outlive a return to the app', async ({ app, service }) => {
  await expect(text(app, 'No')).toBeVisible()
  await expect(button(app, 'Edit Empty')).toHaveCount(0)
  await button(app, 'Edit Skills').tap()
  await input(app, 'Occupation').fill('')
  await input(app, 'Hobbies').fill('Chess')
  await input(app, 'Hobbies').fill('')
  await input(app, 'Years of piano').fill('11')
  await expect(text(app, 'Must be between 1 and 10')).toBeVisible()
  await button(app, 'Instruments checkboxes field').tap()
  for (const name of ['Check Guitar', 'Check Piano', 'Uncheck Drums']) await app.getByRole('checkbox', { name }).tap()
  await button(app, 'Save').tap()
  await chooseOption(app, 'T-shirt size', 'M')
  await button(app, 'First aid course input').tap()
  await button(app, 'Save').tap()

  // Changed behind the app's back while the editor is open: once "Renewed" appears, the values
  // have been read again, so the 11 that is still in its input has survived a real refresh.
  for (const { attributes } of storedNamed(service, 'FieldData', 'value', 'Cleared')) attributes['value'] = 'Renewed'
  await leaveAndReturn(app)
  await expect(text(app, 'Renewed')).toBeAttached()
  await expect(input(app, 'Years of piano')).toHaveValue('11')

  await update(app)
  const methods = writes(service, fields).map((write) => write.split(' ')[0])
  // Seven writes for seven changes: Occupation, the years, Guitar, Piano, Drums, the size and the
  // date. Hobbies was typed and emptied again, so it adds none. Sorting makes the order of arrival
  // irrelevant.
  expect(methods.sort().join(' ')).toBe('DELETE DELETE PATCH PATCH POST POST POST')
  await expect(app.getByText(/^(Guitar, Piano|Piano, Guitar)$/)).toBeVisible()
  await expect(text(app, '2020-02-13')).toBeVisible()
})

test('a refused file leaves the stored one, "Update" waits for an upload, a file can go', async ({ app, service }) => {
  const field = button(app, 'Care plan')
  const pick = async (name: string, size = 0) => {
    await field.tap()
    await pickFile(app, 'Choose Document', name, { size })
  }
  await button(app, 'Edit Allergies').tap()
  await expect(text(app, 'Unsupported field type: signature')).toBeVisible()
  await pick('plan.pdf', 12 * 1024 * 1024)
  await answerAlert(app, 'File size cannot exceed 10 MB')
  await pick('plan')
  await answerAlert(app, 'Uploaded files must have an extension')
  // Both refusals come from the app itself, before anything is uploaded.
  expect(service.control.requests({ path: '/v2/files' })).toEqual([])
  // This upload is answered, but the answer names no file. The field must then keep the stored
  // document.
  service.control.disturb({ path: '/v2/files', method: 'POST', body: { data: [] } })
  await pick('plan.txt')
  await answerAlert(app, 'Something went wrong. Please try again.')
  await expect(field).toContainText('Care-plan.pdf')

  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await pick('plan.txt')
  // The second POST, after the one with the empty answer. "Update" has to be tapped while this one
  // is held.
  await expect.poll(() => service.control.requests({ path: '/v2/files', method: 'POST' })).toHaveLength(2)
  await button(app, 'Update').tap()
  service.control.settle()
  await expectClosed(app)
  await expect(app.getByRole('link', { name: /\.txt$/ })).toBeVisible()
  const [file] = storedNamed(service, 'File', 'content_type', 'application/txt')
  expect(String(file?.attributes['bytes'])).toMatch(/^<svg.*>$/)

  await button(app, 'Edit Allergies').tap()
  await button(app, 'Remove file').tap()
  await answerAlert(app, 'Are you sure you want to remove this file?', 'Remove')
  // So far the file is gone from the editor alone; the profile loses it with "Update".
  await expect(field).toContainText('Add file')
  await update(app)
  await expect(app.getByRole('link', { name: /\.txt$/ })).toHaveCount(0)
})

test('allergies that can’t be read are not as good as none', async ({ app, service }) => {
  const path = `/people/v2/people/${cast.cleo}/kirkway_custom_fields`
  // So many times that the app's own repeated attempts fail too, until `settle`.
  service.control.disturb({ path, method: 'GET', status: 500, times: 99 })
  await tab(app, 'Cleo Smith').tap()
  await expect(app.getByText('There was a problem loading the additional information.')).toBeVisible()
  service.control.settle()
  await button(app, 'Refresh').tap()
  await expect(text(app, 'Peanuts')).toBeVisible()
})
