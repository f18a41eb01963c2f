import type { Message, ReactionCount } from '../message'
import { spokenDetails } from './spoken_message'

const now = new Date('2026-12-26T17:00:00')
beforeAll(() => void jest.useFakeTimers({ now }))
afterAll(() => void jest.useRealTimers())

const liked = { value: 'thumbs_up', count: 2 } as ReactionCount

test.each<{ details: string; isRead?: boolean; message: Partial<Message> }>([
  { details: '', message: {} },
  { details: 'Failed to send', message: { id: '7-temp', error: 'Server error' } },
  { details: 'Sending', message: { id: '7-temp', error: 'Server error', pending: true } },
  { details: 'Failed to edit, Edited', message: { error: 'Server error', textEditedAt: now.toISOString() } },
  { details: 'Read, 2 thumbs up', isRead: true, message: { reactionCounts: [liked, { ...liked, count: 0 }] } },
  { details: 'Friday, December 25', message: { createdAt: new Date('2026-12-25T14:34:00').toISOString() } },
  { details: '', message: { deletedAt: now.toISOString(), reactionCounts: [liked] } },
])('beside its name a message says "$details"', ({ details, isRead = false, message }) => {
  const sent: Message = { type: 'Message', id: '7', text: '', mine: true, createdAt: now.toISOString(), replyCount: 0 }
  expect(spokenDetails({ ...sent, ...message }, isRead)).toBe(details)
})
