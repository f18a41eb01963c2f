import type { VexoSubscription } from '@/core-services/live/vexo_client'
import { serviceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { type ListOptions, NotificationList } from './notification_list'
import { isUnread, type NotificationRecord } from './notification_record'

const path = '/notifications/v2/people/1001/notifications'
const service = serviceForTests('1001')

async function loaded(options: Partial<ListOptions>) {
  const list = new NotificationList('1001', { pageLength: 2, filterRead: false, autoLoad: true, ...options })
  expect(await list.refetch()).toBe(true)
  return list
}

test('a record that the next page repeats stays as it is held, and the page is asked for once', async () => {
  const list = await loaded({})
  const second = list.state().held[1] as NotificationRecord
  await list.toggleRead(second)
  service.control.change({ type: 'Notification', id: second.id, attributes: { read_at: null } })
  service.control.notify()

  list.loadNextPage()
  list.loadNextPage()
  await until(() => !list.state().loading)
  expect(list.state().held.map(isUnread)).toEqual([true, false, true])
  expect(service.control.requests({ path })).toHaveLength(2)
})

test('a list of the unread ones is replaced by each answer, and kept by a failure', async () => {
  const list = await loaded({ filterRead: true, autoLoad: false })
  const titles = () => list.state().held.map(({ payload }) => payload?.alert?.title)
  service.control.notify({ title: 'Snow day' })
  await list.refetch()
  expect(titles()).toEqual(['Snow day', 'You are scheduled'])

  service.control.disturb({ path, body: { data: null } })
  expect(await list.refetch()).toBe(false)
  expect(titles()).toHaveLength(2)
  expect(list.state().firstLoadFailed).toBe(false)
})

test('links that name another host are followed on the API’s', async () => {
  const record = { type: 'Notification', id: '1', attributes: {}, links: { self: `http://evil.test${path}/1` } }
  service.control.disturb({
    path,
    body: { data: [record, null], links: { next: `http://evil.test${path}?offset=100` } },
  })
  const list = await loaded({})
  await list.toggleRead(record)
  list.loadNextPage()
  await until(() => list.state().held.length === 6)
  expect(service.control.requests({ path: `${path}/1/mark_read` })).toHaveLength(1)
})

test('notifications of one second keep their places, whatever arrives', async () => {
  const made = (id: string, second: number) => ({
    type: 'Notification',
    id,
    attributes: { created_at: `2027-03-09T10:00:0${second}Z` },
  })
  const page = [made('9', 5), made('8', 5), made('7', 5)]
  service.control.disturb({ path, body: { data: page, links: { next: `${path}?offset=3` } } })
  service.control.disturb({ path, body: { data: [made('6', 5), made('5', 1)] } })
  const list = await loaded({})
  list.loadNextPage()
  await until(() => !list.state().loading)
  expect(list.state().held.map(({ id }) => id)).toEqual(['9', '8', '7', '6', '5'])
})

test('what came while no channel told of it is asked for until it is there, or nobody follows the list', async () => {
  const list = await loaded({})
  let join = () => {}
  const channel = {
    hasJoined: true,
    bind: () => () => {},
    onJoined(listener: () => void) {
      join = listener
      return () => {}
    },
  } as Partial<VexoSubscription> as VexoSubscription
  const asked = () => service.control.requests({ path }).length

  const stop = list.follow(channel)
  service.control.notify({ title: 'Snow day' })
  service.control.disturb({ path, status: 400 })
  join()
  await until(() => list.state().held[0]?.payload?.alert?.title === 'Snow day')

  service.control.disturb({ path, status: 400, times: 100, delay: 100 })
  const before = asked()
  join()
  await until(() => asked() > before)
  stop()
  await new Promise((resolve) => setTimeout(resolve, 1500))
  expect(asked()).toBe(before + 1)
})
