import { expect, expectScreen, test } from '../journey.ts'
import { openLink, pressBack, shownButton, tapTwice } from '../steps.ts'
import { afterRetries, openChat, openLiveList, refreshToken, row } from './chat_steps.ts'
import { field } from './message_steps.ts'

// Applies to every test below. The moment carries its own offset, so it is 20:00 UTC wherever the
// tests run.
test.use({ scenario: 'many-conversations', now: '2026-06-17T15:00:00-05:00' })

/**
 * Serves both as the filter for counting requests and, spread into `disturb`, as the choice of
 * which to upset. The method matters, because the same path is also read.
 */
const creations = { path: '/chat/v2/me/conversations', method: 'POST' }

test('a leader starts one conversation with a group, whatever becomes of the token meanwhile', async ({
  app,
  service,
}) => {
  await openLiveList(app, service)
  await shownButton(app, 'New conversation').tap()
  await expect(app.getByRole('link', { name: /^Select .* members$/ })).toHaveCount(5)
  await app.getByRole('link', { name: 'View more' }).tap()
  await expect(app.getByText('*You have additional groups')).toBeVisible()
  await app.getByRole('link', { name: 'Select Big Table with 120 members' }).tap()
  await expect(app.getByText('120 members selected')).toBeVisible()
  await app.getByText('2 members under age 13').tap()
  await expect(app.getByText('Cleo Smith')).toBeVisible()

  await expect(shownButton(app, 'Start Conversation')).toBeDisabled()
  await app.getByPlaceholder('Topic of conversation (required)').fill('Who cooks?')
  // The refresh comes while the title is typed but not sent, so a form rebuilt by it would come
  // back empty and fail the next check.
  await refreshToken(app, service)
  await expect(app.getByPlaceholder('Topic of conversation (required)')).toHaveValue('Who cooks?')
  // Both clicks run in one go inside the page. Two taps would leave time between them for the
  // button to be disabled, and would not show that a second click in the same moment sends
  // nothing.
  await shownButton(app, 'Start Conversation').evaluate((element: HTMLElement) => {
    element.click()
    element.click()
  })
  await expectScreen(app, 'Conversation')
  expect(service.control.requests(creations)).toHaveLength(1)
  await pressBack(app)
  await expect(row(app, 'Who cooks?')).toBeVisible()
})

test('the members of a new conversation’s group are read beside the group, and once', async ({ app, service }) => {
  // A function, so that each call reads the requests recorded by then; the poll and the last check
  // need fresh lists.
  const members = () => service.control.requests({ path: '/groups/v2/me/groups/7/memberships' })
  service.control.disturb({ path: '/groups/v2/me/groups/7', hold: true })
  await openChat(app, 'New', { screen: 'ConversationNew', params: { source_app_name: 'Groups', group_id: 7 } })
  // The group itself is still held here, so a finished members request proves that it did not wait
  // for the group. The array must match in length too: exactly one request.
  await expect.poll(members).toMatchObject([{ status: 200 }])
  // Longer than an answer counts as new anywhere else.
  await app.clock.fastForward(4000)
  service.control.settle()
  await expect(app.getByText(/members selected/)).toBeVisible()
  expect(members()).toHaveLength(1)
})

test('a conversation whose answer was lost leaves its title for another try, and is not started twice', async ({
  app,
  service,
}) => {
  await openChat(app, 'New', { screen: 'ConversationNew', params: { source_app_name: 'Groups', group_id: 7 } })
  const title = app.getByPlaceholder('Topic of conversation (required)')
  await title.fill('Who cooks?')
  // With `afterWork` the conversation is made before the 500 goes out, so the app sees a failure
  // although the service has the conversation.
  service.control.disturb({ ...creations, afterWork: true, status: 500 })
  await shownButton(app, 'Start Conversation').tap()
  await shownButton(app, 'Try again').tap()
  await expect(title).toHaveValue('Who cooks?')
  await shownButton(app, 'Start Conversation').tap()
  await expectScreen(app, 'Conversation')
  // Failed requests count as well, so one means that the second tap on the start button sent no
  // further POST.
  expect(service.control.requests(creations)).toHaveLength(1)
})

test('a conversation whose title is corrected after a lost answer stands in the list once', async ({
  app,
  service,
}) => {
  await openLiveList(app, service)
  await shownButton(app, 'New conversation').tap()
  await app.getByRole('link', { name: 'Select Alpha' }).tap()
  const title = app.getByPlaceholder('Topic of conversation (required)')
  await title.fill('Who coks?')
  service.control.disturb({ ...creations, afterWork: true, status: 500 })
  await shownButton(app, 'Start Conversation').tap()
  await shownButton(app, 'Try again').tap()
  await title.fill('Who cooks?')
  await shownButton(app, 'Start Conversation').tap()
  await expectScreen(app, 'Conversation')
  await pressBack(app)
  await expect(row(app, 'Who cooks?')).toBeVisible()
  // Checked after the corrected row is visible, since a list that is still empty would also have
  // no misspelled row.
  await expect(row(app, 'Who coks?')).toHaveCount(0)
})

