import { Linking, Platform } from 'react-native'
import { restartApp } from '../device/restart'

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: async () => {} }))

/** As the app finds it when it begins, each time with the same link in the system's memory. */
function begin(): typeof import('./links') {
  let links: typeof import('./links') | undefined
  jest.isolateModules(() => {
    links = require('./links')
  })
  return links as typeof import('./links')
}

test('the link that started the app is told until another one comes, and not again after a restart', async () => {
  jest.mocked(Linking.getInitialURL).mockResolvedValue('kirkway://groups')
  const first = begin()
  expect(await first.getInitialURL()).toBe('kirkway://groups')
  await restartApp()
  expect(await begin().getInitialURL()).toBeNull()

  const later = begin()
  expect(await later.getInitialURL()).toBe('kirkway://groups')
  later.onURL(() => {})
  jest.mocked(Linking.addEventListener).mock.lastCall?.[1]({ url: 'kirkway://groups' })
  expect(await later.getInitialURL()).toBeNull()
})

test('the link by which Android opens the screens of a running app anew is told, too', async () => {
  const { onURL } = begin()
  jest.mocked(Linking.getInitialURL).mockResolvedValue('kirkway://groups')
  const heard: string[] = []
  const listen = () => onURL((url) => heard.push(url))
  const endScreens = listen()
  jest.mocked(Linking.addEventListener).mock.lastCall?.[1]({ url: 'app.kirkway://giving' })
  endScreens()
  listen()
  await new Promise((resolve) => setTimeout(resolve, 20))
  // An iPhone goes on to name the link that once started the app.
  expect(heard).toEqual(['kirkway://giving', ...(Platform.OS === 'android' ? ['kirkway://groups'] : [])])
})
