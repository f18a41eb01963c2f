import { focusManager } from '@tanstack/react-query'
import { render } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { CacheProvider } from './cache_provider'

test('an app that has lost its screens behind, and gets new ones, repeats failed reads again', async () => {
  const setState = (app_state: string) => DeviceEventEmitter.emit('appStateDidChange', { app_state })
  const former = await render(<CacheProvider>{null}</CacheProvider>)
  setState('background')
  await former.unmount()
  setState('active')
  await render(<CacheProvider>{null}</CacheProvider>)
  expect(focusManager.isFocused()).toBe(true)
})