test('a conversation that is given up while it is being started is taken back', async ({ app, service }) => {
  await openLiveList(app, service)
  await shownButton(app, 'New conversation').tap()
  await app.getByRole('link', { name: 'Select Alpha' }).tap()
  await app.getByPlaceholder('Topic of conversation (required)').fill('Who cooks?')
  service.control.disturb({ ...creations, afterWork: true, hold: true })
  await shownButton(app, 'Start Conversation').tap()
  // Waits until the request has arrived. Cancelling earlier could stop it from being sent, and
  // nothing would need taking back.
  await expect.poll(() => service.control.requests(creations)).toHaveLength(1)
  await shownButton(app, 'Cancel').tap()
  // The row shows although the answer is still held, because the work was done first. Seeing it
  // here also gives the later count of zero its meaning: the row has gone, rather than never come.
  await expect(row(app, 'Who cooks?')).toBeVisible()
  service.control.settle()
  await expect(row(app, 'Who cooks?')).toHaveCount(0)
})

test('whoever turns to another conversation while one is being started stays there', async ({ app, service }) => {
  await openChat(app, 'New', { screen: 'ConversationNew', params: { source_app_name: 'Groups', group_id: 7 } })
  await app.getByPlaceholder('Topic of conversation (required)').fill('Who cooks?')
  service.control.disturb({ ...creations, hold: true })
  await shownButton(app, 'Start Conversation').tap()
  await expect.poll(() => service.control.requests(creations)).toHaveLength(1)
  await openLink(app, 'conversations/13')
  await field(app).fill('On my way')
  // Listening starts before `settle`, and the promise is awaited afterwards; otherwise the answer
  // could pass before anyone waits for it.
  const answered = app.waitForResponse((response) => response.status() === 201)
  service.control.settle()
  await (await answered).finished()
  // Two frames give the app time to act on the answer and draw. Without them the check could pass
  // just before a late jump to the new conversation.
  await app.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))))
  await expect(field(app)).toHaveValue('On my way')
})

test('teams are picked in a sheet, and a lookup that fails creates nothing', async ({ app, service }) => {
  await openChat(app, 'New', { screen: 'ConversationSelectRecipients' })
  await shownButton(app, 'Select teams').tap()
  const worship = app.getByRole('checkbox', { name: 'Worship team' })
  await worship.first().tap()
  // The team has more than one checkbox in the sheet. Ticking the first must tick the last as
  // well, yet the count below stays at 1.
  await expect(worship.last()).toBeChecked()
  await expect(app.getByText('Selected teams (1)')).toBeVisible()
  await app.getByPlaceholder('Search teams').fill('youth')
  await expect(shownButton(app, 'Select 10 teams for Youth Night')).toBeVisible()
  await app.getByPlaceholder('Search teams').fill('camp')
  await expect(app.getByRole('heading', { name: 'Camp Week' })).toBeVisible()
  await expect(app.getByText('Select all').filter({ visible: true })).toHaveCount(0)
  await shownButton(app, 'Apply').tap()

  await expect(app.getByText('Plan filtering is not possible using teams from multiple service types.')).toBeVisible()
  await expect(shownButton(app, 'Open conversation')).toBeEnabled()
  // No method is given, so the lookup by GET fails too, before any POST is made.
  service.control.disturb({ path: '/chat/v2/me/conversations', status: 500 })
  await shownButton(app, 'Open conversation').tap()
  await expect(app.getByText('Oops!')).toBeVisible()
  expect(service.control.requests(creations)).toEqual([])
})

test('who can’t read their teams isn’t told that they lead none, and can try again', async ({ app, service }) => {
  // So many failures outlast the app's own retries; `settle` ends those that are left, so that the
  // next try gets through.
  service.control.disturb({ path: '/services/v2/chat', cut: true, times: 100 })
  await openChat(app, 'New', { screen: 'ConversationSelectRecipients' })
  await afterRetries(app, app.getByText('Problem connecting!'))
  await expect(app.getByText("You don't lead any teams.")).toHaveCount(0)
  service.control.settle()
  await shownButton(app, 'Try again').tap()
  await expect(shownButton(app, 'Select teams')).toBeVisible()
})

test('the chat opened at the form starts a team’s conversation for one plan, at the second try', async ({
  app,
  service,
}) => {
  await openChat(app, 'New', { screen: 'ConversationNew', params: { source_app_name: 'Didivizo', team_ids: [12, 13] } })
  // The next team moves there.
  await tapTwice(shownButton(app, /^Worship \|/))
  await expect(shownButton(app, 'Open conversation')).toBeEnabled()
  await app.getByRole('switch', { name: 'Filter by plan' }).tap()
  await shownButton(app, 'Selected plan: Select a plan').tap()
  await app.getByRole('radio', { name: /Bread for the road/ }).tap()
  service.control.disturb({ ...creations, status: 500 })
  await shownButton(app, 'Start conversation').tap()
  await shownButton(app, 'Try again').tap()
  await expect(shownButton(app, 'Select teams')).toHaveText('1 team')
  await expect(shownButton(app, /^Selected plan: .*Bread for the road/)).toBeVisible()
  await shownButton(app, 'Start conversation').tap()
  await expectScreen(app, 'Conversation')
  // Here the 500 comes without `afterWork`, so no conversation was made and the second try has to
  // send its own POST: two in all.
  expect(service.control.requests(creations)).toHaveLength(2)
})
