// Reading and writing in a conversation, on a bad network too.
import { signIn } from '../../scripts/sign_in.ts'
import { cast } from '../../stand-in/src/samples/cast.ts'
import { expect, expectScreen, test } from '../journey.ts'
import {
  alert,
  bodiesTo,
  dismissAlert,
  leaveAndReturn,
  logOut,
  openLink,
  pressBack,
  setAppState,
  shown,
  shownButton,
  storedJson,
  worldOf,
} from '../steps.ts'
import { afterRetries, openChat, refreshToken, row } from './chat_steps.ts'
import {
  actAs,
  bensPhone,
  benWrites,
  field,
  hearers,
  list,
  longPress,
  message,
  openConversation,
  pathOf,
  scrollToOldest,
  send,
  sheet,
  signInBen,
  threadPreview,
} from './message_steps.ts'

test('Ann and Ben chat, answer in a thread, and lose their conversation', async ({ app, browser, service }) => {
  // Two apps start.
  test.slow()
  const ben = await bensPhone(browser, service)
  await openConversation(app, service, '13')
  await openConversation(ben, service, '13')

  await field(app).fill('Hello')
  await expect(shown(ben, 'Ann Smith is typing...')).toBeVisible()
  service.control.disturb({ path: pathOf('13', '/mark_read'), hold: true })
  await shownButton(app, 'Send message').dblclick()
  await expect(shown(message(app, 'Hello'), 'Sent')).toBeVisible()
  await expect(message(ben, 'Hello')).toHaveCount(1)
  await expect(shown(ben, 'Ann Smith is typing...')).toHaveCount(0)
  service.control.settle()
  await expect(shown(message(app, 'Hello'), 'Read')).toBeVisible()
  expect(service.control.requests({ path: pathOf('13', '/messages'), method: 'POST' })).toHaveLength(1)

  await longPress(shown(ben, 'Hello'))
  await expect(sheet(ben, 'Message actions')).toHaveText(/^👍👎🙏😂❤️Reply to messageCopy text$/)
  await ben.getByRole('link', { name: 'Reply to message' }).click()
  await expect(ben.getByRole('heading', { name: 'Reply to Ann', level: 1 })).toBeVisible()
  await expect(shown(ben, 'Team:')).toBeVisible()
  await send(ben, 'Hello yourself')
  await shownButton(ben, 'Exit replies').click()
  for (const phone of [app, ben])
    await expect(message(phone, 'Hello').getByRole('link', { name: '1 reply' })).toBeVisible()
  await send(app, 'Still there?')
  await expect(message(ben, 'Still there?')).toBeVisible()

  await shownButton(app, /^Worship/).click()
  await app.getByRole('switch', { name: 'Leader messages only' }).click()
  await expect(shown(ben, 'Only leaders can send messages, but you can still add reactions.')).toBeVisible()
  await shownButton(app, 'Delete conversation…').click()
  await shownButton(app, 'Delete').click()
  await expectScreen(app, 'Conversations')
  await expect(shown(ben, 'This conversation has been deleted')).toBeVisible()
  await ben.getByRole('link', { name: 'Back to conversations' }).click()
  await expectScreen(ben, 'Conversations')
  await ben.close()
})

test('each message on the screen is marked read, and "Read" stays whatever answer comes late', async ({
  app,
  service,
}) => {
  const marks = () => service.control.requests({ path: pathOf('13', '/mark_read') }).length
  await openConversation(app, service, '13')
  for (const count of [1, 2, 3]) {
    benWrites(service, '13', `Number ${count}`)
    await expect.poll(marks, { intervals: [20] }).toBe(count)
  }

  const { id } = service.control.writeInChat({ conversation: '13', author: cast.ann, text: 'All here?' })
  await expect(shown(message(app, 'All here?'), 'Sent')).toBeVisible()
  const tell = (event: string, data: object) =>
    service.control.publish({ channel: 'chat.conversations.13', event, data: { data } })
  const reads = () => service.control.requests({ path: pathOf('13'), method: 'GET' }).length
  const before = reads()
  service.control.change({ type: 'Conversation', id: '13', attributes: { title: 'Singers' } })
  service.control.disturb({ path: pathOf('13'), method: 'GET', afterWork: true, hold: true, times: 100 })
  tell('conversation.updated', {})
  await expect.poll(reads).toBeGreaterThan(before)
  tell('conversation.read', { latest_read_message_sort_key: id })
  await expect(shown(message(app, 'All here?'), 'Read')).toBeVisible()
  service.control.settle()
  await expect(shownButton(app, /^Singers/)).toBeVisible()
  await expect(shown(message(app, 'All here?'), 'Read')).toBeVisible()

  await shownButton(app, /^Singers/).click()
  await expectScreen(app, 'ConversationDetails')
  for (const text of ['Unseen', 'Unseen too']) {
    const known = reads()
    benWrites(service, '13', text)
    await expect.poll(reads).toBeGreaterThan(known)
  }
  expect(marks()).toBe(3)
  await shownButton(app, 'Done').click()
  await expect.poll(marks).toBe(4)
})

