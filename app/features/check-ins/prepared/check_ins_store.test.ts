import { checkInTimeIds } from 'stand-in/src/areas/check-ins/samples.ts'
import { cast } from 'stand-in/src/samples/cast.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { enterChurch, showLiveApp } from '@/core-services/testing/live_app_for_tests'
import { startServiceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { CheckInsStore as store } from './check_ins_store'

let service: StandIn
let app: Awaited<ReturnType<typeof showLiveApp>>

beforeAll(async () => {
  service = await startServiceForTests('rich')
  app = await showLiveApp()
})
beforeEach(async () => {
  service.control.reset()
  store.set({ checkingInTimes: [] })
  await enterChurch(service, { person: cast.ann })
  await until(() => PublishingStore.builtInPages['check-ins'] === 'published')
  const { id, attributes } = service.control.prepareCheckIn({ people: [cast.cleo] })
  const data = { type: 'PreparedCheckInGroup', id, attributes }
  await PersonStore.savePreparedCheckin({ data, checkedInTime: new Date().toISOString(), instantCheckin: false })
})
afterEach(() => LoginManager.logoutCurrentPerson())
afterAll(async () => {
  app.close()
  await service.close()
})

test('a check-in whose time is over is removed, although another time still shows', async () => {
  const attributes = { hides_at: new Date(Date.now() - 1000).toISOString() }
  service.control.change({ type: 'CheckInEventTime', id: checkInTimeIds.nine, attributes })
  expect(await store.shouldLaunchToPreparedCheck()).toBe(false)
  expect(PersonStore.hasPreparedCheckin).toBe(false)
})

test('announced check-ins keep the status current, which a reset leaves alone', async () => {
  expect(await store.shouldLaunchToPreparedCheck()).toBe(true)
  expect(store.checkinStatus[0]?.checkedIn).toBeUndefined()

  const person = { data: { type: 'Person', id: cast.cleo } }
  const announce = () =>
    store.handleCheckInCreatedPushStreamEvent({ type: 'CheckIn', id: '1', attributes: {}, relationships: { person } })
  const steps = [
    [{ checkIn: { [cast.cleo]: 'AB12' } }, 'AB12', false],
    [{ checkOut: [cast.cleo] }, 'AB12', true],
    [{ checkIn: { [cast.cleo]: 'CD34' } }, 'CD34', false],
  ] as const
  for (const [visit, securityCode, checkedOut] of steps) {
    const before = store.checkinStatus
    service.control.kiosk(visit as Parameters<typeof service.control.kiosk>[0])
    announce()
    await until(() => store.checkinStatus !== before)
    expect(store.checkinStatus).toMatchObject([{ checkedIn: true, checkedOut, securityCode }])
  }

  store.resetStore()
  expect([store.checkInsOrg, store.checkinStatus.length]).toEqual([null, 1])
})
