import { backgroundPayloadOf, messageOf } from './push_shapes'

const payload = { key: 'groups.event.77', '_m.unread': 'false' }

test.each([
  ['iOS', { title: 'Hi', data: null }, { type: 'push', payload }, payload],
  ['Android, in front', { title: 'Hi', data: payload }, { type: 'push' }, payload],
  ['Android, in the tray', { title: 'Hi', data: {} }, { type: 'push', remoteMessage: { data: payload } }, payload],
  ['without payload', { title: 'Hi' }, null, null],
])('a push has one shape: %s', (_where, content, trigger, expected) => {
  expect(messageOf({ identifier: '1', content, trigger })).toEqual({ identifier: '1', title: 'Hi', payload: expected })
})

test.each([
  [{ data: payload, notification: null }, payload],
  [{ data: payload, notification: { title: 'Hi' } }, payload],
  [{ notification: { data: payload } }, payload],
  [undefined, null],
])('a background task finds the payload in %j', (body, expected) => {
  expect(backgroundPayloadOf(body)).toEqual(expected)
})