test.describe('on a named day', () => {
  test.use({ now: '2027-03-10T10:00:00-06:00' })

  for (const [outcome, failures] of [
    ['answered', 0],
    ['lost', 4],
  ] as const)
    test(`what is written before the channel is heard shows, whether the look for news is ${outcome}`, async ({
      app,
      service,
    }) => {
      service.control.disturb({ path: '/chat/v2/me/vexo_subscribe', hold: true, times: 100 })
      await openLink(app, 'conversations/13')
      await expect(field(app)).toBeVisible()
      benWrites(service, '13', 'In between')
      expect(hearers(service, '13')).toBe(0)
      service.control.settle()
      if (failures > 0) service.control.disturb({ path: pathOf('13'), method: 'GET', status: 500, times: failures })
      await afterRetries(app, message(app, 'In between'))
    })

  test('after a long outage the conversation shows what was missed, and is heard again', async ({ app, service }) => {
    const requests = (path: string) => service.control.requests({ path }).length
    const later = <Value>(look: () => Value) => expect.poll(() => app.clock.fastForward(10_000).then(look))
    await openConversation(app, service, '13')
    await setAppState(app, 'background')
    await expect.poll(() => hearers(service, '13')).toBe(0)
    benWrites(service, '13', 'While you were away')
    service.control.disturb({ path: pathOf('13', '*'), method: 'GET', status: 500, times: 1000 })
    await setAppState(app, 'active')
    await expect.poll(() => hearers(service, '13')).toBe(1)
    await later(() => requests(pathOf('13', '/messages'))).toBeGreaterThan(12)
    service.control.settle()
    await afterRetries(app, message(app, 'While you were away'))

    await setAppState(app, 'background')
    await expect.poll(() => hearers(service, '13')).toBe(0)
    service.control.disturb({ path: '/chat/v2/me/vexo_subscribe', status: 500, times: 1000 })
    const before = requests('/chat/v2/me/vexo_subscribe')
    await setAppState(app, 'active')
    // For three channels.
    await later(() => requests('/chat/v2/me/vexo_subscribe')).toBeGreaterThan(before + 20)
    service.control.settle()
    await later(() => hearers(service, '13')).toBe(1)
  })

  test('what is corrected long before the channel is heard shows all the same', async ({ app, service }) => {
    const { id } = service.control.writeInChat({ conversation: '13', author: cast.ben, text: 'At sevne' })
    service.control.disturb({ path: '/chat/v2/me/vexo_subscribe', hold: true, times: 100 })
    await openLink(app, 'conversations/13')
    await expect(message(app, 'At sevne')).toBeVisible()
    await app.clock.fastForward(11_000)
    await actAs(service, cast.ben, 'PATCH', pathOf('13', `/messages/${id}`), { text: 'At seven' })
    service.control.settle()
    await expect(message(app, 'At seven')).toBeVisible()
  })

  test('a message that failed outlives every load, and is sent by "Try again"', async ({ app, service }) => {
    const messages = pathOf('12', '/messages')
    const reads = () => service.control.requests({ path: messages, method: 'GET' }).length
    await openConversation(app, service, '12')
    service.control.disturb({ path: messages, method: 'POST', hold: true, status: 500 })
    await send(app, 'Do not lose me')
    await expect(shown(app, 'Sending')).toBeVisible()
    await expect.poll(() => service.control.requests({ path: messages, method: 'POST' })).toHaveLength(1)
    service.control.settle()
    await expect(shown(app, 'Failed to send | Try again')).toBeVisible()

    // The list stands on its head: it is pulled at its lower end.
    await list(app).hover()
    await app.mouse.wheel(0, 400)
    await expect.poll(reads).toBe(2)
    await expect(app.getByLabel('Refreshing')).toHaveCount(0)
    await app.mouse.wheel(0, -400)
    await expect(shownButton(app, 'Jump to bottom')).toBeVisible()

    service.control.disturb({ path: messages, method: 'GET', hold: true, afterWork: true })
    await expect.poll(() => scrollToOldest(app).then(reads)).toBe(3)
    benWrites(service, '12', 'Meanwhile')
    await expect.poll(() => service.control.requests({ path: pathOf('12', '/mark_read') }).length).toBe(2)
    service.control.settle()
    await expect(async () => {
      await scrollToOldest(app)
      await expect(message(app, 'I could make a soup.')).toHaveCount(1, { timeout: 300 })
    }).toPass({ intervals: [50] })
    await shownButton(app, 'Jump to bottom').click()
    await expect(message(app, 'Meanwhile')).toBeInViewport()

    await shownButton(app, 'Go back').click()
    await expectScreen(app, 'Conversations')
    await refreshToken(app, service)
    await openLink(app, 'conversations/12')
    await leaveAndReturn(app)
    await shownButton(app, 'Try again').click()
    await expect(shown(message(app, 'Do not lose me'), 'Sent')).toBeVisible()
    await expect(message(app, 'Do not lose me')).toHaveCount(1)

    await shownButton(app, 'Close').click()
    await expect(app.getByRole('tab').first()).toBeVisible()
  })

  test('through an outage and the early end of the token, threads stay open and messages get through', async ({
    app,
    service,
  }) => {
    const { id } = worldOf(service)
      .store.all('ChatMessage')
      .find(({ attributes }) => attributes['text'] === 'Who cooks next week?') ?? { id: '' }
    service.control.disturb({ path: pathOf('12', `/messages/${id}`), status: 500, times: 1000 })
    // Whether there are threads at all is asked again, too.
    service.control.disturb({ path: '/chat/v2/me/features', status: 500 })
    await openConversation(app, service, '12')
    await afterRetries(app, shown(app, 'Failed to load'))
    await app
      .getByRole('link', { name: /^(Failed to load|Loading...)$/ })
      .first()
      .click()
    await expect(shownButton(app, 'Exit replies')).toBeVisible()
    await shownButton(app, 'Exit replies').click()
    service.control.settle()
    await afterRetries(app, threadPreview(app, 'Who cooks'))

    service.control.endTokens({ person: cast.ann, kind: 'person' })
    service.control.disturb({ path: '/oauth/token', delay: 1000 })
    await send(app, 'Hello')
    await expect(shown(message(app, 'Hello'), 'Sent')).toBeVisible()

    const sending = { path: pathOf('12', '/messages'), method: 'POST' }
    const before = service.control.requests(sending).length
    service.control.disturb({ ...sending, status: 500, hold: true })
    await send(app, 'On my way')
    await shownButton(app, 'Go back').click()
    await expectScreen(app, 'Conversations')
    await expect.poll(() => service.control.requests(sending).length).toBeGreaterThan(before)
    service.control.settle()
    await dismissAlert(app, 'We were unable to send this message. Please try again.')
    // The next start says nothing more.
    await expect.poll(() => storedJson(app, 'chat_unsent_messages')).toMatchObject([{ isTold: true }])

    await openConversation(app, service, '13')
    service.control.disturb({ path: pathOf('13', '/messages'), method: 'POST', cut: true, hold: true })
    await send(app, 'I am sick')
    await expect
      .poll(() => service.control.requests({ path: pathOf('13', '/messages'), method: 'POST' }))
      .toHaveLength(1)
    await setAppState(app, 'background')
    await setAppState(app, 'active')
    service.control.settle()
    await dismissAlert(app, 'We were unable to send this message. Please try again.')
  })

  test('older messages that fail to load are not the end of the list', async ({ app, service }) => {
    await openConversation(app, service, '12')
    service.control.disturb({ path: pathOf('12', '/messages'), method: 'GET', status: 500, times: 100 })
    const reads = () => service.control.requests({ path: pathOf('12', '/messages'), method: 'GET' }).length
    await expect.poll(() => scrollToOldest(app).then(reads)).toBeGreaterThan(1)
    await afterRetries(app, shown(app, 'Failed to load | Try again'))
    service.control.settle()
    await shownButton(app, 'Try again').click()
    const soup = message(app, 'I could make a soup.')
    await expect.poll(() => scrollToOldest(app).then(() => soup.count())).toBe(1)
  })

  test('who is taken out while writing learns of it, and keeps the words', async ({ app, service }) => {
    await openConversation(app, service, '14')
    await field(app).fill('On my way')
    service.control.change({ type: 'Conversation', id: '14', relationships: { sources: [] } })
    const reads = () => service.control.requests({ path: pathOf('14'), method: 'GET' }).length
    const before = reads()
    await shownButton(app, 'Send message').click()
    await expect(shown(app, 'Permission required')).toBeVisible()
    // A refusal is final.
    expect(reads()).toBe(before + 1)
    await app.getByRole('link', { name: 'Go back' }).click()
    await expectScreen(app, 'Conversations')

    service.control.change({ type: 'Conversation', id: '14', relationships: { sources: [{ type: 'Group', id: '7' }] } })
    await openLink(app, 'conversations/14')
    await shownButton(app, 'Try again').click()
    await expect(shown(message(app, 'On my way'), 'Sent')).toBeVisible()
  })

  test('links to what is not there, and the way into the conversation of two teams', async ({ app, service }) => {
    await openLink(app, 'conversations/..%2F..%2F..%2F..%2Fpeople%2Fv2%2Fme')
    await afterRetries(app, shown(app, 'Content not found'))
    await openLink(app, 'conversations/18')
    await expect(shown(app, 'Only leaders can send messages, but you can still add reactions.')).toBeVisible()

    for (const _visit of [1, 2]) {
      await openChat(app, 'TeamConversation', { team_ids: [12, 13] })
      await expect(shownButton(app, /^Worship, Welcome/)).toBeVisible()
      await expect(shown(app, 'No messages')).toBeVisible()
      await pressBack(app)
    }
    expect(service.control.requests({ path: '/chat/v2/me/conversations', method: 'POST' })).toHaveLength(1)
  })
})

