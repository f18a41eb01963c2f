// Under jest: runs the app as a phone, goes to an address, and hands over what it draws until that is at rest.
import { setTimeout as wait } from 'node:timers/promises'
import { render, screen } from '@testing-library/react-native/pure'
import { createElement } from 'react'
import { Dimensions, Linking, StyleSheet, useColorScheme } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'
import { connectPhoneToService, traffic } from '@/core-services/testing/phone_network'
import type { Phone, Places, View } from './phone'

// The preset's own lack the styles that React Native gives them.
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () =>
  jest.requireActual('react-native/Libraries/Components/ScrollView/ScrollView'),
)
jest.mock('react-native/Libraries/Components/RefreshControl/RefreshControl', () =>
  jest.requireActual('react-native/Libraries/Components/RefreshControl/RefreshControl'),
)
// It places its rows by heights that only a phone measures.
jest.mock('@shopify/flash-list', () => ({ FlashList: jest.requireActual('react-native').FlatList }))

type Host = typeof screen.container

/** Others hold what can't be handed over. */
const neededObjects = ['colors', 'edges', 'fill', 'matrix', 'source', 'stroke']

function describeView(view: Host, hosts: Host[]): View {
  const { style, ...props } = view.props
  const isNeeded = ([name, value]: [string, unknown]) => typeof value !== 'object' || neededObjects.includes(name)
  return {
    id: hosts.push(view) - 1,
    type: view.type,
    props: Object.fromEntries(Object.entries(props).filter(isNeeded)),
    style: StyleSheet.flatten(style) ?? {},
    children: view.children.map((child) => (typeof child === 'string' ? child : describeView(child, hosts))),
  }
}

const told = new WeakMap<Host, string>()

function tellPlace(view: Host, { left: x, top: y, width, height }: Places[number]) {
  const place = JSON.stringify([x, y, width, height])
  if (told.get(view) === place) return
  if (!told.has(view)) view.props['onLoad']?.({ nativeEvent: { source: { width: 1600, height: 900 } } })
  told.set(view, place)
  view.props['onLayout']?.({ nativeEvent: { layout: { x, y, width, height } }, persist() {} })
}

test('draws a screen', async () => {
  const { PHONE = '', ADDRESS, SCENARIO = '', LAYOUT_SERVER = '' } = process.env
  const { width, height, fontScale, isDark, insets }: Phone = JSON.parse(PHONE)
  const size = { width, height, fontScale, scale: 2 }
  Dimensions.set({ window: size, screen: size })
  Object.assign(initialWindowMetrics ?? {}, { insets, frame: { x: 0, y: 0, width, height } })
  jest.mocked(useColorScheme).mockReturnValue(isDark ? 'dark' : 'light')

  const service = await connectPhoneToService(SCENARIO)
  require('@/root/start_up')
  process.env.EXPO_PUBLIC_KIRKWAY_TEST = '1'
  await render(createElement(require('@/root/app').App))
  while (!globalThis.kirkwayTest) await wait(50)
  await globalThis.kirkwayTest.signIn()
  for (const [, handler] of jest.mocked(Linking.addEventListener).mock.calls) handler({ url: `kirkway:/${ADDRESS}` })

  let before = ''
  // Some screens move for ever, such as a player.
  for (let turn = 0, lastChange = 0; turn < 600 && turn - lastChange < 10; turn++) {
    await wait(50)
    const hosts: Host[] = []
    const drawn = JSON.stringify(describeView(screen.container, hosts))
    if (drawn !== before || traffic.running > 0) lastChange = turn
    if (drawn === before) continue
    before = drawn
    const places: Places = await (await fetch(LAYOUT_SERVER, { method: 'POST', body: drawn })).json()
    for (const [id, host] of hosts.entries()) if (places[id]) tellPlace(host, places[id])
  }
  service.close()
  // The first run compiles the whole app.
}, 900_000)
