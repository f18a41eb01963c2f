// Editing one's own profile.
import type { Page } from '@playwright/test'
import { phoneContext } from '../../scripts/phone_context.ts'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  answerAlert,
  button,
  dismissAlert,
  input,
  lastButton,
  openedLinks,
  openLink,
  pressBack,
  sending,
  standsStill,
  tab,
  tapTwice,
} from '../steps.ts'
import {
  addItem,
  changeSettings,
  chooseOption,
  expectClosed,
  openEditor,
  pickFile,
  stored,
  storedItems,
  storedNamed,
  text,
  update,
  writes,
} from './profile_steps.ts'

/**
 * Takes the profile editor through saving, refusals, conflicts and interruptions, and checks the
 * requests sent as well as the records stored. Most journeys open the editor, set up a
 * disturbance, act while it lasts, and call `settle` to let the service answer normally again.
 * Because `settle` ends whatever was set up before it, a new disturbance has to follow it.
 * `writes` lists what was sent in order, and `stored` gives the live record, which some journeys
 * also alter to play another person.
 */
const { ann, cleo } = cast
const annsPath = `/people/v2/people/${ann}`

test('only what has changed is sent, once, and a refusal costs nothing that was typed', async ({ app, service }) => {
  service.control.disturb({ path: annsPath, method: 'GET', status: 500, times: 99 })
  await openLink(app, 'me/profile/contact-and-info/edit')
  await button(app, 'Try Again').waitFor()
  service.control.settle()
  await button(app, 'Try Again').tap()
  await button(app, 'Add Phone').waitFor()
  await update(app)
  // Saving without a change still sends one PATCH, but an empty one: fields that nobody touched
  // are left out. This is also the first entry that `slice(1)` skips further down.
  expect(service.control.requests({ path: annsPath, method: 'PATCH' }).map(({ body }) => body)).toEqual([
    { data: { attributes: {}, relationships: {} } },
  ])

  await openEditor(app)
  await addItem(app, 'Phone', '555-0100')
  await addItem(app, 'Phone', '555-0101')
  await button(app, 'Remove 5 5 5 - 0 1 0 0').tap()
  // One number that was stored before and 555-0101. The removed 555-0100 never reaches the
  // service, as the writes below show.
  await expect(input(app, 'Phone number')).toHaveCount(2)
  await addItem(app, 'Email', 'x')
  await input(app, 'Medical notes input').fill('Pollen 🌼\nnuts')
  // Two quick taps must save once: the writes below hold a single PATCH before the refusal.
  await button(app, 'Update').dblclick()
  await answerAlert(app, 'Email is not a valid email address')
  await expect(input(app, 'Phone number').last()).toHaveValue('555-0101')
  await input(app, 'Email').last().fill('x@example.com')
  await update(app)
  // The first round gets as far as the email, which the service refuses. The second round sends
  // the PATCH and the email again but not the phone number, which was stored in the first; a
  // second POST for it would leave the number there twice.
  expect(writes(service).slice(1)).toEqual([
    `PATCH ${ann}`,
    `POST ${ann}/phone_numbers`,
    `POST ${ann}/emails`,
    `PATCH ${ann}`,
    `POST ${ann}/emails`,
  ])
  expect(storedItems(service, 'PhoneNumber', ann).slice(1)).toMatchObject([{ number: '555-0101', location: 'Mobile' }])
  expect(stored(service, ann).attributes['medical_notes']).toBe('Pollen 🌼\nnuts')
})