test('on its side a phone covers no line of the chat, nor "Send"', async ({ app, service }) => {
  await app.setViewportSize({ width: 844, height: 390 })
  await app.evaluate(() => globalThis.kirkwayTest?.setSafeArea({ left: 59, right: 48 }))
  const between = { x: 59, width: 844 - 59 - 48 }
  await openConversation(app, service, '12')
  await expect.poll(() => list(app).boundingBox()).toMatchObject(between)
  const { x = 0, width = 0 } = (await shownButton(app, 'Send message').boundingBox()) ?? {}
  expect(x + width).toBeLessThanOrEqual(844 - 48)
  await shownButton(app, 'Go back').click()
  await expect.poll(() => row(app, 'Worship').boundingBox()).toMatchObject(between)
  await shownButton(app, 'New conversation').click()
  await expect.poll(() => shown(app, 'My groups').boundingBox()).toMatchObject({ x: 59 + 16 })
})

test('the list below a conversation that a link opens waits until that is there', async ({ app, service }) => {
  const lists = () => service.control.requests({ path: '/chat/v2/me/conversations', method: 'GET' }).length
  service.control.disturb({ path: pathOf('12', '/messages'), method: 'GET', hold: true })
  await openConversation(app, service, '12')
  expect(lists()).toBe(0)
  service.control.settle()
  await expect.poll(lists).toBeGreaterThan(0)
})

