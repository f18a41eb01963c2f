import type { StandIn } from 'stand-in/src/stand_in.ts'
import { mountTokens, signInForTests, startServiceForTests } from '../testing/service_for_tests'
import { extensionOf, uploadFile } from './upload_file'

// Node has no XMLHttpRequest; the journeys use the real one.
jest.mock('@/platform/network/upload', () => ({
  upload: (address: string, options: RequestInit) => fetch(address, { method: 'POST', ...options }),
}))

test.each([
  [{ uri: 'file:///cache/IMG%201.jpeg', name: 'camera_1.jpg' }, 'jpeg'],
  [{ uri: 'blob:http://kirkway.localhost:4100/3f2a', name: 'notes.v2.pdf' }, 'pdf'],
  [{ uri: 'https://example.org/a/photo.png?g=1.5' }, 'png'],
  [{ uri: 'data:image/png;base64,AA/.' }, 'png'],
  [{ uri: 'file:///com.kirkway/notes' }, ''],
])('%j is sent with the extension %j', (source, extension) => expect(extensionOf(source)).toBe(extension))

describe('with the service', () => {
  let service: StandIn
  beforeAll(async () => {
    service = await startServiceForTests()
    await signInForTests(service, '1001')
    await mountTokens()
  })
  afterAll(() => service.close())

  const stored = async (uri: string) => {
    const { data } = await uploadFile({ uri })
    const response = await fetch(`${service.url}/uploads/files/${data?.[0]?.id}`)
    return [response.headers.get('content-type'), (await response.text()).slice(0, 5)]
  }

  test('a data URL is sent decoded, a file of the web from its copy', async () => {
    expect(await stored(`data:image/png;base64,${btoa('Hello')}`)).toEqual(['application/png', 'Hello'])
    expect(await stored(`${service.url}/uploads/documents/Notes.pdf`)).toEqual(['application/pdf', '%PDF-'])
  })

  test('a failed download is not uploaded', () =>
    expect(uploadFile({ uri: `${service.url}/uploads/files/none` })).rejects.toThrow('Download failed with status 404'))
})
