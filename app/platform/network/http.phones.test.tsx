import { DeviceEventEmitter, NativeModules, Platform } from 'react-native'
import { httpFetch } from './http'

// React Native's own, above a system that answers by itself.
globalThis.XMLHttpRequest = jest.requireActual('react-native/Libraries/Network/XMLHttpRequest').default
Object.assign(globalThis, require('whatwg-fetch'))

test.each([
  ['an answer', ''],
  ['the end of a connection', 'No answer'],
])(
  '%s reaches an app that is put away, whose timers stand still',
  async (_, failure) => {
    jest.useFakeTimers({ doNotFake: ['queueMicrotask'] })
    const answer = (id: number) => {
      const tell = (event: string, ...told: unknown[]) => DeviceEventEmitter.emit(event, [id, ...told])
      if (!failure) tell('didReceiveNetworkResponse', 201, {}, 'https://kirkway.example/')
      tell('didReceiveNetworkData', Buffer.from('{"data":1}').toString('base64'))
      tell('didCompleteNetworkResponse', failure, false)
    }
    NativeModules.Networking.sendRequest =
      Platform.OS === 'ios'
        ? (_request: object, tellId: (id: number) => void) => {
            tellId(7)
            queueMicrotask(() => answer(7))
          }
        : (_method: string, _address: string, id: number) => queueMicrotask(() => answer(id))
    const outcome = httpFetch('https://kirkway.example/').then(
      async (response) => [response.status, await response.json()],
      (error) => error.message,
    )
    expect(await outcome).toEqual(failure ? 'Network request failed' : [201, { data: 1 }])
    jest.useRealTimers()
  },
  5000,
)
