// Where one feature leads into another.
import type { Page } from '@playwright/test'
import { alphaEventIds, alphaResourceIds } from '../../stand-in/src/areas/group-member-area/samples.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { rows as conversations, row } from '../chat/chat_steps.ts'
import { scrollTo } from '../group-member-area/inside_steps.ts'
import { expect, expectScreen, test } from '../journey.ts'
import { addItem, update } from '../profile/profile_steps.ts'
import { answerAlert, button, input, link, openLink, pressBack, shown, shownWith } from '../steps.ts'
import { back, goToMe, openProfile, tuesday } from './week_steps.ts'

test.use({ now: tuesday })

/**
 * The words may stand on a page more than once, so the first match is enough. They are also the
 * message, which tells the rows of a loop apart when one fails.
 */
const finds = (page: Page, words: string) => expect(shownWith(page, words).first(), words).toBeVisible()

test('every kind of notification in the inbox leads to its screen', async ({ app }) => {
  // Twelve notifications are opened one after the other, which needs more than the usual time;
  // `slow` triples it.
  test.slow()
  await goToMe(app)
  await button(app, 'View all notifications').tap()
  // Each row is the title to tap, the screen it must open and words from that screen. The words
  // are needed because a screen's name alone doesn't show that the right content was loaded, and
  // several rows share a screen.
  for (const [title, screen, words] of [
    ['You are scheduled', 'ServicesMessage', 'Can you play on Sunday?'],
    ['Small group tonight', 'GroupDetailMemberEvents', 'Welcome supper'],
    ['Soup supper', 'Notification', 'See the calendar'],
    ['Game night is canceled', 'GroupDetailMemberEvents', 'Film night'],
    ['Who was there?', 'FullGroupPastEventsList', 'Past events'],
    ['You serve on Sunday', 'MyKirkway', 'Hello, Ann!'],
    ['A new resource', 'GroupDetailMemberResources', 'Study guide'],
    ['Eva would like to join', 'GroupApplicationsList', 'Eva Roth'],
    ['Is your profile up to date?', 'Profile', 'My profile & household'],
    ['Dan has joined', 'GroupDetailMemberMembers', 'Ruth'],
    ['A note from Ruth', 'ServicesMessage', 'Can you play on Sunday?'],
    ['Welcome to the group', 'GroupDetailMemberDashboard', 'Tuesday evenings'],
  ] as const) {
    await test.step(title, async () => {
      // Each step opens the inbox anew by its link, so it doesn't depend on where the previous
      // notification ended.
      await openLink(app, 'notifications')
      await expectScreen(app, 'Notifications')
      await app.getByRole('button', { name: title }).first().tap()
      await expectScreen(app, screen)
      await finds(app, words)
    })
  }
})

test('a tapped push leads to its screen in every feature, and back', async ({ app, service }) => {
  test.slow()
  const alpha = '/my/groups/7'
  // The request to join must exist before the table is built, because its id is part of one of the
  // paths.
  const request = service.control.askToJoinGroup({ group: '7', person: cast.marta })
  for (const [key, path, words] of [
    ['groups.event_reminder.1', `${alpha}/events/${alphaEventIds.supper}`, 'something for the table'],
    ['groups.event_canceled.1', `/groups/events/${alphaEventIds.canceled}`, 'Film night'],
    ['groups.attendance_request.1', `${alpha}/events/${alphaEventIds.running}/attendance`, 'Attendees'],
    ['groups.resource_created.1', `${alpha}/resources/${alphaResourceIds.link}`, 'A chapter a day'],
    ['groups.group_application_created.1', `${alpha}/applications/${request}`, 'Marta Silva'],
    ['chat.message.1', `${alpha}/conversations/12`, 'Tuesday evenings'],
    ['services.schedule_message.1', '/messages/91', 'Can you play on Sunday?'],
    ['services.reminder.1', '/services/plans/302', 'Sunday Evening'],
  ] as const) {
    await test.step(key, async () => {
      // The payload carries the kind of push as `key` and its target as `link`. If the test hook
      // were absent, nothing would be tapped and the search for the words below would fail.
      await app.evaluate((payload) => globalThis.kirkwayTest?.tapPush({ payload }), { key, link: path })
      await finds(app, words)
      // How many screens lie beneath the opened one differs by feature, so back is pressed until
      // the words of the home screen show, with up to a second of waiting after each press. The
      // next push then starts from the same place.
      await expect(async () => {
        await pressBack(app)
        await expect(shown(app, 'There is a seat for you')).toBeVisible({ timeout: 1000 })
      }).toPass({ intervals: [0] })
    })
  }
})

