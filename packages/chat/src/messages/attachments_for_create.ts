// What the composer holds, in the shape of stored attachments: a message on its way draws like any other.

export interface FileAttachmentInput {
  type: 'MessageAttachment'
  id: string
  file: {
    name: string
    type: string
    size: number
    uri: string
    width?: number | undefined
    height?: number | undefined
  }
}

export interface GiphyRendition {
  url: string
  width: string | number
  height: string | number
}

type RenditionName = 'original' | `fixed_${'height' | 'width'}${'' | '_still' | '_downsampled'}`

export interface GiphyAttachmentInput {
  type: 'giphy'
  id: string
  title: string
  original_giphy_title: string
  title_link: string
  thumb_url: string
  giphy: Record<RenditionName, GiphyRendition>
}

interface ExpandedLinkInput {
  type: 'ExpandedLink'
  [member: string]: unknown
}

export type AttachmentInput = FileAttachmentInput | GiphyAttachmentInput | ExpandedLinkInput

const fileForCreate = ({ type, id, file }: FileAttachmentInput) => ({
  type,
  id,
  attributes: {
    filename: file.name,
    key: '',
    contentType: file.type,
    byteSize: file.size,
    checksum: '',
    url: file.uri,
    metadata: { width: file.width, height: file.height, analyzed: false, identified: false },
  },
})

const giphyForCreate = ({ type, id, title, giphy, ...gif }: GiphyAttachmentInput) => ({
  type,
  id,
  title,
  originalGiphyTitle: gif.original_giphy_title,
  titleLink: gif.title_link,
  thumbUrl: gif.thumb_url,
  giphy: {
    original: giphy.original,
    fixedHeight: giphy.fixed_height,
    fixedHeightStill: giphy.fixed_height_still,
    fixedHeightDownsampled: giphy.fixed_height_downsampled,
    fixedWidth: giphy.fixed_width,
    fixedWidthStill: giphy.fixed_width_still,
    fixedWidthDownsampled: giphy.fixed_width_downsampled,
  },
})

export function convertAttachmentForCreate(attachment: AttachmentInput) {
  const { type } = attachment
  if (type === 'MessageAttachment') return fileForCreate(attachment)
  if (type === 'giphy') return giphyForCreate(attachment)
  if (type === 'ExpandedLink') return attachment
  throw new Error(`Unknown attachment type: ${type}`)
}

export const convertAttachmentsForCreate = (attachments: AttachmentInput[]) =>
  attachments.map(convertAttachmentForCreate)
