import { appEvents, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { runLogout } from '@/core-services/app-state/session_control'
import { PersonStore } from '@/core-services/session/person_store'
import { serviceForTests } from '@/core-services/testing/service_for_tests'
import { until } from '@/core-services/testing/until'
import { Alert } from '@/platform/windows/alert'
import { noBlockoutsAnswer, respondToSchedules, toldAs } from './services_api'
import { handleServicesLinking, isProductServices } from './services_linking'
import { fetchPlanDetail, fetchPlanNotes, fetchServicesSchedules, fetchSignupSheets } from './services_reads'

const service = serviceForTests('1001')
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined)
const press = (text: string) => alert.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.()
const posts = () => service.control.requests({ path: '/services/*', method: 'POST' })
const schedule = (id: string, can_accept_partial = false) => ({
  id,
  person_id: '1001',
  plan_id: '5',
  can_accept_partial,
})

beforeEach(() => alert.mockClear())
afterEach(() => void press('OK'))

test('declines, partial accepts and accepts go out together, and one that fails holds up no other', async () => {
  service.control.disturb({ path: '/services/v2/people/1001/unscoped_schedules/42/accept', afterWork: true, cut: true })
  const schedules = [schedule('43'), schedule('42', true), schedule('41', true), schedule('44')]
  const answered: unknown[] = []
  const stopListening = appEvents.on(MY_SCHEDULE_CHANGED, (ids) => void answered.push(ids?.sort()))
  const failure = await respondToSchedules(schedules, ['41', '42:3012', '44:9'], 'Away').catch((error) => error)
  stopListening()
  toldAs('')(failure)
  expect(alert.mock.lastCall?.[1]).toMatch('Some of your answers have arrived, but not all.')
  expect(answered).toEqual([['41', '43', '44']])

  const { confirmedSchedules, pendingSchedules } = await fetchServicesSchedules()
  expect(pendingSchedules.map(({ id }) => id)).toEqual(['45'])
  expect(confirmedSchedules.map(({ id }) => id)).toEqual(['42', '46', '43'])
  expect(confirmedSchedules[0]?.times.map(({ name }) => name)).toEqual(['Band practice', 'Second service'])
})

test('failures that come together make one alert, behind which a plan fails at once', async () => {
  service.control.disturb({ path: '/services/*', status: 422, times: 9 })
  await Promise.all([fetchServicesSchedules(), fetchSignupSheets()])
  await expect(fetchPlanDetail('5', 'America/Chicago')).rejects.toBeDefined()
  expect(alert).toHaveBeenCalledTimes(1)

  press('OK')
  await fetchPlanNotes('31', '5', [])
  expect(alert.mock.lastCall?.[1]).toBe('There was an error loading the notes for this plan.')
})

test('neither notes that are not open nor a failure after a logout, or of a plan that was left, are told of', async () => {
  expect((await fetchPlanNotes('31', '6', ['12']))?.size).toBe(0)
  service.control.disturb({ path: '/services/*', status: 422 })
  await expect(fetchPlanDetail('5', 'America/Chicago', () => false)).rejects.toBeDefined()
  service.control.disturb({ path: '/services/*', status: 422, hold: true })
  const answered = fetchSignupSheets()
  await until(() => service.control.requests({ path: '/services/v2/me/available_signups' }).length > 0)
  await runLogout(async () => {})
  service.control.settle()
  expect(await answered).toEqual([])
  expect(alert).not.toHaveBeenCalled()
})

test("a plan's id from a link stays one value", async () => {
  const { schedules } = await fetchPlanDetail('5&where[plan_id]=6', 'America/Chicago')
  expect(schedules).toEqual([])
})

describe('links', () => {
  const follow = (path: string, params: object) => {
    const [navigate, sendNoBlockouts] = [jest.fn(), jest.fn()]
    handleServicesLinking({ navigate }, { self_url: `kirkway://services/${path}`, ...params }, sendNoBlockouts)
    return { navigate, sendNoBlockouts }
  }
  beforeEach(() => Object.assign(PersonStore, { person: { id: '1001', type: 'Person', attributes: {} } }))

  test.each([
    ['scheduling_request/pick_and_choose/a', { action: 'respond', plan_id: '5' }, ['ServicesPlanDetail']],
    ['scheduling_request/pick_and_choose/a', { action: 'other' }, []],
    ['blockout_notifications/some', { action: 'some' }, ['ServicesBlockoutScreen']],
    ['blockout_notifications/none', { action: 'none', team_member_id: 'AC1002' }, []],
    ['available_signups/81', { available_signup_id: '81' }, ['ServicesSignupSheets']],
    ['available_signups', {}, []],
  ])('%s with %j opens %j', (path, params, routes) => {
    expect(follow(path, params).navigate.mock.calls.map(([name]) => name)).toEqual(routes)
    expect(alert).not.toHaveBeenCalled()
  })

  test('"no blockouts" is sent to the scheduler after a question', async () => {
    const params = { action: 'none', team_member_id: 'AC1001', scheduler_id: 'AC1006' }
    const { sendNoBlockouts } = follow('blockout_notifications/none', params)
    expect(alert.mock.lastCall?.[0]).toBe('No Blockout Dates')
    press('Submit')
    const [answer] = sendNoBlockouts.mock.lastCall ?? []
    await noBlockoutsAnswer.send(answer)
    expect(posts().map(({ body }) => body)).toEqual([{ data: { attributes: { scheduler_id: '1006' } } }])
    expect(service.control.messages()).toHaveLength(1)
  })

  test("a link to the church's site is none of ours", () => {
    expect(isProductServices({ self_url: 'https://grace.kirkway.localhost/services/plans/5' })).toBe(false)
    expect(isProductServices({ self_url: 'kirkway://services/plans/5' })).toBe(true)
  })
})
