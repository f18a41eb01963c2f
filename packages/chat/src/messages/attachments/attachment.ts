import type { Optional } from 'brindo/primitives'
import { assertKeysAreNumbers } from '../../text/numbers'
import type { GiphyRendition } from '../attachments_for_create'

export type Sides = Optional<{ width: number; height: number }>

export interface FileAttachment {
  type: 'MessageAttachment'
  id: string
  attributes?: Optional<Record<'filename' | 'contentType' | 'url' | 'urlMedium', string> & { metadata: Sides | null }>
}

export interface GifAttachment extends Optional<{ id: string; title: string; titleLink: string }> {
  type: 'giphy'
  giphy?: { fixedWidth?: GiphyRendition }
}

export interface LinkAttachment {
  type: 'ExpandedLink'
  id?: string
  attributes?: Optional<
    Record<'url' | 'title' | 'description' | 'imageUrl', string> & Record<'imageWidth' | 'imageHeight', number>
  >
}

export type Attachment = FileAttachment | GifAttachment | LinkAttachment

export interface FileCardProps {
  attachment: FileAttachment
  onMessageAttachmentLongPress: (attachment: FileAttachment) => void
}

/** Whose pictures they are, and of when. */
export type MetaProps = { authorName: string | undefined; createdAt: string }

export function kindOf(contentType: string | null | undefined): 'image' | 'video' | 'audio' | 'PDF' | 'file' {
  const media = (['image', 'video', 'audio'] as const).find((kind) => contentType?.startsWith(`${kind}/`))
  return media ?? (contentType === 'application/pdf' ? 'PDF' : 'file')
}

export const getAttachmentLabelName = kindOf

const icons = { image: 'Image', video: 'Video', audio: 'Music', PDF: 'Pdf', file: 'Generic' }

export const getAttachmentIconName = (contentType?: string) => `general.outlined${icons[kindOf(contentType)]}File`

export const isPicture = (attachment: Attachment): attachment is FileAttachment =>
  attachment.type === 'MessageAttachment' && kindOf(attachment.attributes?.contentType) === 'image'

export const pictureAddressOf = ({ attributes }: FileAttachment) => attributes?.urlMedium || attributes?.url

/** Square where the size is of no use. */
export function aspectRatioOf(sides: { width?: unknown; height?: unknown } | null | undefined): number {
  const { width, height } = assertKeysAreNumbers({ width: sides?.width, height: sides?.height })
  return width > 0 && height > 0 ? width / height : 1
}
