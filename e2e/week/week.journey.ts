// One week in Ann's life. Each day looks at a screen before and after, so that a stale one shows.
import { addConversation } from '../../stand-in/src/areas/chat/conversation_records.ts'
import { cast, groupIds } from '../../stand-in/src/samples/cast.ts'
import { webPage } from '../calendar-registrations/steps.ts'
import { row } from '../chat/chat_steps.ts'
import { message, send } from '../chat/message_steps.ts'
import { openSundayKids, qrCode, tick, untilListening } from '../check-ins/check_in_steps.ts'
import { search } from '../directory/directory_steps.ts'
import { cards, choose, rows, scrollToRow } from '../home/home_steps.ts'
import { expect, expectScreen } from '../journey.ts'
import { update } from '../profile/profile_steps.ts'
import { answerAlert, button, heading, input, link, shown } from '../steps.ts'
import { back, give, goToMe, openFromMore, openProfile, openTab, test } from './week_steps.ts'

/**
 * The day needs two digits to give a valid time: onDay(12, '08:00') becomes
 * 2027-04-12T08:00:00-05:00. The offset is Chicago's daylight time, in force throughout April.
 */
const onDay = (day: number, time: string) => ({ now: `2027-04-${day}T${time}:00-05:00` })

test.describe('on Monday', () => {
  test.use(onDay(12, '08:00'))

  test('Ann gives, and finds the gift in her history', async ({ app }) => {
    async function openHistory() {
      await goToMe(app)
      await link(app, 'My giving').tap()
      await link(app, 'Donation history').tap()
      await link(app, 'Monetary Donations').tap()
    }
    // A locator is looked up at each use, so this one means an older gift at first and the new
    // gift after the second openHistory.
    const newest = link(app, 'Donation details').first()
    await openHistory()
    // Waits for the list to load before the gift is made, so that there is an older state which
    // could show up stale.
    await expect(newest).toBeVisible()
    await give(app, '41.27')
    await openHistory()
    await expect(newest).toContainText('$41.27')
    await newest.tap()
    await expect(heading(app, '$41.27')).toBeVisible()
  })
})

test.describe('on Tuesday', () => {
  test.use(onDay(13, '20:00'))

  test('Ann asks to join a group, is let in, answers its event and writes in its chat', async ({ app, service }) => {
    const { control, store } = service
    const [group, marta] = [store.get('Group', groupIds.youngParents), store.get('Person', cast.marta)]
    const { world } = service.environments.development
    // Tying it to the group puts it on the group's dashboard, where Ann finds it once she is let
    // in.
    const conversation = addConversation(world, { title: 'Saturday mornings', sources: [group], creator: marta }).id
    control.writeInChat({ conversation, author: cast.marta, text: 'Who brings the buns?' })
    // Nine o'clock the next morning, so still ahead of the test's clock at Tuesday 20:00.
    control.addGroupEvent({ group: group.id, name: 'Pancake morning', starts_at: '2027-04-14T09:00:00-05:00' })

    await openTab(app, 'Groups')
    await link(app, /^Small groups Church is/).tap()
    await link(app, /Young Parents/).tap()
    await button(app, 'Request to join').tap()
    await app.getByRole('textbox').fill('We have a daughter of eight.')
    await button(app, 'Send').tap()
    await expect(shown(app, 'Your membership request is being reviewed')).toBeVisible()
    await back(app)
    // "Me" is opened while the request is pending, so its list of groups is already loaded when
    // Young Parents has to join it.
    await goToMe(app)
    await expect(link(app, 'Hikers')).toBeVisible()

    const [request] = store.owned('GroupApplication', 'group', group)
    expect(request?.attributes['message']).toBe('We have a daughter of eight.')
    // Without a request the check above has already failed, so the fallback is never used.
    control.decideGroupRequest({ id: request?.id ?? '', status: 'approved' })
    // For a second after a read, a screen that opens takes it for new. "Me" may still have been reading.
    await openTab(app, 'More')
    // In Playwright's clock "01:00" is one minute, far beyond the second named above.
    await app.clock.fastForward('01:00')
    await openTab(app, 'Groups')
    // Screens left behind can stay in the page with their cards, hence the filter for visible
    // ones.
    await app.getByTestId('Group card').filter({ hasText: 'Young Parents', visible: true }).tap()
    await shown(app, 'Pancake morning').tap()
    await button(app, 'Respond').tap()
    await choose(app, 'I am going')
    await expect(shown(app, 'You are going')).toBeVisible()
    await back(app)
    await expectScreen(app, 'GroupDetailMemberDashboard')

    await row(app, 'Saturday mornings').tap()
    await expect(message(app, 'Who brings the buns?')).toBeVisible()
    await send(app, 'I do!')
    // Waits until the message is confirmed before leaving, so that the dashboard's row is not read
    // too early.
    await expect(shown(app, 'Sent')).toBeVisible()
    await back(app)
    await expectScreen(app, 'Conversations')
    // Going back led from the conversation to the list of conversations; "Close" leads from there
    // to the dashboard.
    await button(app, 'Close').tap()
    await expectScreen(app, 'GroupDetailMemberDashboard')
    // This dashboard was opened before Ann wrote, and has to show her answer without the group
    // being opened anew.
    await expect(row(app, 'Saturday mornings')).toContainText('I do!')

    await goToMe(app)
    await expect(link(app, 'Young Parents')).toBeVisible()
    await button(app, 'View full schedule').tap()
    await rows(app, 'Pancake morning').tap()
    await expect(shown(app, 'You are going')).toBeVisible()
  })
})

