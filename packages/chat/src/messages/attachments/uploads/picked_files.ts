import type { ImagePickerResult } from '../../../host/adapter_kinds'
import type { FileAttachmentInput } from '../../attachments_for_create'

export type PickedFile = FileAttachmentInput['file']

export interface AttachmentUpload {
  file: PickedFile
  status: 'uploading' | 'success' | 'error'
  /** When the upload began. */
  uploadedAt: number
  /** The registered attachment's. */
  id?: string
}

export const isUploaded = (upload: AttachmentUpload): upload is AttachmentUpload & { id: string } =>
  upload.status === 'success' && Boolean(upload.id)

const MAX_MEGABYTES = 50
const MAX_FILES = 10

export const SUPPORTED_EXTENSIONS = (
  '.3ga .3gp .aac .amr .avi .bmp .doc .docx .gif .h263 .h264 .heic .heif .jpeg .jpg .key .m4a .m4b .m4p .m4r .m4v .mkv ' +
  '.mov .mp3 .mp4 .mp4-latm .mpeg .mpeg4 .mpg .numbers .ogg .pages .pdf .png .ppt .pptx .rtf .txt .vcf .wav .webm .webp ' +
  '.wmv .xls .xlsx'
).split(' ')

const extensionOf = ({ name }: PickedFile) => name.slice(name.lastIndexOf('.') + 1)
const isSupported = (file: PickedFile) => SUPPORTED_EXTENSIONS.includes(`.${extensionOf(file).toLowerCase()}`)
const isSmallEnough = ({ size }: PickedFile) => size <= MAX_MEGABYTES * 2 ** 20

/** Why none of these files may join those that are attached, a reason a line. Empty when they may. */
export function refusalOf(files: PickedFile[], attached: number): string {
  const unsupported = files.filter((file) => !isSupported(file)).map(extensionOf)
  const kept = files.filter(isSupported).filter(isSmallEnough)
  const refused = files.filter((file) => !kept.includes(file)).map(({ name }) => name)
  const reasons = [
    unsupported.length > 0 && `The following file types are not supported: ${unsupported.join(', ')}`,
    !files.every(isSmallEnough) && `File size exceeds ${MAX_MEGABYTES} MB`,
    attached + kept.length > MAX_FILES && `You can't attach more than ${MAX_FILES} files at once.`,
    refused.length > 0 && kept.length > 0 && `Please choose again without ${refused.join(', ')}.`,
  ]
  return reasons.filter(Boolean).join('\n')
}

export const pickedFilesOf = ({ canceled, assets }: ImagePickerResult): PickedFile[] =>
  ((!canceled && assets) || []).flatMap(({ uri, fileName, mimeType: type, fileSize: size, width, height }) =>
    uri && type && size
      ? { uri, name: fileName || uri.split('/').at(-1) || 'attachment', type, size, width, height }
      : [],
  )
