import { signIn } from '../../scripts/sign_in.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  lastButton,
  leaveAndReturn,
  logOut,
  openLink,
  pressBack,
  setAppState,
  shownButton,
  stopClock,
  tapTwice,
} from '../steps.ts'
import {
  afterRetries,
  chatListeners,
  openChat,
  openLiveList,
  refreshToken,
  row,
  rows,
  rowTitles,
  swipeOpen,
} from './chat_steps.ts'
import { actAs, benWrites, field, openConversation, pathOf } from './message_steps.ts'

test.use({ now: '2026-06-17T15:00:00-05:00' })

const fromBen = (text: string) => ({ conversation: '13', author: cast.ben, text })

test('the chat is fetched when it is opened; its list and the header’s dot keep themselves current', async ({
  page,
  service,
}) => {
  const scripts: Promise<string>[] = []
  page.on('response', (response) => response.url().endsWith('.js') && scripts.push(response.text().catch(() => '')))
  await page.goto('/?sign-in')
  const chatButton = page.getByTestId('Top Nav | Chat')
  await expect(chatButton).toHaveAccessibleDescription('Something new')
  await expect.poll(() => chatListeners(service)).toBe(1)
  expect((await Promise.all(scripts)).filter((script) => script.includes('vexo_authorize'))).toHaveLength(0)

  await chatButton.tap()
  await expect(row(page, 'Autumn retreat')).toContainText('Send your first message')
  await expect(row(page, 'Prayer requests')).toContainText('99+')
  await expect(row(page, 'Jokes and memes').getByTestId('unread-dot')).toBeVisible()
  await expect.poll(() => chatListeners(service)).toBe(2)

  // The events of one change belong together, however slow the machine is.
  await stopClock(page)
  service.control.publish({ channel: `chat.people.${cast.ann}`, event: 'conversation.updated', data: {} })
  service.control.writeInChat(fromBen('Bring the sticks'))
  await expect(row(page, 'Worship')).toContainText('Ben Smith: Bring the sticks')
  await expect.poll(async () => (await rowTitles(page)).slice(0, 2)).toEqual(['Autumn retreat', 'Worship'])
  // Once more when the channel is joined, and then only what is named.
  expect(service.control.requests({ path: '/chat/v2/me/conversations*' })).toHaveLength(3)
  await page.clock.resume()

  await shownButton(page, 'Mark all read').tap()
  await expect(row(page, 'Prayer requests')).not.toContainText('99+')
  await shownButton(page, 'Close').tap()
  await expect(chatButton).toHaveAccessibleDescription('')
  service.control.writeInChat(fromBen('Anybody?'))
  await expect(chatButton).toHaveAccessibleDescription('Something new')

  await logOut(page)
  await expect.poll(() => service.control.listeners().vexo).toEqual([])
})

test('one row is open at a time, and a mute that fails is taken back', async ({ app, service }) => {
  await openLiveList(app, service)
  await swipeOpen(app, row(app, 'Tuesday evenings'))
  await expect(shownButton(app, 'Mark read')).toBeVisible()
  await swipeOpen(app, row(app, 'Worship'))
  await expect(shownButton(app, 'Mark read')).toHaveCount(0)

  service.control.disturb({ path: '/chat/v2/me/*', cut: true, times: 100 })
  await shownButton(app, 'Mute').tap()
  await expect(app.getByText('Something went wrong muting this conversation, please try again')).toBeVisible()
  await shownButton(app, 'OK').tap()
  await expect(row(app, 'Worship').getByTestId('muted-bell')).toHaveCount(0)
  await shownButton(app, 'Mark all read').tap()
  await expect(row(app, 'Prayer requests')).toContainText('99+')
  service.control.settle()

  await swipeOpen(app, row(app, 'Worship'))
  await shownButton(app, 'Mark unread').tap()
  await expect(row(app, 'Worship')).toHaveAccessibleName(/1 unread messages/)
  await expect(shownButton(app, 'Mute')).toHaveCount(0)
  await expectScreen(app, 'Conversations')
  await row(app, 'Worship').tap()
  await expectScreen(app, 'Conversation')
})