test('without Vexo, a message whose answer was lost is stored once', async ({ app, service }) => {
  const path = pathOf('14', '/messages')
  service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 1000 })
  await openLink(app, 'conversations/14')
  // A browser itself repeats a request whose connection broke.
  service.control.disturb({ path, method: 'POST', afterWork: true, cut: true, times: 100 })
  await send(app, 'Only once')
  await expect(shown(app, 'Failed to send | Try again')).toBeVisible()
  service.control.settle()
  await shownButton(app, 'Try again').click()
  await expect(shown(app, 'Sent')).toBeVisible()
  const headers = { Authorization: `Bearer ${service.control.signIn({ person: cast.ben }).token.access_token}` }
  const stored = await app.evaluate(async ({ url, headers }) => (await fetch(url, { headers })).json(), {
    url: service.control.requests({ path })[0]?.url ?? '',
    headers,
  })
  expect(stored.data).toHaveLength(1)
})

test('a message whose answer was lost stands there once when the person comes back', async ({ app, service }) => {
  service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 1000 })
  await openLink(app, 'conversations/14')
  service.control.disturb({ path: pathOf('14', '/messages'), method: 'POST', afterWork: true, cut: true, times: 100 })
  await send(app, 'Only once')
  await expect(shown(app, 'Failed to send | Try again')).toBeVisible()
  service.control.settle()
  await app.clock.fastForward(20_000)
  await leaveAndReturn(app)
  await expect(shown(message(app, 'Only once'), 'Sent')).toBeVisible()
  await expect(message(app, 'Only once')).toHaveCount(1)
})

