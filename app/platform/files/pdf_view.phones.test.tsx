import { act, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { PdfView } from './pdf_view'

jest.mock('react-native-pdf', () => jest.requireActual('react-native-pdf'))

/** Of the phone's files each has its size. */
const mockFiles = new Map<string, number>()
const mockDownloads: { finish: () => void }[] = []
jest.mock('react-native-blob-util', () => {
  const fs = {
    dirs: { CacheDir: '/cache' },
    unlink: async (path: string) => void mockFiles.delete(path),
    async stat(path: string) {
      if (!mockFiles.has(path)) throw new Error('ENOENT')
      return { size: mockFiles.get(path) }
    },
    cp: async (from: string, to: string) => void mockFiles.set(to, mockFiles.get(from) ?? 0),
  }
  const config = ({ path }: { path: string }) => ({
    fetch() {
      const { promise, resolve, reject } = Promise.withResolvers<object>()
      const download = {
        finish() {
          // What goes on into a deleted file lies nowhere.
          if (mockFiles.has(path) && mockDownloads.at(-1) === download) mockFiles.set(path, 100)
          resolve({ path: () => path, respInfo: { status: 200, headers: { 'Content-Length': 100 } } })
        },
      }
      mockDownloads.push(download)
      mockFiles.set(path, 1)
      const task = Object.assign(promise, { cancel: () => reject(new Error('canceled')), progress: () => task })
      return task
    },
  })
  return { __esModule: true, default: { fs, config } }
})

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)))

test('a document that was closed while it loaded shows when it is opened again', async () => {
  const onError = jest.fn()
  const view = (fail = () => {}) => (
    <PdfView
      address="https://example.org/1"
      fileName="a.pdf"
      renderLoading={() => <View testID="loader" />}
      onError={fail}
      onPressLink={() => {}}
    />
  )
  const first = await render(view())
  await settle()
  await first.unmount()
  await render(view(onError))
  await settle()
  expect(mockDownloads).toHaveLength(2)
  for (const { finish } of mockDownloads) {
    finish()
    await settle()
  }
  expect(onError).not.toHaveBeenCalled()
  expect(screen.queryByTestId('loader')).toBeNull()
  expect(mockFiles.get('/cache/a.pdf')).toBe(100)
})
