import { DeviceEventEmitter, NativeModules, Platform } from 'react-native'
import { appendFile } from './http'
import { upload } from './upload'

/** React Native's own, above a system that gives no answer. */
globalThis.XMLHttpRequest = jest.requireActual('react-native/Libraries/Network/XMLHttpRequest').default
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