test('who locks the phone after "Send" is not told elsewhere that it failed when only the answer did', async ({
  app,
  service,
}) => {
  const sending = { path: pathOf('14', '/messages'), method: 'POST' }
  service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 1000 })
  await openLink(app, 'conversations/14')
  service.control.disturb({ ...sending, afterWork: true, hold: true, status: 504 })
  await send(app, 'I am sick')
  await shownButton(app, 'Go back').click()
  await expect.poll(() => service.control.requests(sending)).toHaveLength(1)
  await leaveAndReturn(app)
  service.control.settle()
  await expect.poll(() => storedJson(app, 'chat_unsent_messages')).toEqual([])
  await expect(alert(app)).toHaveCount(0)
})

test('what the phone ended the app over is told of at the next start, and is sent once or thrown away', async ({
  app,
  service,
}) => {
  const path = pathOf('13', '/messages')
  service.control.writeInChat({ conversation: '13', author: cast.ann, text: 'Yes' })
  await openConversation(app, service, '13')
  service.control.disturb({ path, method: 'POST', status: 500 })
  await send(app, 'Yes')
  await expect(shown(app, 'Failed to send | Try again')).toBeVisible()
  service.control.disturb({ path, method: 'POST', hold: true })
  await send(app, 'On its way')
  await expect(shown(app, 'Sending')).toBeVisible()
  // Only what nobody has seen fail.
  await expect.poll(() => storedJson(app, 'chat_unsent_messages')).toMatchObject([{ isTold: true }, {}])

  await app.reload()
  service.control.moveClock({ by: 60_000 })
  for (let count = 0; count < 20; count++) benWrites(service, '13', 'Good morning!')
  await dismissAlert(app, 'A message that you wrote in the chat was not sent.', 'Open')
  await expect(message(app, 'On its way')).toBeInViewport()
  await expect(field(app)).toHaveValue('')
  await expect(shown(app, 'Failed to send | Try again')).toHaveCount(2)
  service.control.settle()
  await expect(shown(app, 'Failed to send | Try again')).toHaveCount(1)
  await longPress(shown(app, 'Yes').first())
  await expect(sheet(app, 'Message actions')).toHaveText(/^Copy textDelete message$/)
  await shownButton(app, 'Delete message').click()
  await shownButton(app, 'Delete').click()
  await expect(message(app, 'Yes')).toHaveCount(1)
  await app.reload()
  await app.getByRole('tab').first().waitFor()
  await openConversation(app, service, '13')
  await expect(message(app, 'On its way')).toHaveCount(1)
  await expect(message(app, 'Yes')).toHaveCount(1)
})

test('a correction that the phone ended the app over waits in the field, however far up its message is', async ({
  app,
  service,
}) => {
  const { id } = service.control.writeInChat({ conversation: '13', author: cast.ann, text: 'Tpyo' })
  const saving = { path: pathOf('13', `/messages/${id}`), method: 'PATCH' }
  await openConversation(app, service, '13')
  await longPress(shown(app, 'Tpyo'))
  await shownButton(app, 'Edit message').click()
  await field(app).fill('Typo')
  service.control.disturb({ ...saving, hold: true, cut: true })
  await shownButton(app, 'Save changes').click()
  await expect(shown(app, 'Saving')).toBeVisible()

  await app.reload()
  for (let count = 0; count < 30; count++) benWrites(service, '13', 'Good morning!')
  await dismissAlert(app, 'A correction that you wrote in the chat was not sent.', 'Open')
  await expect(field(app)).toHaveValue('Typo')
  await shownButton(app, 'Save changes').click()
  await expect.poll(() => service.control.requests(saving)).toHaveLength(2)
})

