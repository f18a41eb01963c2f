import { act, renderHook } from '@testing-library/react-native'
import { deleteFile } from '@/platform/files/cache_folder'
import { pickDocument } from '@/platform/pickers/document_picker'
import { Alert } from '@/platform/windows/alert'
import { useFileChoice } from './use_file_choice'

jest.mock('@/platform/files/cache_folder', () => ({ deleteFile: jest.fn() }))
jest.mock('@/platform/pickers/document_picker', () => ({ pickDocument: jest.fn() }))
jest.mock('@/core-services/signed-requests/upload_file', () => ({ uploadFile: async () => ({ data: [{ id: '7' }] }) }))

test('the phone keeps a copy of a file that shows in the form, and none of one that is refused', async () => {
  jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  const { result } = await renderHook(() => useFileChoice(undefined, 1000))
  for (const [name, size] of [
    ['poster.png', 5],
    ['film.mp4', 2000],
  ] as const) {
    const picked = { uri: `file:///${name}`, name, mimeType: undefined, size }
    jest.mocked(pickDocument).mockResolvedValue({ canceled: false, assets: [picked] })
    await act(() => result.current.choose())
  }
  expect(result.current.file?.uri).toBe('file:///poster.png')
  expect(jest.mocked(deleteFile).mock.calls).toEqual([['file:///film.mp4']])
})
