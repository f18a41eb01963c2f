import { Alert } from '@/platform/windows/alert'
import { drawHook } from '../testing/draw_hook'
import { endTimers } from '../testing/end_timers'
import { until } from '../testing/until'
import { useChoice } from './choices'
import { cache } from './query_client'
import { useReadBehind } from './reads'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
afterAll(endTimers)

test('a choice shows the last press, and then what the service has, also after lost answers', async () => {
  const service = { app: 'Kirkway' as string | null, losesAnswers: false }
  const sent: (string | null)[] = []
  const reading = Promise.withResolvers<void>()
  const screen = drawHook(() => {
    const { data = '' } = useReadBehind({ key: ['app'], function: async () => service.app })
    return useChoice(data, {
      name: 'app',
      async send(app: string | null) {
        sent.push(app)
        // The first answer takes longest.
        await new Promise((resolve) => setTimeout(resolve, 60 / sent.length))
        service.app = app
        if (service.losesAnswers) throw new TypeError('Network request failed')
      },
      failure: 'Not saved',
      thenRead: () => Promise.all([reading.promise, cache.invalidateQueries({ queryKey: ['app'] })]),
    })
  })
  await until(() => screen.value?.value === 'Kirkway')
  const shownBefore = screen.values.length
  screen.value?.choose('Didivizo')
  screen.value?.choose('Kirkway')
  screen.value?.choose(null)
  // None of them waits until the screen has been read again for the one before.
  await until(() => sent.length === 3)
  reading.resolve()
  await until(() => cache.isMutating() === 0)
  const shown = screen.values.slice(shownBefore).map(({ value }) => value)
  expect(new Set(shown)).toEqual(new Set([null]))
  expect(sent).toEqual(['Didivizo', 'Kirkway', null])
  service.losesAnswers = true
  screen.value?.choose('None')
  await until(() => alert.mock.calls.length > 0 && cache.isMutating() === 0)
  await until(() => screen.value?.value === 'None')
})

test('a choice that has failed is gone before its screen has been read again', async () => {
  const [answer, reading] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()]
  const screen = drawHook(() =>
    useChoice('off', {
      name: 'receipts',
      send: (_wanted: string) => answer.promise,
      thenRead: () => reading.promise,
    }),
  )
  await until(() => screen.value)
  screen.value?.choose('on')
  await until(() => screen.value?.value === 'on')
  answer.reject(new Error('refused'))
  await until(() => screen.value?.value === 'off')
  reading.resolve()
  await until(() => cache.isMutating() === 0)
})

test('the last choice reaches the service also if the phone is put away before its turn, and the app ends there', async () => {
  const sent: string[] = []
  const answers: (() => void)[] = []
  const screen = drawHook(() =>
    useChoice('awaiting', {
      name: 'rsvp',
      send(response: string) {
        sent.push(response)
        return new Promise<void>((resolve) => answers.push(resolve))
      },
      thenRead: async () => {},
    }),
  )
  await until(() => screen.value)
  for (const response of ['going', 'maybe', 'not going']) screen.value?.choose(response)
  await until(() => sent.length === 1)
  globalThis.kirkwayTest?.setAppState('background')
  expect(sent).toEqual(['going', 'not going'])
  globalThis.kirkwayTest?.setAppState('active')
  // What was sent last is what was chosen last, whichever of them arrived first.
  await until(() => {
    for (const answer of answers.splice(0)) answer()
    return cache.isMutating() === 0
  })
  expect(sent.at(-1)).toBe('not going')
})