test('what was on its way when the login ended is told of after the next one', async ({ app, service }) => {
  await openConversation(app, service, '13')
  service.control.disturb({ path: pathOf('13', '/messages'), method: 'POST', hold: true, cut: true })
  await send(app, 'I am sick')
  await expect(shown(app, 'Sending')).toBeVisible()
  await logOut(app)
  service.control.settle()
  await signIn(app)
  await dismissAlert(app, 'A message that you wrote in the chat was not sent.', 'Open')
  await expect(shown(message(app, 'I am sick'), 'Failed to send | Try again')).toBeVisible()
})

test('a message of which only the answer was lost with the app is not called unsent', async ({ app, service }) => {
  const isSettled = async () => (await storedJson(app, 'chat_unsent_messages'))?.[0]?.isTold
  service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 1000 })
  await openLink(app, 'conversations/14')
  service.control.disturb({ path: pathOf('14', '/messages'), method: 'POST', afterWork: true, hold: true })
  await send(app, 'I am sick')
  await expect(shown(app, 'Sending')).toBeVisible()

  await app.reload()
  await expect.poll(isSettled).toBe(true)
  await app.getByRole('tab').last().click()
  await openLink(app, 'conversations/14')
  await expect(shown(message(app, 'I am sick'), 'Sent')).toBeVisible()
})

test('in a thread only what shows there is marked read, and a failed answer is not left behind', async ({
  app,
  service,
}) => {
  const marks = () => service.control.requests({ path: pathOf('13', '/mark_read') }).length
  const reads = () => service.control.requests({ path: pathOf('13'), method: 'GET' }).length
  const { id } = benWrites(service, '13', 'Who has the key?')
  await openConversation(app, service, '13')
  await expect.poll(marks).toBe(1)
  await longPress(shown(app, 'Who has the key?'))
  await app.getByRole('link', { name: 'Reply to message' }).click()
  await expect(shownButton(app, 'Exit replies')).toBeVisible()
  await actAs(service, cast.ben, 'POST', pathOf('13', '/messages'), { text: 'Anybody?', reply_root: { id } })
  await expect.poll(marks).toBe(2)

  const known = reads()
  benWrites(service, '13', 'Fire alarm test at nine')
  await expect.poll(reads).toBeGreaterThan(known)
  await actAs(service, cast.ben, 'DELETE', pathOf('13', `/messages/${id}`))
  service.control.disturb({ path: pathOf('13', '/messages'), method: 'POST', status: 404 })
  await send(app, 'I have it')
  await expect(shown(app, 'Failed to send | Try again')).toBeVisible()
  expect(marks()).toBe(2)
  await shownButton(app, 'Exit replies').click()
  await expect(shown(message(app, 'I have it'), 'Failed to send | Try again')).toBeVisible()
  await expect.poll(marks).toBe(3)
})

test('drafts stay with their conversation, their thread and their person', async ({ app, service }) => {
  await openConversation(app, service, '12')
  await field(app).fill('See you')
  await threadPreview(app, 'Who cooks').click()
  await expect(shownButton(app, 'Exit replies')).toBeVisible()
  await expect(field(app)).toHaveValue('')
  await field(app).fill('In the thread')
  // A tapped notification leads back to the conversation, not to a second one above its thread.
  await openLink(app, 'conversations/12')
  await expect(field(app)).toHaveValue('See you')
  await pressBack(app)
  await expectScreen(app, 'Conversations')

  await openLink(app, 'conversations/13')
  await expect(shownButton(app, /^Worship/)).toBeVisible()
  await expect(field(app)).toHaveValue('')

  await app.reload()
  await app.getByRole('tab').first().waitFor()
  await openLink(app, 'conversations/12?clear_input=true')
  await expect(field(app)).toHaveValue('See you')
  await threadPreview(app, 'Who cooks').click()
  await expect(field(app)).toHaveValue('In the thread')
  await expect(message(app, 'Message deleted')).toHaveCount(1)
  await expect(app.getByText(/Forget what I said|wrong group/)).toHaveCount(0)

  await logOut(app)
  await expect.poll(() => hearers(service, '12')).toBe(0)
  await signInBen(app, service)
  await openLink(app, 'conversations/12')
  await expect(field(app)).toHaveValue('')
})

