import { createElement } from 'react'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { LoginManager } from '@/core-services/session/login_manager'
import { enterChurch, showLiveApp } from '@/core-services/testing/live_app_for_tests'
import { startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { useNotificationCount } from './notification_count'

let service: StandIn
beforeAll(async () => {
  service = await startServiceForTests()
})
afterAll(() => service.close())

const counts: number[] = []
function Header() {
  counts.push(useNotificationCount())
  return null
}

test('follows what comes and is read elsewhere, with one request for all headers and changes', async () => {
  const app = await showLiveApp([createElement(Header, { key: 1 }), createElement(Header, { key: 2 })])
  await enterChurch(service, { person: ann.atGrace })
  await until(() => counts.at(-1) === 3)
  await until(() => service.control.listeners().vexo[0]?.channels.length)

  const requests = () => service.control.requests({ path: `/notifications/v2/people/${ann.atGrace}/notifications` })
  const before = requests().length
  const person = { type: 'Person', id: ann.atGrace }
  const fresh = [1, 2].map(() =>
    service.control.add({ type: 'Notification', attributes: { read_at: null }, relationships: { person } }),
  )
  for (const entry of fresh) service.control.announce({ ...entry, change: 'created' })
  await until(() => counts.at(-1) === 5)

  for (const entry of fresh) {
    service.control.change({ ...entry, attributes: { read_at: '2026-12-26T10:00:00Z' } })
    service.control.announce({ ...entry, change: 'updated' })
  }
  await until(() => counts.at(-1) === 3)
  expect(requests().length - before).toBe(2)
  await LoginManager.logoutCurrentPerson()
  app.close()
})
