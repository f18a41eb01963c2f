import type { KirkwayTest } from '../testing/test_object'
import type { Push } from './push_types'

let push: Push
let phone: KirkwayTest

beforeEach(() => {
  jest.resetModules()
  globalThis.kirkwayTest = undefined
  process.env.EXPO_PUBLIC_KIRKWAY_TEST = '1'
  require('./browser_push_service')
  push = require('./push').push
  phone = globalThis.kirkwayTest as unknown as KirkwayTest
})

test('the app decides in front, the task runs behind once it is registered, and a tap leaves the tray', async () => {
  const [task, tapped] = [jest.fn(), jest.fn()]
  push.decideInForeground(({ payload }) => payload?.kind !== 'CHAT')
  push.defineBackgroundTask('task', task)
  push.onTap(tapped)

  await phone.deliverPush({ title: 'Held back', payload: { kind: 'CHAT' } })
  await phone.deliverPush({ identifier: 'a', title: 'In front' })
  await phone.deliverPush({ title: 'Behind' }, 'behind')
  await push.registerBackgroundTask('task')
  await phone.deliverPush({ payload: { key: 'silent' } }, 'behind')
  expect(task.mock.calls).toEqual([[{ key: 'silent' }]])

  phone.tapPush({ identifier: 'a' })
  expect(tapped).toHaveBeenCalledWith({ identifier: 'a', title: 'In front', payload: null })
  expect(push.getLastTap()?.identifier).toBe('a')
  expect((await push.getTray()).map(({ title }) => title)).toEqual(['Behind'])
})

test('a refusal holds, and listeners get every token', async () => {
  phone.pushSettings = { answer: 'denied', token: 'first' }
  await push.requestPermission()
  expect(await push.getPermission()).toBe('denied')

  const tokens: string[] = []
  push.onToken((token) => tokens.push(token))
  await push.getToken()
  phone.changePushToken('second')
  expect(tokens).toEqual(['first', 'second'])
})
