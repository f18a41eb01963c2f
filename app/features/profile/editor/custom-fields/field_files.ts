import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { uploadFile } from '@/core-services/signed-requests/upload_file'
import { deleteFile } from '@/platform/files/cache_folder'
import { pickDocument as openDocumentPicker } from '@/platform/pickers/document_picker'
import { Alert } from '@/platform/windows/alert'
import { formatBytes, getExtension } from '@/ui-foundation/files/file_facts'
import { ImageManager } from '@/ui-foundation/files/image_manager'

const MAX_SIZE = 10 * 1024 * 1024

export const maxSizeText = formatBytes(MAX_SIZE)

export interface PickedFile {
  uri: string
  name: string
  size?: number | undefined
}

const photoFile = (uri: string | undefined) => (uri ? { uri, name: `camera_${Date.now()}.jpg` } : undefined)

// The image manager tells of its own failures.
export const captureImage = () => ImageManager.openCamera({ checkSize: true }).then(photoFile, () => undefined)

export const pickImage = () =>
  ImageManager.openPicker({ checkSize: true }).then(
    ([uri]) => photoFile(uri),
    () => undefined,
  )

export async function pickDocument(): Promise<PickedFile | undefined> {
  const result = await openDocumentPicker().catch(() => undefined)
  const document = result?.assets[0]
  if (!document && !result?.canceled) Alert.alert('Error', 'Failed to select document')
  return document
}

const complaints = new Map([
  ['File too large', `File size cannot exceed ${maxSizeText}`],
  ['Extension missing', 'Uploaded files must have an extension'],
])

/** Resolves to the upload's id. Without one the person has been told why. */
export async function handleFile({ uri, name, size = 0 }: PickedFile): Promise<string | undefined> {
  try {
    if (!getExtension(name)) throw new Error('Extension missing')
    if (size > MAX_SIZE) throw new Error('File too large')
    const id = (await uploadFile({ uri, name })).data?.[0]?.id
    if (!id) throw new Error('Upload failed')
    return id
  } catch (error) {
    const message = complaints.get((error as Error)?.message) ?? 'Something went wrong. Please try again.'
    alertOops(message, error)
    // The picker has made a copy, however large the file is.
    deleteFile(uri)
    return undefined
  }
}

const imageExtensions = ['jpg', 'jpeg', 'png', 'gif', 'bmp', 'webp']

export function getFileInfo(name: string) {
  const extension = getExtension(name)?.toLowerCase() ?? ''
  if (imageExtensions.includes(extension)) return { isImage: true, icon: 'general#outlined-image-file' }
  return { isImage: false, icon: extension === 'pdf' ? 'general#outlined-pdf-file' : 'general#outlined-generic-file' }
}
