// What somebody has typed or ticked is not thrown away by a link, a push or a slip onto the tabs.
import type { Page } from '@playwright/test'
import { signupIds } from '../../stand-in/src/areas/calendar-registrations/registrations/samples.ts'
import { openChat } from '../chat/chat_steps.ts'
import { openSundayKids, person, tick } from '../check-ins/check_in_steps.ts'
import { chooseFrom, events } from '../group-member-area/inside_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { openEditor } from '../profile/profile_steps.ts'
import {
  alert,
  answerAlert,
  bodiesTo,
  button,
  dismissAlert,
  input,
  lastButton,
  lastWebPage,
  openLink,
  openScreen,
  pressBack,
  radio,
  tab,
  typeInPage,
} from '../steps.ts'

const question = 'Discard changes?'
const isSent = 'Your changes are still being saved'

test('a link asks before it takes away a half-written blockout, and nothing is asked after that', async ({ app }) => {
  const reason = input(app, 'Reason (optional)')
  await openLink(app, 'services/blockouts/new?editMode=true')
  await reason.fill('Out of town')
  await openLink(app, 'groups')
  await dismissAlert(app, question, "Don't leave")
  await expect(reason).toHaveValue('Out of town')
  // While the question is open, somebody goes back to their mails and opens a link.
  await pressBack(app)
  await openLink(app, 'groups')
  await openLink(app, 'directory')
  await answerAlert(app, question, 'Discard')
  await expectScreen(app, 'Directory')
  await expect(alert(app)).toHaveCount(0)
  await openLink(app, 'calendar')
  await expectScreen(app, 'Calendar')
})

test('a push about a chat closes the sheet with a note, and asks before it takes a change along', async ({
  app,
  service,
}) => {
  const note = app.getByPlaceholder('Message', { exact: true })
  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'Add note').tap()
  await note.fill('Chairs')
  const notes = '/groups/v2/me/groups/7/events/*'
  service.control.disturb({ path: notes, method: 'POST', hold: true })
  await lastButton(app, 'Save').tap()
  await expect.poll(() => bodiesTo(service, notes)).toHaveLength(1)
  await openLink(app, 'calendar')
  await dismissAlert(app, isSent, "Don't leave")
  service.control.settle()
  await lastButton(app, 'My note').tap()
  await expect(note).toHaveValue('Chairs')
  await openLink(app, 'conversations/12')
  await expect(input(app, 'Send a message')).toBeVisible()
  await expect(note).toHaveCount(0)

  await openLink(app, `my/groups/7/events/${events.running}`)
  await lastButton(app, 'My note').tap()
  await note.fill('Tables')
  await openLink(app, 'conversations/12')
  await dismissAlert(app, question, "Don't leave")
  await expect(note).toHaveValue('Tables')
  await openLink(app, 'conversations/12')
  await answerAlert(app, question, 'Discard')
  await expect(input(app, 'Send a message')).toBeVisible()
  await expect(note).toHaveCount(0)
})

test('a link asks before it takes away a question to the leaders of a group, or a welcome from them', async ({
  app,
  service,
}) => {
  const text = app.getByRole('dialog').getByRole('textbox')
  const expectKept = async (words: string) => {
    await text.fill(words)
    await openLink(app, 'calendar')
    await dismissAlert(app, question, "Don't leave")
    await expect(text).toHaveValue(words)
  }
  await openLink(app, 'groups/small-groups/young-parents')
  await lastButton(app, 'Contact').tap()
  await expectKept('Is there parking?')
  await lastButton(app, 'Send').tap()
  await expect(text).toHaveCount(0)

  await openLink(app, 'my/groups/7/applications')
  await app.getByRole('button', { name: /^Eva Roth/ }).tap()
  await lastButton(app, 'Add to group').tap()
  await app.getByRole('checkbox').tap()
  await expectKept('See you Tuesday')
  const answers = '/groups/v2/me/groups/7/applications/*'
  service.control.disturb({ path: answers, method: 'POST', hold: true })
  await lastButton(app, 'Confirm').tap()
  await expect.poll(() => bodiesTo(service, answers)).toHaveLength(1)
  await openLink(app, 'calendar')
  await dismissAlert(app, isSent, "Don't leave")
})