test('a group’s dashboard leads to its conversations, and to a new one that it then shows', async ({ app }) => {
  await goToMe(app)
  await link(app, 'Alpha').tap()
  await expect(conversations(app)).toHaveCount(3)
  await button(app, 'View all conversations').tap()
  await expect(row(app, 'Prayer requests')).toBeVisible()
  // "Worship" must be absent, since the list opened from a group may show only that group's
  // conversations.
  await expect(row(app, 'Worship')).toHaveCount(0)
  await button(app, 'Close').tap()

  await button(app, 'New').first().tap()
  await app.getByRole('textbox').fill('Lifts on Tuesday')
  await button(app, 'Start Conversation').tap()
  await expectScreen(app, 'Conversation')
  // The new conversation lies above the sheet in which it was begun, so it takes a step back and
  // then a "Close" to reach the dashboard. The new row must be there without the page being opened
  // again.
  await back(app)
  await button(app, 'Close').tap()
  await expectScreen(app, 'GroupDetailMemberDashboard')
  await expect(row(app, 'Lifts on Tuesday')).toBeVisible()
})

test('the profile is edited from inside a group, which then shows the change', async ({ app }) => {
  await openLink(app, 'my/groups/8/members')
  await app.getByRole('button', { name: 'Edit visible information' }).tap()
  await app.getByRole('button', { name: 'edited in your profile' }).tap()
  await input(app, 'Phone number').fill('5550100999')
  await button(app, 'Update').last().tap()
  // The editor must be closed first, so that the number found next is the one on the group's page
  // and not something left in the editor.
  await expect(input(app, 'Phone number')).toHaveCount(0)
  await finds(app, '5550100999')
})

test('who has no e-mail address adds one on a group’s page, and can then write to it', async ({ app, service }) => {
  await openProfile(app, 'My profile & household')
  await button(app, 'Edit Contact information').tap()
  // Both addresses have to go, and the change has to be saved, before "Contact" can meet somebody
  // without any.
  await button(app, 'Remove ann@example.com').tap()
  await button(app, 'Remove ann@work.example').tap()
  await update(app)
  await openLink(app, 'groups/small-groups/choir')
  await button(app, 'Contact').tap()
  await answerAlert(app, 'You need to have an email address', 'Add email')
  await addItem(app, 'Email', 'ann@new.example')
  await update(app)
  // Saving leads back to the group's page, so the same button is tapped again and this time opens
  // the message.
  await button(app, 'Contact').tap()
  await app.getByRole('textbox').fill('Do you need altos?')
  await button(app, 'Send').tap()
  // The message reaches the service a little after the tap, and there may be none yet, hence the
  // poll and the `?.`. The new address in its text shows that the one just added was used.
  await expect.poll(() => service.control.messages().at(-1)?.text).toContain('(ann@new.example) asks about Choir')
})

test('the church’s home leads to its events, and the profile to the payment methods', async ({ app }) => {
  // The names are matched by their beginning, as a link's name can go on after the title. The two
  // events differ in kind: one opens in the calendar, the other among the registrations.
  for (const [name, screen] of [
    [/^Neighbourhood breakfast/, 'CalendarEventDetail'],
    [/^Pottery evening/, 'RegistrationsEventIndex'],
  ] as const) {
    await scrollTo(app, link(app, name), 600)
    await link(app, name).tap()
    await expectScreen(app, screen)
    await expect(shown(app, name).first()).toBeVisible()
    await back(app)
    // The next link is looked for on the home screen, so the way back must have ended there.
    await expectScreen(app, 'ChurchHome')
  }
  await openProfile(app, 'Payment methods')
  await finds(app, '4242')
})
