import { deleteFile } from '@/platform/files/cache_folder'
import { Alert } from '@/platform/windows/alert'
import { handleFile } from './field_files'

jest.mock('@/platform/files/cache_folder', () => ({ deleteFile: jest.fn() }))
jest.mock('@/core-services/signed-requests/upload_file', () => ({ uploadFile: async () => ({ data: [{ id: '7' }] }) }))

test('the phone keeps a copy of a photo that shows in the form, and none of a file that is refused', async () => {
  jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  expect(await handleFile({ uri: 'file:///me.jpg', name: 'me.jpg', size: 5 })).toBe('7')
  expect(await handleFile({ uri: 'file:///film.mp4', name: 'film.mp4', size: 2e9 })).toBeUndefined()
  expect(jest.mocked(deleteFile).mock.calls).toEqual([['file:///film.mp4']])
})
