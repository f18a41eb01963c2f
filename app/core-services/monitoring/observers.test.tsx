import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { NavObserverProvider } from '@/root/navigators/nav_observer_provider'
import { navigationRef, useNavigationState } from '../app-state/visit_port'
import { SessionContext } from '../session/session_context'
import { AppObserverProvider } from './app_observer_provider'
import { Configs } from './config_manager'
import { LogManager } from './log_manager'
import { useViewTracking } from './use_view_tracking'

const told = (operation: string) =>
  (globalThis.kirkwayTest?.serviceCalls ?? [])
    .filter((call) => call.operation === operation)
    .map(({ details }) => details)
const screenViews = () => told('logEvent').flatMap(([name, details]) => (name === 'screen_view' ? [details] : []))

beforeEach(() => {
  Configs.is_datadog_enabled = true
  globalThis.kirkwayTest?.serviceCalls.splice(0)
})

const record = (type: string, id: string) => ({ type, id, attributes: {} })
const session = {
  currentPerson: record('Person', '1'),
  currentOrganization: record('Organization', '42'),
  currentCampus: record('Campus', '421'),
  lastCampus: null,
  lastOrganization: null,
  switchingSession: false,
}

const Outer = createNativeStackNavigator<{ Groups: undefined; Giving: undefined }>()
const Inner = createNativeStackNavigator<{ List: undefined; Detail: { id: string } }>()

const Groups = () => (
  <Inner.Navigator>
    <Inner.Screen name="List" component={Where} />
    <Inner.Screen name="Detail" component={Where} options={{ title: 'One group' }} />
  </Inner.Navigator>
)

function Where() {
  const { currentRoute, currentOptions, canGoBack } = useNavigationState()
  return <Text>{`${currentRoute?.name} ${currentOptions?.['title']} ${canGoBack}`}</Text>
}

test('the screen in front is known, and those of the top level are counted', async () => {
  await render(
    <SessionContext value={session}>
      <NavObserverProvider>
        <Outer.Navigator>
          <Outer.Screen name="Groups" component={Groups} />
          <Outer.Screen name="Giving" component={Where} />
        </Outer.Navigator>
      </NavObserverProvider>
    </SessionContext>,
  )
  expect(screen.getByText('List undefined false')).toBeOnTheScreen()
  await act(async () => navigationRef.current?.navigate('Detail', { id: '7' }))
  expect(screen.getByText('Detail One group true')).toBeOnTheScreen()
  await act(async () => navigationRef.current?.navigate('Giving'))
  expect(screenViews()).toEqual([{ screen_name: 'Groups' }, { screen_name: 'Giving' }])
  expect(told('setUserProperties')).toEqual([[{ personId: '1', orgId: '42', campusId: '421' }]])
  expect(told('startTrackingNavigation')).toHaveLength(1)

  await screen.unmount()
  expect(navigationRef.current).toBeNull()
})

function Notice({ isVisible, text }: { isVisible: boolean; text: string }) {
  useViewTracking('Notice', isVisible, undefined, { text })
  return null
}

test('a notice counts once for each time that it is seen, while monitoring is on', async () => {
  const { rerender, unmount } = await render(<Notice isVisible text="one" />)
  await rerender(<Notice isVisible text="two" />)
  await rerender(<Notice isVisible={false} text="two" />)
  await rerender(<Notice isVisible text="three" />)
  await unmount()
  expect(screenViews().map((details) => (details as { text: string }).text)).toEqual(['one', 'three'])
  expect(told('stopView').map(([key, details]) => [key, details])).toEqual([
    ['Notice', { text: 'two' }],
    ['Notice', { text: 'three' }],
  ])

  Configs.is_datadog_enabled = false
  await render(<Notice isVisible text="four" />)
  expect(screenViews()).toHaveLength(2)
})

test('monitoring begins with the tree, as the remote configuration wants it', async () => {
  Object.assign(Configs, { is_datadog_enabled: false, datadog_session_sampling_rate: 7 })
  const { unmount } = await render(<AppObserverProvider>{null}</AppObserverProvider>)
  expect([told('configure'), LogManager.isDdInitialized]).toEqual([[], false])
  await unmount()
  Configs.is_datadog_enabled = true
  await render(<AppObserverProvider>{null}</AppObserverProvider>)
  expect(told('configure')).toMatchObject([[{ sessionSamplingRate: 7, resourceTracingSamplingRate: 20, site: 'US1' }]])
  expect(LogManager.isDdInitialized).toBe(true)
})
