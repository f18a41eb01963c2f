import { storage } from '@/platform/storage/storage'
import { drawHook } from '../testing/draw_hook'
import { until } from '../testing/until'
import { removeStoredValues, useAsyncStorage } from './use_async_storage'

const key = '@Test:view'
const drawValue = (waitUntilRead = false) => drawHook(() => useAsyncStorage(key, 'list', waitUntilRead))

test('two screens see each other change a value, which outlives them', async () => {
  await storage.set(key, '"calendar"')
  const [first, second] = [drawValue(), drawValue(true)]
  await until(() => first.value?.[0] === 'calendar' && second.value)
  // Whoever waits never sees the initial value.
  expect(second.values[0]?.[0]).toBe('calendar')

  second.value?.[1]('gallery')
  await until(() => first.value?.[0] === 'gallery')
  expect(await storage.get(key)).toBe('"gallery"')
  first.close()
  second.close()

  const later = drawValue()
  await until(() => later.value?.[0] === 'gallery')
  await removeStoredValues([key])
  await until(() => later.value?.[0] === 'list')
  expect(await storage.get(key)).toBeNull()
  later.close()
})

test('a stored null counts as nothing', async () => {
  await storage.set(key, 'null')
  const screen = drawValue(true)
  await until(() => screen.value)
  expect(screen.value?.[0]).toBe('list')
  screen.close()
})

test('a value set at once is not undone by the one still being read', async () => {
  await storage.set(key, '"calendar"')
  let answer = (_: string) => {}
  jest.spyOn(storage, 'get').mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const screen = drawValue()
  await until(() => screen.value)
  screen.value?.[1]('gallery')
  answer('"calendar"')
  await until(() => screen.value?.[0] === 'gallery')
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect([screen.value?.[0], await storage.set(key, 'x')]).toEqual(['gallery', undefined])
  screen.close()
})