test.describe('on Thursday', () => {
  test.use(onDay(15, '12:30'))

  test('Ann agrees to serve and registers for a dinner, and "Me" knows of both', async ({ app }) => {
    await goToMe(app)
    await button(cards(app, 'April 25'), /^Accept, /).tap()
    await answerAlert(app, 'Accept plan requests?')
    await expect(cards(app, 'April 25')).toHaveCount(0)

    await openFromMore(app, 'Events')
    await link(app, /Newcomers’ dinner/).tap()
    await button(app, 'Register').tap()
    await webPage(app).getByRole('button', { name: 'Complete registration' }).tap()
    await expect(webPage(app).getByText('You are registered')).toBeVisible()
    await back(app)
    // The event's screen was opened before she registered, and on return must offer the
    // registration in place of "Register".
    await expect(button(app, 'View registration')).toBeVisible()
    await back(app)

    await goToMe(app)
    await link(app, 'My registrations').tap()
    await expect(webPage(app).getByText('Newcomers’ dinner')).toBeVisible()
    await back(app)
    await button(app, 'View full schedule').tap()
    // The row may lie further down, so it is scrolled to first; the inner await gives the row that
    // is then tapped.
    await (await scrollToRow(app, 'Newcomers’ dinner')).tap()
    await expect(webPage(app).getByText('You are registered')).toBeVisible()
  })
})

test.describe('on Friday', () => {
  test.use(onDay(16, '17:00'))

  test('Ann changes her phone number, and the directory shows the new one', async ({ app }) => {
    async function lookAnnUp() {
      await openFromMore(app, 'Directory')
      await search(app, 'Ann Smith')
      await shown(app, 'Ann Smith').first().tap()
    }
    await lookAnnUp()
    // Reading the old number first means that the directory has an earlier entry which could show
    // up stale.
    await expect(shown(app, '5550100001')).toBeVisible()

    await openProfile(app, 'My profile & household')
    await button(app, 'Edit Contact information').tap()
    await input(app, 'Phone number').fill('5550100999')
    await update(app)
    await expect(shown(app, '5550100999')).toBeVisible()

    await lookAnnUp()
    await expect(shown(app, '5550100999')).toBeVisible()
  })
})

test.describe('on Sunday', () => {
  test.use(onDay(18, '08:40'))

  test('Ann checks the family in, and has the code at the pick-up', async ({ app, service }) => {
    await openSundayKids(app)
    await tick(app, 'Cleo', 'Elementary')
    await tick(app, 'Ben', 'Main Hall')
    await button(app, 'Next').tap()
    await expect(qrCode(app)).toBeVisible()
    // A code sent before the app listens could pass it by, so the kiosk has to wait.
    await untilListening(service)
    // Both get the same code, and the heading sets its characters apart: AB12 reads "A B 1 2".
    service.control.kiosk({ checkIn: { [cast.cleo]: 'AB12', [cast.ben]: 'AB12' } })
    await expect(heading(app, 'A B 1 2')).toBeVisible()

    // The reload throws away what the page held in memory, so the code has to come from what was
    // stored or is asked for anew.
    await app.reload()
    await openSundayKids(app)
    await expect(heading(app, 'A B 1 2')).toBeVisible()
  })
})