test('a link and the way back ask before a half-written report goes, but no link to another part of the chat', async ({
  app,
}) => {
  const report = app.getByRole('textbox', { name: /trying to do/ })
  await openChat(app, 'BugReport')
  await report.fill('I was singing')
  for (const leave of [() => openLink(app, 'calendar'), () => pressBack(app)]) {
    await leave()
    await dismissAlert(app, question, "Don't leave")
    await expect(report).toHaveValue('I was singing')
  }
  await openLink(app, 'conversations/12')
  await expect(input(app, 'Send a message')).toBeVisible()
  await expect(alert(app)).toHaveCount(0)
})

test('a thumb on another tab leaves a half-written form of a web page there, and so does a link', async ({ app }) => {
  const prayer = lastWebPage(app).getByRole('textbox')
  await openLink(app, 'people/forms/987')
  await typeInPage(app, prayer, 'a friend')
  await tab(app, 'Groups').tap()
  await dismissAlert(app, question, "Don't leave")
  await openLink(app, 'calendar')
  await dismissAlert(app, question, "Don't leave")
  await expect(prayer).toHaveValue('a friend')
  await lastWebPage(app).getByRole('button', { name: 'Send' }).tap()
  await expect(lastWebPage(app).getByText('We will pray about “a friend”.')).toBeVisible()
  await tab(app, 'Groups').tap()
  await expectScreen(app, 'Groups')
})

for (const [name, path] of [
  ['a screen', 'people/forms/987'],
  ['a registration', `registrations/events/${signupIds.free}`],
  ['a page above the app', `registrations/events/${signupIds.free}/reservations/new`],
] as const) {
  test(`the way back from ${name}, and a link, ask before they take a half-written form away`, async ({ app }) => {
    const note = lastWebPage(app).getByRole('textbox')
    await openLink(app, path)
    if (name === 'a registration') await lastButton(app, 'Register').tap()
    await typeInPage(app, note, 'Two of us')
    const back = () => app.getByLabel(/back$/i).last().tap()
    for (const leave of [() => pressBack(app), back, () => openLink(app, 'calendar')]) {
      await leave()
      await dismissAlert(app, question, "Don't leave")
      await expect(note).toHaveValue('Two of us')
    }
    await pressBack(app)
    await dismissAlert(app, question, 'Discard')
    await expect(note).toHaveCount(0)
    await expect(alert(app)).toHaveCount(0)
  })
}

test('a form of a web page that comes back for a correction isn’t thrown away unasked', async ({ app }) => {
  const prayer = lastWebPage(app).getByRole('textbox')
  const send = lastWebPage(app).getByRole('button', { name: 'Send' })
  await openLink(app, 'people/forms/987')
  await prayer.fill(' ')
  await send.tap()
  await expect(prayer).toHaveValue('')
  await pressBack(app)
  await dismissAlert(app, question, "Don't leave")
  await prayer.fill('a friend')
  await send.tap()
  await expect(lastWebPage(app).getByText('We will pray about “a friend”.')).toBeVisible()
  await pressBack(app)
  await expect(app.locator('iframe')).toHaveCount(0)
})

/** Below the form of the page. */
const addLink = (app: Page) =>
  lastWebPage(app)
    .locator('form')
    .evaluate((form) => form.insertAdjacentHTML('afterend', '<a href="/directory">Who can help</a>'))

