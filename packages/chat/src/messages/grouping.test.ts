import { groupMessages } from './grouping'
import { type Message, shownMessages } from './message'

const ben = { id: '2', name: 'Ben' }

/** On 10 March, by the phone's clock. */
const at = (id: string, time: string, more: Partial<Message> = {}): Message => ({
  type: 'Message',
  id,
  text: id,
  mine: false,
  author: ben,
  replyCount: 0,
  createdAt: new Date(time.includes('T') ? time : `2027-03-10T${time}`).toISOString(),
  ...more,
})

/** From the top of the screen down. */
const drawn = (messages: Message[], options = {}) =>
  groupMessages({ ms: shownMessages(messages), inReplyScreen: false, repliesEnabled: true, ...options })
    .reverse()
    .map((item) => {
      if (item.type === 'DateSeparator') return item.date
      if (item.type === 'ReplyShadowMessage') return `preview of ${item.messageId}`
      return [item.id, item.renderAuthor && 'named', item.threadPosition, item.myLatestInConversation && 'latest']
        .filter(Boolean)
        .join(' ')
    })

test('a run ends after more than five minutes, and at midnight', () => {
  const messages = [
    at('A', '09:00:00'),
    at('B', '09:05:00'),
    at('C', '09:10:01'),
    at('D', '23:59:00'),
    at('E', '2027-03-11T00:01:00'),
  ]
  expect(drawn(messages)).toEqual(['2027-03-10', 'A named', 'B', 'C named', 'D named', '2027-03-11', 'E named'])
})

test('what stands below deleted messages names its author', () => {
  const [inThread, deletedAt] = [{ replyRootId: 'A' }, 'today']
  const deleted = [at('A', '09:00', { ...inThread, deletedAt }), at('B', '09:01', { ...inThread, deletedAt })]
  const shown = drawn([...deleted, at('C', '09:02', inThread)], { inReplyScreen: true })
  expect(shown.slice(1)).toEqual(['A named', 'B', 'C named'])
})

test('above a message that was not sent, the latest one that was still tells whether it is read', () => {
  const mine = { mine: true, author: { id: '1', name: 'Ann' } }
  const messages = [at('A-temp', '09:00', { ...mine, error: 'No network' }), at('B', '09:01', mine)]
  expect(drawn(messages).slice(1)).toEqual(['B latest', 'A-temp'])
})

describe('a thread that another message interrupts', () => {
  const mine = { mine: true, author: { id: '1', name: 'Ann' } }
  const messages = [
    at('A', '09:00', { replyRootId: 'A', deletedAt: 'today' }),
    at('B', '09:01', { replyRootId: 'A', ...mine }),
    at('C', '09:02', { author: null }),
    at('D', '09:03', { replyRootId: 'A', ...mine }),
    at('E', '09:04', { replyRootId: 'A' }),
    at('F', '09:05', { deletedAt: 'today' }),
    at('G', '09:06', { text: '' }),
  ]
  test.each([
    [{}, ['A named first', 'B last', 'C named', 'preview of A', 'D center latest', 'E named last']],
    [{ repliesEnabled: false }, ['A named first', 'B last', 'C named', 'D center latest', 'E named last']],
    [{ inReplyScreen: true }, ['A named', 'B', 'C named', 'preview of A', 'D latest', 'E named']],
  ])('with %j', (options, expected) => expect(drawn(messages, options).slice(1)).toEqual(expected))
})