test('the second tap on a conversation answers nothing in it', async ({ app, service }) => {
  const thumb = shownButton(app, /^👍/)
  const conversation = row(app, 'Tuesday evenings')
  const heightOf = async (target: typeof thumb) => {
    const { y = 0, height = 0 } = (await target.boundingBox()) ?? {}
    return y + height / 2
  }
  await openConversation(app, service, '12')
  await expect(thumb).toBeVisible()
  const height = await heightOf(thumb)
  for (const other of ['13', '16', '17']) benWrites(service, other, 'Good morning!')
  await pressBack(app)
  await expect.poll(() => heightOf(conversation)).toBeGreaterThan(height)
  await conversation.hover()
  await app.mouse.wheel(0, (await heightOf(conversation)) - height)
  await expect.poll(() => heightOf(conversation)).toBeCloseTo(height, -1)
  await tapTwice(conversation, thumb)
  expect(service.control.requests({ path: pathOf('12', '/messages/*'), method: 'POST' })).toEqual([])
})

test('a second tap on the name that narrows the list opens no conversation', async ({ app }) => {
  await openLink(app, 'my/groups/7')
  await lastButton(app, 'View all conversations').tap()
  await tapTwice(shownButton(app, 'Alpha'))
  // The list is still there, and whole again.
  await row(app, 'Worship').tap()
  await expect(field(app)).toBeVisible()
})

test('a conversation that is deleted while it is being muted doesn’t come back', async ({ app, service }) => {
  await openLiveList(app, service)
  await swipeOpen(app, row(app, 'Worship'))
  service.control.disturb({ path: '/chat/v2/me/conversations/13/mute', hold: true, afterWork: true })
  await shownButton(app, 'Mute').tap()
  await expect(row(app, 'Worship').getByTestId('muted-bell')).toBeVisible()
  service.control.remove({ type: 'Conversation', id: '13' })
  const data = { data: { id: '13' } }
  service.control.publish({ channel: `chat.people.${cast.ann}`, event: 'conversation.destroyed', data })
  await expect(row(app, 'Worship')).toHaveCount(0)
  const answered = app.waitForResponse(/13\/mute/)
  service.control.settle()
  await (await answered).finished()
  service.control.writeInChat({ ...fromBen('On my way'), conversation: '12' })
  await expect(app.getByText('Ben Smith: On my way')).toBeVisible()
  expect((await rowTitles(app)).slice(0, 3)).toEqual(['Autumn retreat', 'Tuesday evenings', 'Jokes and memes'])
})

