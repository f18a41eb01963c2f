// A household's members: looking at them, editing, adding and removing.
import type { Page } from '@playwright/test'
import { addHousehold } from '../../stand-in/src/areas/people/households.ts'
import { cast, householdIds } from '../../stand-in/src/samples/cast.ts'
import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  answerAlert,
  button,
  dismissAlert,
  heading,
  input,
  leaveAndReturn,
  openLink,
  openScreen,
  pressBack,
  shownWith,
  tab,
  worldOf,
} from '../steps.ts'
import {
  chooseOption,
  expectClosed,
  memberTabs,
  stored,
  storedItems,
  storedNamed,
  text,
  update,
  writes,
} from './profile_steps.ts'

/**
 * Follows a household through its member tabs: who is listed, whose profile shows, and where a new
 * member ends up. The tabs are compared by first name and in order, and polled, because the list
 * changes only after the household has been read again. Some journeys play the church office by
 * changing the service's store directly, and then leave the app and return, which makes it read
 * anew. Others hold, refuse or cut off answers to show that a repeated attempt adds neither a
 * person nor a household twice. The scenarios start from other households, or from none.
 */
const expectMembers = (page: Page, firstNames: string[]) =>
  expect
    .poll(() => memberTabs(page).evaluateAll((tabs) => tabs.map(({ ariaLabel }) => ariaLabel?.split(' ')[0])))
    .toEqual(firstNames)

async function beginAdding(page: Page, kind: 'Adult' | 'Child') {
  await button(page, 'Add a household member').tap()
  await button(page, kind).tap()
}

test.use({ now: '2027-03-09T10:00:00-06:00' })

test('each tab shows its own member, also after an edit and during an outage', async ({ app, service }) => {
  await openLink(app, 'me/profile-and-household')
  await expect(heading(app, 'Smith Household')).toBeVisible()
  await expectMembers(app, ['Ann', 'Ben', 'Dan', 'Cleo'])
  await expect(app.getByText('Ann Smith (You)')).toBeVisible()

  await tab(app, 'Ben Smith').tap()
  await button(app, 'Edit Contact information').tap()
  await input(app, 'Phone number').fill('555-0199')
  await update(app)
  await expect(text(app, '555-0199')).toBeVisible()

  service.control.disturb({ path: `/people/v2/people/${cast.dan}`, status: 500, times: 99 })
  await tab(app, 'Dan Smith').tap()
  await expect(app.getByText('There was a problem loading this profile.')).toBeVisible()
  // Ben's number must be gone, not left standing under Dan's name while Dan's profile can't be
  // read.
  await expect(text(app, '555-0199')).toHaveCount(0)
  service.control.settle()
  await button(app, 'Refresh').tap()

  await button(app, 'Edit Profile information').tap()
  await button(app, 'Birthdate input').tap()
  // Born in 2022, Dan is at most 5 on the fixed date. An age under 13 ends the login when it is
  // one's own; here it is another member's, and the app goes on as before.
  await app.getByLabel('Year', { exact: true }).selectOption('2022')
  await button(app, 'Save').tap()
  await button(app, 'Update').tap()
  await answerAlert(app, "Dan's birthdate is", 'Confirm')
  await expectClosed(app)

  await pressBack(app)
  await app.getByRole('link', { name: 'Appearance' }).tap()
  await expectScreen(app, 'SelectTheme')
})

