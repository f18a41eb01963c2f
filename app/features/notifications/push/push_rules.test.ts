import { fillVisitPort } from '@/core-services/app-state/visit_port'
import { Request } from '@/core-services/signed-requests/request'
import { notificationId } from './notification_id'
import { openNotification } from './open_notification'
import { shouldPresentNotification } from './presentation_rules'

const conversation = (conversation_id: unknown) => ({ name: 'Conversation', params: { conversation_id } })
const chat = { kind: 'CHAT', link: 'conversations/12?x=1' }

test.each([
  [chat, conversation(12), false],
  [{ ...chat, link: 'conversations/12/messages' }, conversation('12'), false],
  [chat, { name: 'Conversations' }, false],
  [chat, conversation('13'), true],
  [{ kind: 'CHAT' }, conversation(undefined), true],
  [chat, { name: 'Groups' }, true],
  [chat, undefined, true],
  [{ ...chat, kind: 'REMINDERS' }, conversation(12), true],
  [null, { name: 'Conversations' }, true],
])('%j over %j is shown: %s', (payload, route, isShown) => {
  expect(shouldPresentNotification({ title: 'Hi', payload }, route, 'android')).toBe(isShown)
  expect(shouldPresentNotification({ title: null, payload }, route, 'ios')).toBe(isShown)
  expect(shouldPresentNotification({ title: null, payload }, route, 'android')).toBe(false)
})

test.each([
  ['Groups.event.1', '4'],
  ['services', '2'],
  ['kirkway_announcements.1', '1'],
  ['grüße.☃', '0'],
])('the id of the key %s names the product %s', (key, code) => {
  expect(JSON.parse(atob(notificationId(42, key)))).toEqual(['1', '42', code, key, 'kirkway'])
})

test.each([
  [{ key: 'services.1', link: 'me' }, [/^me$/], 1],
  [{ key: 'kirkway_announcements.1', link: 'me' }, [/^me$/], 0],
  [{ key: 'services.1', link: 'https://example.org/a' }, [/^visit https:\/\/example.org\/a$/], 1],
  [{ key: 'groups.???', link: 5 }, [/^notifications\/[^/]*%2F[^/]*$/], 0],
  [{ key: '', link: 'me' }, [/^notifications\//], 0],
  [{ key: 7, link: 'me' }, [], 0],
  [{ link: 'me' }, [], 0],
  [null, [], 0],
])('a tap on %j opens %s and marks %d read', (payload, paths, marks) => {
  const opened: string[] = []
  fillVisitPort({ visitAppPath: (path) => opened.push(path), proposeVisit: (url) => opened.push(`visit ${url}`) })
  const post = jest.spyOn(Request, 'post').mockClear().mockResolvedValue('')
  openNotification({ payload }, '42')
  expect(opened).toEqual(paths.map((path) => expect.stringMatching(path)))
  expect(post).toHaveBeenCalledTimes(marks)
})