test('a look at what a page links to takes nothing away that is typed there', async ({ app, service }) => {
  const prayer = lastWebPage(app).getByRole('textbox')
  await openScreen(app, 'RegistrationWebview', { url: '/people/forms/987' })
  await typeInPage(app, prayer, 'a friend')
  await addLink(app)
  await lastWebPage(app).getByText('Who can help').tap()
  await expectScreen(app, 'Directory')
  await pressBack(app)
  await lastWebPage(app).getByRole('button', { name: 'Send' }).tap()
  await expect(lastWebPage(app).getByText('We will pray about “a friend”.')).toBeVisible()
  expect(service.control.requests({ path: '/people/forms/987', method: 'GET' })).toHaveLength(1)
})

test.describe('a guest', () => {
  test.use({ scenario: 'guest' })

  test('is asked before the sign-in takes a half-written form away', async ({ app }) => {
    const prayer = lastWebPage(app).getByRole('textbox')
    await openLink(app, 'people/forms/987')
    await typeInPage(app, prayer, 'a friend')
    await addLink(app)
    await lastWebPage(app).getByText('Who can help').tap()
    await dismissAlert(app, question, "Don't leave")
    await openScreen(app, 'MyKirkwaySubscreen')
    await lastButton(app, 'Log in').tap()
    await dismissAlert(app, question, "Don't leave")
    await pressBack(app)
    await expect(prayer).toHaveValue('a friend')
    await lastWebPage(app).getByText('Who can help').tap()
    await answerAlert(app, question, 'Discard')
    await expectScreen(app, 'PromptForPhone')
  })
})

test('the way back asks before it drops positions that are ticked, but not taken yet', async ({ app }) => {
  const usher = app.getByRole('checkbox', { name: /^Usher/ }).first()
  await openLink(app, 'services/available_signups/81')
  await usher.tap()
  for (const leave of [() => pressBack(app), () => openLink(app, 'calendar')]) {
    await leave()
    await dismissAlert(app, question, "Don't leave")
    await expect(usher).toBeChecked()
  }
})

test('the way back asks before it drops a choice or a day that is not saved yet', async ({ app }) => {
  const keepAndSave = async () => {
    await pressBack(app)
    await dismissAlert(app, question, "Don't leave")
    await lastButton(app, 'Save').tap()
  }
  await openEditor(app)
  await button(app, 'Grade select').tap()
  await radio(app, '1st').tap()
  await keepAndSave()
  await expect(button(app, 'Grade select')).toHaveText('Grade1st')
  await button(app, 'Birthdate input').tap()
  await app.getByLabel('Month').selectOption('July')
  await keepAndSave()
  await expect(button(app, 'Birthdate input')).toContainText('July')

  await openLink(app, 'my/groups/7/events')
  await answerAlert(app, question, 'Discard')
  await chooseFrom(app, 'Actions', 'New event')
  const day = lastButton(app, "Select the event's start date")
  await day.tap()
  await app.getByLabel('Month').selectOption('July')
  await keepAndSave()
  await expect(day).toContainText('July')
})

test('a link asks before it closes the editor of a recurring gift', async ({ app }) => {
  await openLink(app, 'giving/profile/recurring-donations')
  await app.getByRole('button').filter({ hasText: '$50.00' }).tap()
  await app.getByLabel('Donation amount').fill('60')
  await openLink(app, 'calendar')
  await dismissAlert(app, question, "Don't leave")
  await expect(app.getByLabel('Donation amount')).toHaveValue('60')
})

test.describe('at the check-in', () => {
  test.use({ scenario: 'foyer', now: '2027-03-07T08:00:00-06:00' })

  test('a thumb on another tab unticks nobody', async ({ app }) => {
    await openSundayKids(app)
    await tab(app, 'Groups').tap()
    await expectScreen(app, 'Groups')
    await expect(alert(app)).toHaveCount(0)

    await openSundayKids(app)
    await tick(app, 'Cleo', 'Elementary')
    await tab(app, 'Groups').tap()
    await dismissAlert(app, question, "Don't leave")
    await expect(person(app, 'Cleo')).toBeChecked()
  })
})