test('an adult is added once, however often the form has to be corrected', async ({ app, service }) => {
  const add = () => button(app, 'Add').tap()
  await openLink(app, `households/${householdIds.smith}`)
  await beginAdding(app, 'Adult')
  await expect(input(app, 'First Name')).toBeFocused()
  // Each round taps "Add" before it fills the field, so the alert has to name the first field that
  // is missing at that point. An "x" is enough to pass as an email here, and the request that
  // follows is refused.
  for (const [missing, name, value] of [
    ['a first name', 'First Name', 'Eve'],
    ['a last name', 'Last Name', 'Smyth'],
    ['an email', 'Email', 'x'],
  ] as const) {
    await add()
    await answerAlert(app, `Please enter ${missing}.`)
    await input(app, name).fill(value)
  }
  await chooseOption(app, 'Gender', 'Female')
  await add()
  await answerAlert(app, 'There was an error adding this person to your household. Please try again.')

  service.control.disturb({ path: '/people/v2/*', cut: true, times: 99 })
  // Begun before the app is left, so that the failed read isn't missed. The form has to stay open
  // and keep its texts when the household behind it can't be read.
  const households = app.waitForEvent('requestfailed', (request) => request.url().includes('/households?'))
  await leaveAndReturn(app)
  await households
  await input(app, 'Email').fill('eve@example.com')
  await input(app, 'Last Name').fill('Smith')
  service.control.settle()
  // Holds the POST, so that Cancel and back are tried while the person is being added. Neither may
  // close the form: the first name is still there afterwards.
  service.control.disturb({ path: '/people/v2/people/*', method: 'POST', hold: true })
  await add()
  await app.getByLabel('Loading spinner').waitFor()
  await button(app, 'Cancel').tap()
  await pressBack(app)
  await expect(input(app, 'First Name')).toHaveValue('Eve')
  service.control.settle()
  await expect(tab(app, 'Eve Smith')).toHaveAttribute('aria-selected', 'true')
  await expect(text(app, 'Female')).toBeVisible()
  const eves = storedNamed(service, 'Person', 'first_name', 'Eve')
  // The lists have to match in length too: one Eve, with one email, although the form was sent
  // twice.
  expect(eves.map(({ id }) => storedItems(service, 'Email', id))).toMatchObject([[{ address: 'eve@example.com' }]])
})

test('a child who is there already is not added twice without a question', async ({ app, service }) => {
  const households = `/people/v2/people/${cast.ann}/households`
  const question = 'is already in your household'
  const noas = () => storedNamed(service, 'Person', 'first_name', 'Noa')
  const addNoa = async () => {
    await beginAdding(app, 'Child')
    await input(app, 'First Name').fill('Noa')
    await input(app, 'Last Name').fill('Smith')
    await button(app, 'Add').tap()
  }
  await openLink(app, `households/${householdIds.smith}`)
  // The service does the work and then its answer is lost. Noa is stored, but the app sees a
  // failed request.
  service.control.disturb({ path: `${households}/*`, method: 'POST', afterWork: true, hold: true, cut: true })
  await addNoa()
  await expect.poll(noas).toHaveLength(1)
  service.control.settle()
  // Follows `settle`, which would end it as well. With the households unreadable the app can't
  // find out that Noa has been added, and so it reports an error.
  service.control.disturb({ path: households, cut: true, times: 99 })
  await answerAlert(app, 'There was an error adding this person to your household.')
  service.control.settle()
  // Not before the household has been read again.
  await expect(async () => {
    await button(app, 'Cancel').tap()
    // A second instead of the usual 25, so that `toPass` soon taps again when the form hasn't
    // closed.
    await expect(button(app, 'Cancel')).toHaveCount(0, { timeout: 1000 })
  }).toPass()

  await addNoa()
  await dismissAlert(app, question, 'Cancel')
  // "Cancel" on the question adds nobody: this is still the Noa from the lost answer. "Add
  // another" then makes it two, since two members may share a name.
  expect(noas()).toHaveLength(1)
  await button(app, 'Add').tap()
  await dismissAlert(app, question, 'Add another')
  await expectMembers(app, ['Ann', 'Ben', 'Dan', 'Cleo', 'Noa', 'Noa'])
})

