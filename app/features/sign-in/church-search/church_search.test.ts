import type { StandIn } from 'stand-in/src/stand_in.ts'
import { mountTokens, startServiceForTests } from '@/core-services/testing/service_for_tests'
import { shortenPauses } from '@/core-services/testing/shorten_pauses'
import { until } from '@/core-services/testing/until'
import { currentPosition } from '@/platform/device/location'
import { Alert } from '@/platform/windows/alert'
import { ChurchSearch } from './church_search'

jest.mock('@/platform/device/location')
const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const path = '/global/v2/campuses'
let service: StandIn

beforeAll(async () => {
  shortenPauses(1000)
  service = await startServiceForTests('rich')
  await mountTokens()
})
afterEach(() => {
  service.control.reset()
  alerts.mockClear()
})
afterAll(() => service.close())

const finished = (search: ChurchSearch) => until(() => !search.state.loading)
const namesOf = (search: ChurchSearch) => search.state.campuses.map(({ attributes }) => attributes['name'])

test.each([
  ['60614', '', { 'where[zip]': '60614,United States' }, ['Lincoln Park']],
  ['@60614', '', { 'where[zip]': '60614,United States', 'where[include_hidden]': 'true' }, ['Lincoln Park', 'Staff']],
  ['60614', '  ', { 'where[zip]': '60614,United States' }, ['Lincoln Park']],
  ['60614', ' A&B #1 ', { 'where[zip]': '60614,United States', 'where[name]': 'A&B #1' }, []],
])('"%s" with the name "%s"', async (postalCode, churchName, query, found) => {
  const search = new ChurchSearch(true)
  search.change({ postalCode, churchName })
  expect(search.search()).toBe(true)
  await finished(search)
  const [request] = service.control.requests({ path })
  expect(Object.fromEntries(new URL(request?.url ?? '').searchParams)).toEqual({
    ...query,
    include: 'organization',
    per_page: '50',
  })
  expect(namesOf(search)).toEqual(found)
})

test('only the newest search shows its answer, whichever comes first', async () => {
  const search = new ChurchSearch(true)
  service.control.disturb({ path, hold: true })
  search.change({ postalCode: '60614' })
  search.search()
  await until(() => service.control.requests({ path }).length === 1)
  search.change({ postalCode: '60201' })
  search.search()
  await finished(search)
  service.control.settle()
  await until(() => service.control.requests({ path }).every(({ status }) => status))
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(namesOf(search)).toEqual(['Evanston'])
})

test('a position that comes when an address is being searched is too late', async () => {
  let locate: (position: { latitude: number; longitude: number }) => void = () => {}
  jest.mocked(currentPosition).mockReturnValue(new Promise((resolve) => (locate = resolve)))
  const search = new ChurchSearch(false)
  const located = search.searchByLocation()
  search.change({ searchByPostalCode: true, postalCode: '60201' })
  search.search()
  locate({ latitude: 51.5, longitude: 0 })
  await located
  await finished(search)
  expect(namesOf(search)).toEqual(['Evanston'])
})

test('the country that the service assumes takes the place of none that was chosen, and of no result', async () => {
  const search = new ChurchSearch(true)
  search.change({ postalCode: '60614' })
  search.search()
  await finished(search)
  search.setDefaultCountry('Germany')
  expect([search.state.country, search.state.campuses.length]).toEqual(['Germany', 1])
  search.setCountry('Canada')
  search.setDefaultCountry('Germany')
  expect(search.state.country).toBe('Canada')
})

test.each([
  [429, 'Your request could not be handled at this time. Please try again later.'],
  [500, 'Looks like there was an issue. Please try again'],
])('a search that fails with %i says so, not that there are no churches', async (status, message) => {
  const search = new ChurchSearch(true)
  service.control.disturb({ path, status, times: 2 })
  search.change({ postalCode: '60614' })
  search.search()
  await finished(search)
  expect(alerts.mock.calls.map(([, text]) => text)).toEqual([message])
  expect(search.state.didSearch).toBe(false)
})
