import { useRef, useState } from 'react'
import { useIsShown } from '@/app-shell/hooks/use_waiting'
import { uploadFile } from '@/core-services/signed-requests/upload_file'
import { deleteFile } from '@/platform/files/cache_folder'
import { pickDocument } from '@/platform/pickers/document_picker'
import type { PickedDocument } from '@/platform/pickers/picked_files'
import { Alert } from '@/platform/windows/alert'
import { formatBytes, getExtension } from '@/ui-foundation/files/file_facts'
import type { ResourceAttributes } from '../resource_api'

/** One that the resource has already knows only its name and size. */
export interface ChosenFile {
  name: string
  size: number
  extension?: string
  uri?: string
  uploadId?: string
}

export const fileOf = ({ file_download_url, file_attributes }: ResourceAttributes): ChosenFile | undefined =>
  file_download_url ? { name: file_attributes?.filename ?? '', size: Number(file_attributes?.size) } : undefined

type Outcome = ChosenFile | undefined | 'failed'

type Refuse = (reason?: string) => 'failed'

async function pickAndUpload(maxSize: number, refuse: Refuse): Promise<Outcome> {
  const { canceled, assets } = await pickDocument()
  if (canceled) return undefined
  const [picked] = assets
  if (!picked) return refuse()
  const outcome = await upload(picked, maxSize, refuse).catch(() => refuse())
  // The picker has made a copy, however large the file is.
  if (outcome === 'failed') deleteFile(picked.uri)
  return outcome
}

async function upload({ name, uri, size = 0 }: PickedDocument, maxSize: number, refuse: Refuse): Promise<Outcome> {
  const extension = getExtension(name)
  if (!extension) return refuse('Uploaded files must have an extension')
  if (size > maxSize) return refuse(`File size cannot exceed ${formatBytes(maxSize)}`)
  const uploadId = (await uploadFile({ uri, name })).data?.[0]?.id
  return uploadId ? { name, size, extension, uri, uploadId } : refuse()
}

export function useFileChoice(initial: ChosenFile | undefined, maxSize: number) {
  const [file, setFile] = useState(initial)
  const [isBusy, setIsBusy] = useState(false)
  const running = useRef<Promise<Outcome>>(undefined)
  const isShown = useIsShown()

  function refuse(reason = 'Something went wrong. Please try again.'): 'failed' {
    // Whoever has closed the form meanwhile misses no file.
    if (isShown.current) Alert.alert('Upload failed', reason)
    return 'failed'
  }
  async function choose() {
    if (running.current) return
    setIsBusy(true)
    running.current = pickAndUpload(maxSize, refuse).catch(() => refuse())
    const outcome = await running.current
    running.current = undefined
    if (outcome && outcome !== 'failed') setFile(outcome)
    setIsBusy(false)
  }
  /** The file, if there is one, once a running upload is over; nothing if that fails. */
  async function settled(): Promise<{ chosen: ChosenFile | undefined } | undefined> {
    const chosen = await (running.current ?? file)
    return chosen === 'failed' ? undefined : { chosen }
  }
  return { file, isBusy, choose, settled, clear: () => setFile(undefined) }
}
