import { startServiceForTests } from '../testing/service_for_tests'
import { AnalyticsManager } from './analytics_manager'

const events = () =>
  globalThis.kirkwayTest?.serviceCalls
    .filter(({ service }) => service === 'usage analytics')
    .map(({ details: [name, parameters] }) => [name, parameters])

test('a screen is counted when the top level shows another one', () => {
  const routes = [{ name: 'Home' }, { name: 'Give', state: { index: 1 } }]
  for (const index of [0, 1, 1, 0]) AnalyticsManager.handleNavigationStateChange({ index, routes })
  AnalyticsManager.handleNavigationStateChange(undefined)
  AnalyticsManager.search('')
  expect(events()).toEqual(['Home', 'Give', 'Home'].map((screen_name) => ['screen_view', { screen_name }]))
})

test('a viewed page is told to the service, without what only the app knows', async () => {
  const service = await startServiceForTests()
  const church = 'https://grace.kirkway.test'
  AnalyticsManager.logUrlView(`${church}/channelsDeeplink/sermons/7?x=1`, '1001')
  AnalyticsManager.logUrlView(`${church}/tab-bar-overflow`, '1001')
  AnalyticsManager.logUrlView('/no-address', '1001')
  AnalyticsManager.logUrlView(`${church}/pages/home`)
  AnalyticsManager.logUrlView(`${church}/groups/join/secret`)
  const pings = () => service.control.requests({ path: '/v1/ingest', method: 'POST' })
  while (pings().length < 3) await new Promise(setImmediate)
  const queries = pings().map(({ url }) => new URL(url).search)
  expect(queries.toSorted()).toEqual([
    '?h=grace.kirkway.test&p=%2Fgroups%2Fjoin%2F%E2%80%A6&s=app',
    '?h=grace.kirkway.test&p=%2Fhome&s=app',
    '?h=grace.kirkway.test&p=%2Fsermons%2F7&s=app&v=veru-1001',
  ])
  await service.close()
})