test('whom the office moves to another household sees that one, and adds to it', async ({ app, service }) => {
  const world = worldOf(service)
  await openLink(app, `households/${householdIds.smith}`)
  await expect(heading(app, 'Smith Household')).toBeVisible()
  const smith = world.store.get('Household', householdIds.smith)
  const people = world.store.related(smith, 'people').filter(({ id }) => id !== cast.ann)
  // Ann is taken out of the Smith household before she joins the new one, so that she belongs to
  // one at a time. The others stay, as references of type and id.
  service.control.change({ ...smith, relationships: { people: people.map(({ type, id }) => ({ type, id })) } })
  const { id } = addHousehold(world, [stored(service, cast.walt), stored(service, cast.ann)])
  await leaveAndReturn(app)
  await expect(heading(app, 'Walker Household')).toBeVisible()
  await beginAdding(app, 'Child')
  await input(app, 'First Name').fill('Tim')
  await input(app, 'Last Name').fill('Smith')
  await button(app, 'Add').tap()
  await expect(tab(app, 'Tim Smith')).toHaveAttribute('aria-selected', 'true')
  // The child has to go to the household that Ann is in now. An id remembered from before the move
  // would add Tim to the Smiths.
  expect(service.control.requests({ path: '/people/v2/people/*', method: 'POST' }).map(({ path }) => path)).toEqual([
    `/people/v2/people/${cast.ann}/households/${id}/household_members`,
  ])
})

test.describe(() => {
  test.use({ scenario: 'two-households' })

  test('pending members and administrators are protected; a removal concerns one household', async ({ app }) => {
    await openLink(app, 'me/profile-and-household')
    await expect(app.getByRole('link', { name: 'Smith Household' })).toContainText('4 members')
    await app.getByRole('link', { name: 'Walker Household 5 members' }).tap()
    await expectMembers(app, ['Ben', 'Dan', 'June', 'Pia'])

    await tab(app, 'Pia Walker').tap()
    await expect(app.getByText('Pia Walker (Pending)')).toBeVisible()
    // A pending member can be looked at, but neither removed nor edited: the edit button answers
    // with an alert.
    await expect(button(app, 'Remove member')).toHaveCount(0)
    await button(app, 'Edit Profile information').tap()
    await answerAlert(app, 'You can’t edit this member.')

    await tab(app, 'June Walker').tap()
    await button(app, 'Edit Contact information').tap()
    await expect(app.getByText('Because this person has administrative rights in Corvane')).toBeVisible()
    // For an administrator the email is locked and no phone can be added, while the address stays
    // open to others in the household.
    await expect(input(app, 'Email')).not.toBeEditable()
    await expect(button(app, 'Add Phone')).toHaveCount(0)
    await expect(input(app, 'City')).toBeEditable()
    await button(app, 'Cancel').tap()

    await tab(app, 'Dan Smith').tap()
    await button(app, 'Remove member').tap()
    await button(app, 'Yes, remove member').tap()
    await expectMembers(app, ['Ben', 'June', 'Pia'])
    // Dan belongs to both households. Having left the Walkers, he must still be listed with the
    // Smiths.
    await openLink(app, `households/${householdIds.smith}`)
    await expectMembers(app, ['Ben', 'Ann', 'Dan', 'Cleo'])
  })
})

