import { useRef, useState } from 'react'
import { newestApiClient } from '../../../service/cache/published_client'
import { conversationPath } from '../../../service/conversations/conversation_requests'
import { type AttachmentUpload, type PickedFile, refusalOf } from './picked_files'
import { useUploadClient } from './upload_client'

type Outcome = Pick<AttachmentUpload, 'status' | 'id'>

/** The files of a message that is being written. Each is uploaded as soon as it is picked. */
export function useAttachmentUploader({
  conversationId,
  draftAttachments = [],
}: {
  conversationId: string
  draftAttachments?: AttachmentUpload[] | undefined
}) {
  const uploadClient = useUploadClient()
  const [attachments, setAttachments] = useState(draftAttachments)
  const [errorMessage, setErrorMessage] = useState<string | null>(null)
  const running = useRef(new Map<PickedFile, AbortController>())

  async function upload(file: PickedFile): Promise<Outcome> {
    const controller = new AbortController()
    running.current.set(file, controller)
    try {
      const { id: uploaded_file_id } = await uploadClient.uploadFile(file, controller.signal)
      // A long upload may have outlived the token.
      const { data } = await newestApiClient().chat.post<{ id: string }>({
        url: `${conversationPath(conversationId)}/message_attachments`,
        data: { data: { type: 'MessageAttachment', attributes: { uploaded_file_id } } },
      })
      return { status: 'success', id: data.id }
    } catch {
      return { status: 'error' }
    } finally {
      running.current.delete(file)
    }
  }

  function handleFilesAttached(files: PickedFile[]): void {
    const refusal = refusalOf(files, attachments.length)
    if (refusal) {
      setErrorMessage(refusal)
      return
    }
    const entries = files.map((file): AttachmentUpload => ({ file, status: 'uploading', uploadedAt: Date.now() }))
    setAttachments((all) => [...all, ...entries])
    for (const entry of entries) {
      upload(entry.file).then((outcome) =>
        setAttachments((all) => all.map((one) => (one === entry ? { ...one, ...outcome } : one))),
      )
    }
  }

  return {
    attachments,
    errorMessage,
    pendingUploads: attachments.some(({ status }) => status === 'uploading'),
    handleFilesAttached,
    removeAttachment({ file }: AttachmentUpload): void {
      running.current.get(file)?.abort()
      setAttachments((all) => all.filter((one) => one.file.uri !== file.uri))
    },
    reset(): void {
      setAttachments([])
      setErrorMessage(null)
    },
  }
}