test('notes that two parents write at once lose nothing, and nobody leaves them while they are sent', async ({
  app,
  service,
}) => {
  const notes = input(app, 'Medical notes input')
  // The attributes of the stored record itself: assigning to them plays the other parent, and
  // reading them at the end shows what the app has saved.
  const child = stored(service, cleo).attributes
  const path = `/people/v2/people/${cleo}`
  child['medical_notes'] = 'Peanuts'
  await openLink(app, `households/${householdIds.smith}`)
  await tab(app, 'Cleo Smith').tap()
  await expect(text(app, 'Peanuts').first()).toBeVisible()
  await button(app, 'Edit Profile information').tap()
  await notes.fill('Peanuts, milk')
  // The editor was opened with "Peanuts", so what is typed there now rests on an outdated text.
  // "Update" must report that instead of overwriting the eggs.
  child['medical_notes'] = 'Peanuts, eggs'
  await button(app, 'Update').tap()
  await answerAlert(app, 'Somebody else has changed “Medical Notes” meanwhile.')
  await expect(text(app, 'Stored meanwhile: Peanuts, eggs')).toBeVisible()

  await notes.fill('Peanuts, eggs, milk')
  // The PATCH is held so that there is time to try leaving, and it is set to end with status 500.
  // Even so the editor must close in the end with the notes stored.
  service.control.disturb({ path, method: 'PATCH', hold: true, status: 500, times: 2 })
  await button(app, 'Update').tap()
  // Wait until the PATCH is on its way; before that, Cancel and back would meet an editor that
  // isn't sending yet.
  await expect.poll(() => service.control.requests({ path, method: 'PATCH' }).length).toBe(1)
  await expect(sending(app)).toBeVisible()
  await button(app, 'Cancel').tap()
  await pressBack(app)
  service.control.settle()
  await expectClosed(app)
  await expect(text(app, 'Peanuts, eggs, milk')).toBeVisible()
  expect(child['medical_notes']).toBe('Peanuts, eggs, milk')
})

test('the editor closes once it has saved, and that shows while the profile is read again', async ({
  app,
  service,
}) => {
  await openLink(app, `households/${householdIds.smith}`)
  await button(app, 'Edit Contact information').tap()
  await addItem(app, 'Phone', '555-0100')
  // With the reads held, the new number can't come from a fresh copy of the profile. It has to
  // show from what the app already knows after saving.
  service.control.disturb({ path: '*', method: 'GET', hold: true, times: 99 })
  await update(app)
  await expect(text(app, '555-0100')).toBeVisible()
  service.control.settle()
})

/**
 * Changes just the parts that are named, by the labels of the picker's lists, and leaves the
 * others as the picker shows them. With `{}` it opens the picker and saves without a choice.
 */
async function pickBirthdate(page: Page, parts: Record<string, string>) {
  await button(page, 'Birthdate input').tap()
  for (const [name, label] of Object.entries(parts))
    await page.getByLabel(name, { exact: true }).selectOption({ label })
  await button(page, 'Save').tap()
}

// One zone on each side of UTC, since a day can slip either way. Midnight UTC on July 4 is still
// July 3 in Los Angeles, and midnight on July 4 in Tokyo is still July 3 in UTC. A birthdate that
// passes through a point in time would be off by a day in one of them.
for (const timezoneId of ['America/Los_Angeles', 'Asia/Tokyo']) {
  test.describe(timezoneId, () => {
    test.use({ now: '2026-12-26T12:00:00-06:00', timezoneId })

    test('a birthdate is confirmed and stored as that day; under 13 the login ends', async ({ app, service }) => {
      const birthdate = () => stored(service, ann).attributes['birthdate']
      // A birthdate in 1885 is shown without its year: the input says "July 4", the question
      // mentions neither year nor age, and a new day keeps 1885 in the store.
      stored(service, ann).attributes['birthdate'] = '1885-07-04'
      await openEditor(app)
      await expect(button(app, 'Birthdate input')).toHaveText('BirthdateJuly 4')
      await pickBirthdate(app, { Day: '5' })
      await button(app, 'Update').tap()
      await answerAlert(app, 'Your birthdate is July 5. Is that correct?', 'Confirm')
      await expectClosed(app)
      expect(birthdate()).toBe('1885-07-05')

      await openEditor(app)
      await pickBirthdate(app, { Day: '4', Year: '1990' })
      await button(app, 'Update').tap()
      // From July 4, 1990 to December 26, 2026 makes 36 years. "Cancel" goes back to the editor
      // and sends nothing, so the one write counted below is still that of the first edit.
      await answerAlert(app, 'Your birthdate is July 4, 1990 and you are 36 years old. Is that correct?', 'Cancel')
      await pickBirthdate(app, { Year: '2016' })
      expect(writes(service)).toHaveLength(1)
      await button(app, 'Update').tap()
      // Born on July 4, 2016, Ann is 10 on the fixed date and thus under 13. The birthdate is
      // still stored, but then the app shows the screen for minors and drops its session.
      await answerAlert(app, 'you are 10 years old', 'Confirm')
      await expectScreen(app, 'UnderagePerson')
      // The keys are joined into one text, so that a key with this beginning is found whatever
      // follows it. Polled, as the screen may appear before the storage is cleared.
      await expect.poll(() => app.evaluate(() => Object.keys(localStorage).join())).not.toContain('session_')
      expect(birthdate()).toBe('2016-07-04')
    })
  })
}

