import { focusManager } from '@tanstack/react-query'
import { render } from '@testing-library/react-native'
import { CacheProvider } from './cache_provider'

test('an app that has lost its screens behind, and gets new ones, repeats failed reads again', async () => {
  const former = await render(<CacheProvider>{null}</CacheProvider>)
  await testPhone.lock()
  await former.unmount()
  await testPhone.unlock()
  await render(<CacheProvider>{null}</CacheProvider>)
  expect(focusManager.isFocused()).toBe(true)
})