test('an old message of a thread is corrected, and its delete may fail', async ({ app, service }) => {
  await openConversation(app, service, '12')
  await threadPreview(app, 'Who cooks').click()
  await longPress(shown(app, 'I could make a soup.'))
  await expect(sheet(app, 'Message actions')).toHaveText(/❤️Copy textEdit messageView read receiptsDelete message$/)
  await shownButton(app, 'Edit message').click()
  await expect(field(app)).toHaveValue('I could make a soup.')
  await field(app).fill('I could make a stew.')
  service.control.disturb({ path: pathOf('12', '/messages/*'), method: 'PATCH', status: 500 })
  await shownButton(app, 'Save changes').click()
  await dismissAlert(app, 'We were unable to update this message. Please try again.')
  await expect(field(app)).toHaveValue('')

  // What is written next still answers in the thread.
  await expect(shownButton(app, 'Exit replies')).toBeVisible()
  await shownButton(app, 'Try again').click()
  await expect(shown(app, 'Failed to edit | Try again')).toHaveCount(0)
  await longPress(shown(app, 'I could make a stew.'))
  expect(service.control.requests({ path: pathOf('12', '/messages'), method: 'POST' })).toEqual([])
  const deletion = { path: pathOf('12', '/messages/*'), method: 'DELETE', status: 500 }
  service.control.disturb({ ...deletion, hold: true })
  await shownButton(app, 'Delete message').click()
  await shownButton(app, 'Delete').click()
  await expect(shownButton(app, 'Delete message')).toHaveAttribute('aria-busy', 'true')
  await expect.poll(() => service.control.requests(deletion)).toHaveLength(1)
  service.control.settle()
  service.control.disturb(deletion)
  await expect(shown(app, 'We were unable to delete this message. Please try again.')).toBeVisible()
  await app.keyboard.press('Escape')
  // Another leader is quicker.
  service.control.disturb({ path: pathOf('12', '/messages/*'), method: 'DELETE', status: 404, afterWork: true })
  await shownButton(app, 'Delete message').click()
  await shownButton(app, 'Delete').click()
  await expect(sheet(app, 'Message actions')).toHaveCount(0)
  await expect(message(app, 'Message deleted')).toHaveCount(2)
})

test('a reaction leaves a correction alone, and a sheet closes in three ways', async ({ app, service }) => {
  const { id } = service.control.writeInChat({ conversation: '13', author: cast.ann, text: 'Tpyo' })
  await openConversation(app, service, '13')
  const backButton = await shownButton(app, 'Go back').boundingBox()
  const ways = [
    () => app.keyboard.press('Escape'),
    // Right on the back button of the screen below, which must not feel it.
    () => app.touchscreen.tap((backButton?.x ?? 0) + 20, (backButton?.y ?? 0) + 20),
    () => pressBack(app),
  ]
  for (const close of ways) {
    await longPress(shown(app, 'Tpyo'))
    await expect(field(app)).toHaveCount(0)
    await close()
    await expect(sheet(app, 'Message actions')).toHaveCount(0)
    await expect(field(app)).toBeVisible()
  }

  await longPress(shown(app, 'Tpyo'))
  await shownButton(app, 'View read receipts').click()
  await expect(sheet(app, 'Read receipts')).toHaveText('Read receipts (0)CloseNo one has read this message yet.')
  await shownButton(app, 'Close').click()

  await longPress(shown(app, 'Tpyo'))
  await shownButton(app, 'Edit message').click()
  await expect(field(app)).toHaveValue('Tpyo')
  await field(app).fill('Typo')
  // As tapped notifications would.
  for (const leave of [() => openLink(app, 'conversations/12'), () => pressBack(app)]) {
    await leave()
    await dismissAlert(app, 'Discard changes?', "Don't leave")
  }
  await openLink(app, 'conversations/13')
  await actAs(service, cast.ben, 'POST', pathOf('13', `/messages/${id}/react`), { value: 'pray' })
  await shownButton(app, '🙏 1').click()
  await expect(shownButton(app, '🙏 2')).toBeVisible()
  const reactions = { path: pathOf('13', `/messages/${id}/unreact`), method: 'POST' }
  // A change of mind outlives the answer to the first press.
  service.control.disturb({ ...reactions, hold: true })
  await shownButton(app, '🙏 2').click()
  await shownButton(app, '🙏 1').click()
  service.control.settle()
  service.control.disturb({ path: pathOf('13', `/messages/${id}/react`), hold: true })
  await expect.poll(() => bodiesTo(service, pathOf('13', `/messages/${id}/react`))).toHaveLength(3)
  await expect(shownButton(app, '🙏 2')).toBeVisible()
  service.control.settle()
  service.control.disturb({ ...reactions, afterWork: true, delay: 500, status: 500, times: 2 })
  await shownButton(app, '🙏 2').click()
  await dismissAlert(app, 'We were unable to react to this message. Please try again.')
  await expect(shownButton(app, '🙏 1')).toBeVisible()
  await shownButton(app, 'Save changes').click()
  await expect(message(app, 'Typo')).toContainText('Edited')
  await expect(field(app)).toHaveValue('')
  await expect(field(app)).toBeFocused()
})