test('"Save" without a tap changes nothing, and the church’s rules lock fields', async ({ app, service }) => {
  const person = stored(service, ann)
  person.attributes['birthdate'] = null
  // With `add_if_blank` the birthdate can be entered as long as none is stored, hence the null
  // above. With `view` the campus is shown as text without a select.
  changeSettings(service, { built_in_field_rules: { birthdate: 'add_if_blank', campus: 'view' } })
  service.control.disturb({ path: '/people/v2/genders', status: 500, times: 99 })
  await openEditor(app)
  await answerAlert(app, 'There was a problem loading profile editing information.')
  // No option is given, so the picker is saved as it stands. The list of genders has failed to
  // load, and yet the stored "Female" must survive, as the relationships show at the end.
  await chooseOption(app, 'Gender')
  await expect(text(app.getByRole('dialog'), 'Lincoln Park')).toBeVisible()
  await expect(button(app, 'Campus select')).toHaveCount(0)
  await expect(text(app, 'Membership type')).toHaveCount(0)

  await chooseOption(app, 'Grade', '7th')
  await chooseOption(app, 'School', 'Lakeview Middle School')
  // The school was chosen for 7th grade and doesn't take 5th. It stays in the list, disabled, and
  // saving the picker now empties the field, which is stored as a null school.
  await chooseOption(app, 'Grade', '5th')
  await button(app, 'School select').tap()
  await expect(app.getByRole('radio', { name: 'Lakeview Middle School (Unavailable for grade)' })).toBeDisabled()
  await button(app, 'Save').tap()
  await expect(button(app, 'School select')).toHaveText('School')
  // The picker may show some date of its own, but saving it untouched must not turn that into a
  // birthdate.
  await pickBirthdate(app, {})
  await expect(button(app, 'Birthdate input')).toHaveText('Birthdate')
  await pickBirthdate(app, { Year: '1990' })
  await button(app, 'Update').tap()
  await answerAlert(app, 'Is that correct?', 'Confirm')
  await expectClosed(app)
  expect(person.attributes['grade']).toBe(5)
  const [female] = storedNamed(service, 'Gender', 'value', 'Female')
  expect(person.relationships).toMatchObject({ school: null, gender: { id: female?.id } })

  service.control.settle()
  // Now that a birthdate is stored, `add_if_blank` locks it: the text remains and the input is
  // gone.
  await openEditor(app)
  await expect(text(app, 'Birthdate')).toBeVisible()
  await expect(button(app, 'Birthdate input')).toHaveCount(0)
})