test('the list shows what was written, whatever became of its reads', async ({ app, service }) => {
  const latest = async (title: string, text: string) => {
    await expect(row(app, title)).toContainText(`Ben Smith: ${text}`)
    await expect.poll(async () => (await rowTitles(app))[1]).toBe(title)
  }
  service.control.disturb({ path: '/chat/v2/me/vexo_subscribe', hold: true, times: 100 })
  await openChat(app)
  await expect(row(app, 'Worship')).toBeVisible()
  service.control.writeInChat(fromBen('Before anybody listens'))
  service.control.settle()
  await latest('Worship', 'Before anybody listens')

  // Far below the page that is loaded.
  const { id } = service.environments.development.world.store
    .all('Conversation')
    .find(({ attributes }) => attributes['title'] === 'Film night') ?? { id: '' }
  service.control.writeInChat({ ...fromBen('Popcorn!'), conversation: id })
  await latest('Film night', 'Popcorn!')

  const one = { path: '/chat/v2/me/conversations/13', method: 'GET' }
  service.control.disturb({ ...one, cut: true, times: 2 })
  service.control.writeInChat(fromBen('Heard?'))
  await latest('Worship', 'Heard?')

  service.control.disturb({ ...one, afterWork: true, hold: true })
  service.control.writeInChat(fromBen('Line one'))
  await expect.poll(() => service.control.requests(one).at(-1)).toBeDefined()
  service.control.writeInChat(fromBen('Line two'))
  service.control.settle()
  await latest('Worship', 'Line two')

  const reads = { path: '/chat/v2/me/conversations', method: 'GET' }
  const before = service.control.requests(reads).length
  service.control.disturb({ ...reads, afterWork: true, hold: true })
  await leaveAndReturn(app)
  await expect.poll(() => service.control.requests(reads).length).toBeGreaterThan(before)
  await expect.poll(() => chatListeners(service)).toBe(2)
  service.control.writeInChat(fromBen('On our way'))
  await latest('Worship', 'On our way')
  const answered = app.waitForResponse(/me\/conversations\?/)
  service.control.settle()
  await (await answered).finished()
  await latest('Worship', 'On our way')

  // On the person's other phone, together with a message.
  await expect(row(app, 'Prayer requests')).toContainText('99+')
  service.control.writeInChat(fromBen('On our way'))
  await actAs(service, cast.ann, 'POST', '/chat/v2/me/mark_all_read')
  await expect(row(app, 'Prayer requests')).not.toContainText('99+')

  service.control.disturb({ ...reads, status: 500, times: 100 })
  await leaveAndReturn(app)
  await app.clock.fastForward(4000)
  await app.clock.fastForward(4000)
  await app.clock.fastForward(4000)
  await latest('Worship', 'On our way')

  await setAppState(app, 'background')
  await expect.poll(() => chatListeners(service)).toBe(0)
  service.control.writeInChat(fromBen('We are there'))
  const readsBefore = service.control.requests(reads).length
  await setAppState(app, 'active')
  await expect
    .poll(() => app.clock.fastForward(4000).then(() => service.control.requests(reads).length))
    .toBeGreaterThan(readsBefore + 12)
  service.control.settle()
  await afterRetries(app, app.getByText('Ben Smith: We are there'))
})

test('on the next day the list no longer shows the messages as today’s', async ({ app }) => {
  await openChat(app)
  await expect(row(app, 'Worship')).toContainText(/\d:\d\dam/)
  await setAppState(app, 'background')
  await app.clock.fastForward('24:00:00')
  await setAppState(app, 'active')
  await expect(row(app, 'Worship')).toContainText('Wed')
})

test('a lost connection is made up for, and a list that can’t be read is not called empty', async ({
  app,
  service,
}) => {
  await openLiveList(app, service)
  await shownButton(app, 'Filter to team conversations').tap()
  await expect(shownButton(app, 'Filter to team conversations')).toHaveAttribute('aria-pressed', 'true')
  await expect.poll(() => rowTitles(app)).toEqual(['Worship', 'Welcome'])
  await shownButton(app, 'Mark all read').tap()
  await expect(app.getByText('This includes conversations not shown by the current filter.')).toBeVisible()
  await shownButton(app, 'Cancel').tap()

  service.control.dropListeners()
  service.control.writeInChat(fromBen('Missed this?'))
  await afterRetries(app, app.getByText('Ben Smith: Missed this?'))

  service.control.disturb({ path: '/chat/v2/me/conversations', cut: true, times: 100 })
  await shownButton(app, 'Filter to group conversations').tap()
  await afterRetries(app, app.getByText('Problem connecting!'))
  service.control.settle()
  await shownButton(app, 'Try again').tap()
  await expect(row(app, 'Tuesday evenings')).toBeVisible()

  service.control.disturb({ path: '/chat/v2/me/conversations/*', status: 500, times: 100 })
  await row(app, 'Tuesday evenings').tap()
  await afterRetries(app, app.getByText('Something unexpected happened.'))
  service.control.settle()
  await shownButton(app, 'Try again').tap()
  await expect(app.getByPlaceholder('Send a message')).toBeVisible()
})

test('a chat that is opened in an outage comes with another try', async ({ page, service }) => {
  service.control.disturb({ path: '/chat/v2/me', status: 500, times: 100 })
  await page.goto('/')
  await signIn(page)
  await openChat(page, 'Conversations')
  await afterRetries(page, shownButton(page, 'Try again'))
  service.control.settle()
  await shownButton(page, 'Try again').tap()
  await expect(row(page, 'Worship')).toBeVisible()
})