test('the late answer to a reaction brings no old text back, though no channel tells of the new one', async ({
  app,
  service,
}) => {
  const keepChannelAway = () => service.control.disturb({ path: '/chat/v2/me/vexo_authorize', status: 500, times: 99 })
  keepChannelAway()
  const { id } = service.control.writeInChat({ conversation: '13', author: cast.ann, text: 'Tpyo' })
  await actAs(service, cast.ben, 'POST', pathOf('13', `/messages/${id}/react`), { value: 'pray' })
  await openChat(app, 'Conversation', { conversation_id: '13' })
  service.control.disturb({ path: pathOf('13', `/messages/${id}/react`), afterWork: true, hold: true })
  await shownButton(app, '🙏 1').click()
  await longPress(shown(app, 'Tpyo'))
  await shownButton(app, 'Edit message').click()
  await field(app).fill('Typo')
  await shownButton(app, 'Save changes').click()
  await expect(message(app, 'Typo')).toContainText('Edited')
  service.control.settle()
  keepChannelAway()
  // The next press waits for that answer. Its own would tell of the new text.
  service.control.disturb({ path: pathOf('13', `/messages/${id}/unreact`), hold: true })
  await shownButton(app, '🙏 2').click()
  await expect.poll(() => bodiesTo(service, pathOf('13', `/messages/${id}/unreact`))).toHaveLength(1)
  await expect(message(app, 'Typo')).toContainText('Edited')
})

test('a keyboard reaches the field before the messages, and opens what can be done with them', async ({
  app,
  service,
}) => {
  await openConversation(app, service, '12')
  await expect(field(app)).toBeVisible()
  await shownButton(app, 'Close').focus()
  for (const _tool of ['File Menu', 'Search Giphy', 'the field']) await app.keyboard.press('Tab')
  await expect(field(app)).toBeFocused()
  await app.keyboard.press('Tab')
  await app.keyboard.press('ContextMenu')
  await expect(sheet(app, 'Message actions')).toBeVisible()
  await app.keyboard.press('Escape')
  await expect(app.getByRole('article').first()).toBeFocused()
})

test.describe('among 2,000 messages', () => {
  test.use({ scenario: 'long-conversation' })

  test('pages come one by one, only near rows are drawn, and a heart lists all its people', async ({
    app,
    service,
  }) => {
    const reads = (rest: string) => service.control.requests({ path: pathOf('20', rest), method: 'GET' }).length
    await openConversation(app, service, '20')
    await longPress(shownButton(app, '❤️ 30'))
    await expect(sheet(app, 'Reactions').getByRole('listitem')).toHaveCount(30)
    await pressBack(app)
    expect(reads('/messages')).toBe(1)

    await expect
      .poll(() => scrollToOldest(app).then(() => reads('/messages')), { intervals: [100], timeout: 60_000 })
      .toBeGreaterThanOrEqual(5)
    await expect(message(app, 'Message 1970')).toHaveCount(0)
    const texts = await list(app)
      .getByRole('article', { name: /Message \d+/ })
      .getByText(/^Message \d+$/)
      .allTextContents()
    expect(new Set(texts).size).toBe(texts.length)
    expect(reads('/messages/*')).toBeLessThanOrEqual(7)

    await send(app, 'Written far up')
    await expect(message(app, 'Written far up')).toBeInViewport()
  })
})