test('an address is filled from a suggestion, and keeps its texts in another country', async ({ app, service }) => {
  // Ann has one address already, so the fields of the added one come last.
  const line = (name: string) => input(app, name).last()
  const country = (name: string) => app.getByRole('radio', { name, exact: true })
  await openEditor(app)
  await standsStill(button(app, 'Add Address'))
  // Two taps in quick succession must add one address, not two: with the stored one that makes two
  // street inputs.
  await tapTwice(button(app, 'Add Address'), input(app, 'Street Address').nth(1))
  await expect(input(app, 'Street Address')).toHaveCount(2)
  await line('Street Address').pressSequentially('12 Main')
  await app.getByText('Toronto, ON, CA').click()
  // The labels follow the country: "Province" for Canada, "ZIP Code" for the United States,
  // "Commune" for France.
  await expect(line('Province')).toHaveValue('ON')
  await expect(line('Apt, Suite, etc. (optional)')).toHaveValue('Unit 5')
  // Of two suggestions the last counts, though the first is slow.
  const details = '/people/v2/autocomplete_detail'
  for (const delay of [300, 600]) service.control.disturb({ path: details, method: 'POST', delay })
  await line('Street Address').fill('13 Main')
  await app.getByText('Toronto, ON, CA').tap()
  await app.getByText('Evanston, IL, US').last().tap()
  await expect(line('City')).toHaveValue('Evanston')
  await line('Street Address').fill('120 Main')
  await app.getByText('Oak Park, IL, US').tap()
  await expect(line('ZIP Code')).toHaveValue('60302')

  await button(app, 'United States').last().tap()
  await expect(country('Åland Islands')).toBeVisible()
  await button(app, 'U').tap()
  await expect(country('Uganda')).toBeInViewport()
  await app.getByRole('searchbox').fill('50% & co')
  const searches = () =>
    service.control
      .requests({ path: '/people/v2/countries', method: 'GET' })
      .map(({ url }) => new URL(url).searchParams.get('where[search_term]'))
  // The app adds the last `%` itself. The typed `%` and `&` have to be encoded in the URL: a bare
  // `&` would end the parameter, and the service would see no more than "50% ".
  await expect.poll(searches).toContain('50% & co%')
  await app.getByRole('searchbox').fill('fr')
  await country('France').tap()
  // What was typed as the city stays under its new label. The state is kept as well, and "IL" is
  // stored along with France.
  await expect(line('Commune')).toHaveValue('Oak Park')
  await update(app)
  expect(storedItems(service, 'Address', ann)[1]).toMatchObject({
    street: '120 Main Ave',
    state: 'IL',
    country_name: 'France',
  })
})

test('whoever types an address keeps the keyboard while its country is asked for again', async ({ app, service }) => {
  const path = '/people/v2/countries/US'
  const asked = () => service.control.requests({ path, method: 'GET' }).length
  // The country's details can't be read, so its button offers to select a country although the
  // address has one.
  service.control.disturb({ path, method: 'GET', status: 500, times: Infinity })
  await openEditor(app)
  await button(app, 'Select a country').waitFor()
  const street = input(app, 'Street Address')
  await street.tap()
  service.control.settle()
  // Set up after `settle`, which would otherwise release it too. The next request for the country
  // now stays open while somebody types.
  service.control.disturb({ path, method: 'GET', hold: true })
  // Counted before the clock moves, so that the request which the passing minute brings about can
  // be told from earlier ones.
  const before = asked()
  await app.clock.fastForward('01:00')
  await expect.poll(asked).toBeGreaterThan(before)
  await street.pressSequentially('7 ')
  await expect(street).toBeFocused()
  // The answer arrives in the middle of typing and fills in the country. The street input must
  // keep its focus through that; if it were built anew, the phone's keyboard would close.
  service.control.settle()
  await button(app, 'United States').waitFor()
  await expect(street).toBeFocused()
})

test.describe('on a small phone', () => {
  test.use({ viewport: { width: 320, height: 568 } })

  test('a finger that moves over the alphabet leads through all countries', async ({ app, service }) => {
    await openEditor(app)
    await standsStill(button(app, 'United States'))
    // The list fails first, to show that it can be closed and opened again after an outage. The
    // last "Cancel" is the list's, above the editor's own.
    service.control.disturb({ path: '/people/v2/countries', method: 'GET', status: 500, times: Infinity })
    await button(app, 'United States').tap()
    await button(app, 'Refresh').waitFor()
    service.control.settle()
    await lastButton(app, 'Cancel').tap()
    await button(app, 'United States').tap()
    // Ratio 1 asks for the whole letter: from A to Z the alphabet has to fit on a screen 568
    // pixels high.
    await expect(button(app, 'A')).toBeInViewport({ ratio: 1 })
    await expect(button(app, 'Z')).toBeInViewport({ ratio: 1 })
    await button(app, 'C').hover()
    // The button stays down from C over U and P to K, as a finger would. No letter is tapped, so
    // the list has to follow the movement, and it ends at K.
    await app.mouse.down()
    for (const letter of ['U', 'P', 'K']) await button(app, letter).hover()
    await app.mouse.up()
    await expect(app.getByRole('radio', { name: 'Kazakhstan' })).toBeInViewport()
  })
})