test('the list shows without Vexo, and an id from a link stays in its place', async ({ app, service }) => {
  service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 100 })
  const link = 'kirkway://conversations?chat_group_graph_id=..%2F..%2F..%2F..%2Fpeople%2Fv2%2Fme'
  await app.evaluate((address) => globalThis.kirkwayTest?.openLink(address), link)
  await expect(app.getByText('No conversations')).toBeVisible()
  await expect.poll(() => service.control.requests({ path: '/chat/v2/me/groups/*' }).length).toBeGreaterThan(0)
  await shownButton(app, 'Show all conversations').tap()
  await expect(row(app, 'Worship')).toBeVisible()

  await openChat(app, 'Conversations', { chat_group_graph_id: '..' })
  await expect(app.getByText('Content not found')).toBeVisible()
})

test.describe('with many conversations', () => {
  test.use({ scenario: 'many-conversations' })

  test('the list grows by pages, and a new token neither moves it nor silences it', async ({ app, service }) => {
    await openLiveList(app, service)
    const pages = () =>
      service.control
        .requests({ path: '/chat/v2/me/conversations' })
        .map(({ url }) => new URL(url).searchParams.get('offset'))
    await expect.poll(pages).toEqual([null, null])
    await app.mouse.move(200, 400)
    await app.mouse.wheel(0, 1700)
    await expect.poll(pages).toEqual([null, null, '20'])
    await expect(row(app, 'Worship')).not.toBeInViewport()
    expect(await rows(app).count()).toBeLessThan(30)

    await refreshToken(app, service)
    await expect(row(app, 'Worship')).not.toBeInViewport()
    expect(pages()).toEqual([null, null, '20'])
    await app.mouse.wheel(0, -1700)
    service.control.writeInChat(fromBen('Still there?'))
    await expect(row(app, 'Worship')).toContainText('Still there?')
  })

  test('the filter sheet changes the list only by "Apply" and "Reset"', async ({ app, service }) => {
    await openLiveList(app, service)
    const sheet = app.getByRole('dialog', { name: 'Filters' })
    const choices = sheet.getByRole('radio').filter({ hasText: /members/, visible: true })
    await shownButton(app, 'View all filters').tap()
    await shownButton(sheet, 'View more').first().tap()
    await expect(choices).toHaveCount(7)
    await sheet.getByRole('radio', { name: /Young adults/ }).tap()
    await shownButton(sheet, 'Apply').tap()
    await expect(shownButton(app, 'Young adults')).toBeVisible()
    await expect(row(app, 'Worship')).toHaveCount(0)

    await shownButton(app, 'View all filters').tap()
    await expect(choices).toHaveText([/^Young adults/, /^Alpha/, /^Recovery/, /^Big Table/, /^Cyclists/])
    await sheet.getByRole('radio', { name: 'All my groups' }).tap()
    await app.keyboard.press('Escape')
    await expect(shownButton(app, 'Young adults')).toBeVisible()
    await shownButton(app, 'View all filters').tap()
    await shownButton(sheet, 'Reset').tap()
    await expect(row(app, 'Worship')).toBeVisible()
  })
})

test.describe('in two churches', () => {
  test.use({ scenario: 'two-churches' })

  test('no row of the one shows in the other', async ({ app, service }) => {
    await openLiveList(app, service)
    service.control.disturb({ path: '/chat/v2/me/conversations', hold: true, times: 9 })
    const address = `${service.url.replace('//', '//riverside.')}/conversations`
    await app.evaluate((link) => globalThis.kirkwayTest?.openLink(link), address)
    await shownButton(app, 'Switch to this church').tap()
    await expect(app.getByTestId('conversation-skeleton')).toHaveCount(5)
    service.control.settle()
    await expect(app.getByText('No conversations')).toBeVisible()
  })
})
