import { QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { ImagePickerResult } from '../../../host/adapter_kinds'
import { type ChatHost, configureChatHost } from '../../../host/host'
import { chatQueryClient } from '../../../service/cache/query_client'
import { useAttachmentUploader } from './draft_uploads'

jest.mock('../../../messages/attachments/uploads/upload_client', () => ({
  useUploadClient: () => ({ uploadFile: () => new Promise(() => {}) }),
}))
const deleteFile = jest.fn()
configureChatHost({ deleteFile, announce() {}, changeStoredValue() {} } as unknown as ChatHost)

const file = (name: string, megabytes: number) => ({
  uri: `file:///${name}`,
  fileName: name,
  mimeType: 'video/mp4',
  fileSize: megabytes * 2 ** 20,
  width: 4,
  height: 3,
})

async function openUploader(place: string) {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={chatQueryClient}>{children}</QueryClientProvider>
  )
  const draft = { conversationId: '12', place, draftAttachments: [] }
  return (await renderHook(() => useAttachmentUploader(draft), { wrapper })).result
}

test('the phone keeps a copy of a film that goes out, and none of those that the chat refuses', async () => {
  const result = await openUploader('ann/12')
  const pick = async (...assets: ReturnType<typeof file>[]) => {
    await act(async () => result.current.pick(async () => ({ canceled: false, assets })))
    return deleteFile.mock.calls.splice(0).flat()
  }
  expect(await pick(file('camp.mp4', 49))).toEqual([])
  expect(await pick(file('play.mp4', 400), file('song.mp4', 5))).toEqual(['file:///play.mp4', 'file:///song.mp4'])
})

test('a message waits for a photo that the phone is still fetching, until that is given up', async () => {
  const result = await openUploader('ann/13')
  const picked = Promise.withResolvers<ImagePickerResult>()
  await act(async () => result.current.pick(() => picked.promise))
  expect(result.current.pendingUploads).toBe(true)
  await act(async () => result.current.stopPicking())
  expect(result.current.pendingUploads).toBe(false)
  await act(async () => picked.resolve({ canceled: false, assets: [file('late.jpg', 1)] }))
  expect(result.current.attachments).toEqual([])
  expect(deleteFile).toHaveBeenLastCalledWith('file:///late.jpg')
})