test('"Update" waits for photo and address; a photo that was removed or has failed is not stored', async ({
  app,
  service,
}) => {
  const photo = () => stored(service, ann).attributes['avatar_url']
  const control = button(app, 'Update photo')
  const pick = async () => {
    await control.tap()
    await pickFile(app, 'Choose from Photo Library', 'me.svg')
  }
  await openEditor(app)
  await control.tap()
  // One pixel beyond the limit of 5184. The app refuses it without an upload, which is why the
  // next photo's POST is the first to be counted.
  await pickFile(app, 'Take Photo', 'me.svg', { width: 5185 })
  await answerAlert(app, 'less than or equal to 5184x5184')
  service.control.disturb({ path: '/v2/files', method: 'POST', status: 500, hold: true })
  await pick()
  await expect(control).toHaveAttribute('aria-busy', 'true')
  // Tapped while the upload is held, so saving has to wait for it. When the upload fails, the
  // alert comes and the profile isn't sent.
  await button(app, 'Update').tap()
  await expect.poll(() => service.control.requests({ path: '/v2/files', method: 'POST' })).toHaveLength(1)
  service.control.settle()
  await answerAlert(app, 'There was an error uploading your photo. Please try again.')

  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await pick()
  await button(app, 'Update').tap()
  await pressBack(app)
  await expect(alert(app, 'Discard changes?')).toBeVisible()
  // Listens before `settle` releases the upload; an answer that came earlier than the listener
  // would be missed.
  const late = app.waitForResponse('**/v2/files')
  service.control.settle()
  await late
  // By now the upload has succeeded, and the waiting "Update" could go on. Discarding has to stop
  // it: nothing may be written.
  await dismissAlert(app, 'Discard changes?', 'Discard')
  await expectClosed(app)
  expect(writes(service)).toEqual([])
  await openEditor(app)

  // Both the photo and the address details are under way when "Update" is tapped. Nothing may be
  // written until both are there, or the profile would be saved without them.
  for (const path of ['/v2/files', '/people/v2/autocomplete_detail']) {
    service.control.disturb({ path, method: 'POST', hold: true })
  }
  await pick()
  await expect(control).toHaveAttribute('aria-busy', 'true')
  await button(app, 'Add Address').tap()
  await input(app, 'Street Address').last().pressSequentially('12 Main')
  await app.getByText('Evanston, IL, US').first().tap()
  await button(app, 'Update').tap()
  await expect(app.getByLabel('Loading spinner')).toBeVisible()
  expect(writes(service)).toEqual([])
  service.control.settle()
  await expectClosed(app)
  expect(photo()).toContain('/uploads/files/')
  // "12 Main St" comes from the details of the suggestion; only "12 Main" was typed.
  expect(storedItems(service, 'Address', ann)[1]).toMatchObject({ street: '12 Main St', city: 'Evanston' })

  await openEditor(app)
  service.control.disturb({ path: '/v2/files', method: 'POST', hold: true })
  await pick()
  await expect(control).toHaveAttribute('aria-busy', 'true')
  await control.tap()
  await button(app, 'Remove Profile Photo').tap()
  // The photo is removed while its upload is still held, and the upload then succeeds. That late
  // answer must not bring the photo back.
  const uploaded = app.waitForResponse('**/v2/files')
  service.control.settle()
  await uploaded
  await update(app)
  expect(photo()).toContain('no_photo')
})

for (const { android, source, title } of [
  { android: false, source: 'Choose from Photo Library', title: 'Photo Access Disabled' },
  { android: true, source: 'Take Photo', title: 'Camera Access Disabled' },
]) {
  test.describe(() => {
    test.use(phoneContext({ android }))

    test(`"${title}" leads to the phone’s settings`, async ({ app }) => {
      await app.evaluate(() => {
        // Both permissions are denied, on either phone. That Android can still pick from its
        // library below shows that it doesn't depend on them.
        if (globalThis.kirkwayTest) globalThis.kirkwayTest.mediaPermissions = { camera: 'denied', library: 'denied' }
      })
      await openEditor(app)
      await button(app, 'Update photo').tap()
      await button(app, source).tap()
      await answerAlert(app, title, 'Open Settings')
      await expect.poll(() => openedLinks(app)).toEqual(['app-settings:'])
      if (!android) return
      // Android's library needs no permission.
      await button(app, 'Update photo').tap()
      await pickFile(app, 'Choose from Photo Library', 'me.svg')
    })
  })
}
