import { DeviceEventEmitter, NativeModules, Platform } from 'react-native'
import { appendFile, httpFetch } from './http'
import { upload } from './upload'

/** React Native's own, above a system that answers as the tests say. */
globalThis.XMLHttpRequest = jest.requireActual('react-native/Libraries/Network/XMLHttpRequest').default
Object.assign(globalThis, require('whatwg-fetch'))
const SystemForm = jest.requireActual('react-native/Libraries/Network/FormData').default

function end(requestId: unknown, isTimeout: boolean) {
  setTimeout(() => DeviceEventEmitter.emit('didCompleteNetworkResponse', [requestId, 'No answer', isTimeout]))
}

test.each([
  ['a lost connection', false],
  ['a minute of silence', true],
])(
  '%s ends an upload',
  async (_, isTimeout) => {
    NativeModules.Networking.sendRequest =
      Platform.OS === 'ios'
        ? (_request: object, tellId: (id: number) => void) => {
            tellId(7)
            end(7, isTimeout)
          }
        : (_method: string, _address: string, id: number) => end(id, isTimeout)
    const sent = upload('https://kirkway.example/', { body: 'a picture', headers: { 'content-type': 'text/plain' } })
    await expect(sent).rejects.toThrow('Network request failed')
  },
  5000,
)

// An iPhone's app runs on for a while, with all its timers.
const onAndroid = Platform.OS === 'android' ? test : test.skip

onAndroid('an answer reaches an app that is put away, whose timers stand still', async () => {
  const sent = jest.fn()
  NativeModules.Networking.sendRequest = async (...request: unknown[]) => {
    await sent(...request)
    const [, address, id] = request
    const tell = (event: string, ...told: unknown[]) => DeviceEventEmitter.emit(event, [id, ...told])
    tell('didReceiveNetworkResponse', 201, { 'Content-Type': 'application/json', 'odd name': '1' }, address)
    tell('didReceiveNetworkData', '{"data":1}')
    tell('didCompleteNetworkResponse', '', false)
  }
  jest.useFakeTimers()
  const response = await httpFetch('https://kirkway.example/', { method: 'post', body: 'a note' })
  expect([response.status, response.url, await response.json()]).toEqual([201, 'https://kirkway.example/', { data: 1 }])
  const [method, , , headers, body] = sent.mock.lastCall
  // Android sends no text without its type.
  expect([method, headers, body.string]).toEqual(['POST', [['content-type', 'text/plain;charset=UTF-8']], 'a note'])
  jest.useRealTimers()
})

test('a file keeps its name on the way', async () => {
  const form = new SystemForm()
  await appendFile(form, 'file', {
    uri: 'content://1',
    type: 'video/quicktime',
    name: 'Ein "frohes" Lied für alle.mov',
  })
  expect(form.getParts()).toEqual([
    expect.objectContaining({
      uri: 'content://1',
      headers: {
        'content-disposition': 'form-data; name="file"; filename="Ein %22frohes%22 Lied für alle.mov"',
        'content-type': 'video/quicktime',
      },
    }),
  ])
})
