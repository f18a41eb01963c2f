import { useState } from 'react'
import { announce, chatHost, showAlert } from '../../../host/host'
import { type AttachmentUpload, type PickedFile, refusalOf } from '../../../messages/attachments/uploads/picked_files'
import { MissingFile, useUploadClient } from '../../../messages/attachments/uploads/upload_client'
import { localList } from '../../../service/cache/local_list'
import { newestApiClient } from '../../../service/cache/published_client'
import { conversationPath } from '../../../service/conversations/conversation_requests'
import { changeDraft } from './message_draft'
import { usePicking } from './picking'

/** None when the phone no longer has the file, as after a logout. */
type Outcome = Pick<AttachmentUpload, 'status' | 'id'> | undefined

/** By the place of their draft. An upload may end when its composer has gone, or when there is another one. */
const uploads = localList<AttachmentUpload>('draftUploads')

const running = new Map<PickedFile, AbortController>()

const begun = (file: PickedFile): AttachmentUpload => ({ file, status: 'uploading', uploadedAt: Date.now() })

function settle(place: string, file: PickedFile, outcome: Outcome): void {
  const settled = uploads.read(place).find((one) => one.file === file)
  if (!settled) return
  const left = outcome ? [{ ...settled, ...outcome }] : []
  uploads.change(place, (all) => all.flatMap((one) => (one === settled ? left : [one])))
  changeDraft(place, ({ text }) => ({ text, attachments: uploads.read(place) }))
  if (!outcome) showAlert('Oops', 'This file is no longer on your phone. Please choose it again.')
  else if (outcome.status === 'error') announce('Failed to upload')
}

interface Uploading {
  conversationId: string
  place: string
  draftAttachments: AttachmentUpload[]
}

/** The files of a message that is being written. Each is uploaded as soon as it is picked. */
export function useAttachmentUploader({ conversationId, place, draftAttachments }: Uploading) {
  const uploadClient = useUploadClient()
  const attachments = uploads.useItems(place, draftAttachments)
  const [errorMessage, setErrorMessage] = useState<string | null>(null)
  const change = (changed: (all: AttachmentUpload[]) => AttachmentUpload[]) =>
    uploads.change(place, changed, draftAttachments)

  const uploadAll = (files: PickedFile[]) => {
    for (const file of files) upload(file).then((outcome) => settle(place, file, outcome))
  }

  async function upload(file: PickedFile): Promise<Outcome> {
    const controller = new AbortController()
    running.set(file, controller)
    try {
      const { id: uploaded_file_id } = await uploadClient.uploadFile(file, controller.signal)
      // After a logout the next person's token would attach it.
      if (!uploads.read(place).some((one) => one.file === file)) return undefined
      // A long upload may have outlived the token.
      const { data } = await newestApiClient().chat.post<{ id: string }>({
        url: `${conversationPath(conversationId)}/message_attachments`,
        data: { data: { type: 'MessageAttachment', attributes: { uploaded_file_id } } },
      })
      return { status: 'success', id: data.id }
    } catch (failure) {
      return failure instanceof MissingFile ? undefined : { status: 'error' }
    } finally {
      running.delete(file)
    }
  }

  function isRefused(files: PickedFile[], attached: number): boolean {
    const refusal = refusalOf(files, attached)
    setErrorMessage(refusal || null)
    if (refusal) announce(refusal)
    return Boolean(refusal)
  }

  function handleFilesAttached(files: PickedFile[]): void {
    if (isRefused(files, attachments.length)) {
      // The picker has made copies, of a film that is too large as well.
      for (const { uri } of files) chatHost().deleteFile(uri)
      return
    }
    change((all) => [...all, ...files.map(begun)])
    uploadAll(files)
  }

  const { pick, isPicking, stopPicking } = usePicking(place, handleFilesAttached)

  return {
    attachments,
    errorMessage,
    isPicking,
    stopPicking,
    pendingUploads: isPicking || attachments.some(({ status }) => status === 'uploading'),
    pick(open: Parameters<typeof pick>[0]): void {
      // A photo that is taken without room for it would be lost.
      if (!isRefused([], attachments.length + 1)) pick(open)
    },
    uploadAgain({ file }: AttachmentUpload): void {
      if (running.has(file)) return
      change((all) => all.map((one) => (one.file === file ? begun(file) : one)))
      uploadAll([file])
    },
    removeAttachment({ file }: AttachmentUpload): void {
      running.get(file)?.abort()
      change((all) => all.filter((one) => one.file.uri !== file.uri))
      chatHost().deleteFile(file.uri)
    },
    /** Leaves those that have failed: the app may hold the only copy. */
    reset(): AttachmentUpload[] {
      change((all) => all.filter(({ status }) => status === 'error'))
      setErrorMessage(null)
      return uploads.read(place)
    },
  }
}