test.describe(() => {
  test.use({ scenario: 'no-household' })

  for (const { way, link, failure } of [
    { way: 'one’s own page', link: 'me/profile-and-household', failure: 'adding this person to your household' },
    { way: 'the list', link: 'profile/households', failure: 'creating this household' },
  ]) {
    test(`the first child, added from ${way}, founds one household`, async ({ app, service }) => {
      await openLink(app, link)
      if (way === 'the list') await button(app, 'Add child').tap()
      else await beginAdding(app, 'Child')
      await input(app, 'First Name').fill('Tim')
      await input(app, 'Last Name').fill('Smith')
      // The pattern matches requests below a household, not the POST that founds one. So the
      // household is founded and adding the child to it fails. The second "Add" has to use that
      // household; founding another would give two such POSTs at the end.
      service.control.disturb({ path: `/people/v2/people/${cast.nan}/households/*`, method: 'POST', status: 422 })
      await button(app, 'Add').tap()
      await answerAlert(app, `There was an error ${failure}.`)
      await button(app, 'Add').tap()
      await expect(heading(app, 'Smith Household')).toBeVisible()
      await expectMembers(app, ['Ann', 'Tim'])
      expect(writes(service).filter((write) => write.endsWith('/households'))).toHaveLength(1)
    })
  }

  // `before` is what the page shows without a household. It is awaited first, so that the app has
  // read the old state by the time the office makes its change.
  for (const { page, link, before } of [
    { page: 'one’s own page', link: 'me/profile-and-household', before: 'My profile' },
    { page: 'the list', link: 'profile/households', before: /^You don.t have a household/ },
  ]) {
    test(`whom the office puts into a household sees it on ${page}`, async ({ app, service }) => {
      await openLink(app, link)
      await expect(shownWith(app, before).first()).toBeVisible()
      addHousehold(worldOf(service), [stored(service, cast.walt), stored(service, cast.nan)])
      // What is still on its way from before doesn't know of it.
      await expect(async () => {
        await leaveAndReturn(app)
        await expect(heading(app, 'Walker Household')).toBeVisible({ timeout: 2000 })
      }).toPass()
      await beginAdding(app, 'Child')
      await input(app, 'First Name').fill('Tim')
      await input(app, 'Last Name').fill('Smith')
      await button(app, 'Add').tap()
      await expect(tab(app, 'Tim Smith')).toHaveAttribute('aria-selected', 'true')
      // The app believed that there was no household when it opened. Tim must join the one from
      // the office, without a POST that founds another.
      expect(writes(service).filter((write) => write.endsWith('/households'))).toEqual([])
    })
  }

  test('also whoever is on another screen just then', async ({ app, service }) => {
    await openLink(app, 'profile/households')
    await expect(app.getByText(/^You don.t have a household/)).toBeVisible()
    await openScreen(app, 'MyServices')
    await expectScreen(app, 'MyServices')
    addHousehold(worldOf(service), [stored(service, cast.walt), stored(service, cast.nan)])
    // Begun before the app is left, or the answer could pass unnoticed.
    const reread = app.waitForResponse((response) => response.url().includes('/households?'))
    await leaveAndReturn(app)
    // The answer has to be read to its end, and the app given a frame to take it in, before going
    // back. The page underneath then has to show the household without another return to the app.
    await (await reread).finished()
    await app.evaluate(() => new Promise(requestAnimationFrame))
    await pressBack(app)
    await expect(heading(app, 'Walker Household')).toBeVisible()
  })

  test('where the church adds the members itself, it is to be asked', async ({ app, service }) => {
    // Without any abilities for people, the page offers no button for adding and tells whom to ask
    // instead. Set before the app is loaded, so that it starts with these settings.
    service.control.change({ type: 'AppSettings', id: grace, attributes: { abilities: { people: {} } } })
    await app.goto('/?link=kirkway://me/profile-and-household')
    await expect(heading(app, 'My profile')).toBeVisible()
    await expect(app.getByText('Want to add or remove a household member?')).toBeVisible()
    await expect(button(app, 'Add a household member')).toHaveCount(0)
    await openLink(app, 'profile/households')
    await expect(app.getByText('You are not in a household.')).toBeVisible()
  })
})

test.describe(() => {
  test.use({ scenario: 'large-household' })

  test('a full household takes nobody more, and only the shown member is read', async ({ app, service }) => {
    await openLink(app, `households/${householdIds.smith}`)
    await beginAdding(app, 'Child')
    await answerAlert(app, 'You can only have 20 members per household.')
    await memberTabs(app).last().tap()
    await button(app, 'Edit Profile information').tap()
    await button(app, 'School select').tap()
    await expect(app.getByRole('radio').first()).toHaveText('Lincoln Elementary')
    // The list of schools is long, and just a part of it may be in the document at a time;
    // building all of it would make the picker slow to open.
    expect(await app.getByRole('radio').count()).toBeLessThan(100)
    const read = service.control.requests({ path: '/people/v2/people/*', method: 'GET' })
    // Splitting "/people/v2/people/7" at the slashes gives an empty text first, so the id is at
    // index 4. The set drops repeated reads of the same person.
    const people = new Set(read.map(({ path }) => stored(service, path.split('/')[4] ?? '').attributes['first_name']))
    // Ann, and the member on the last tab. Profiles of the other members are not read until
    // somebody opens their tabs, however large the household is.
    expect([...people]).toEqual(['Ann', 'Kid 9'])
  })
})
