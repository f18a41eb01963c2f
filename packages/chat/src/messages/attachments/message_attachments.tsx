import { StyleSheet, View } from 'react-native'
import { type Attachment, type FileCardProps, isPicture, kindOf, type MetaProps } from './attachment'
import { AudioAttachment } from './cards/audio_attachment'
import { GenericFileAttachment } from './cards/generic_file_attachment'
import { ImageAttachment } from './cards/image_attachment'
import { ExpandedLink, GiphyAttachment } from './cards/link_cards'
import { VideoAttachment } from './cards/video_attachment'

interface MessageAttachmentsProps extends Pick<FileCardProps, 'onMessageAttachmentLongPress'> {
  attachments: Attachment[] | null | undefined
  metaProps: MetaProps
  onMessageLongPress: () => void
}

const fileCards = {
  video: VideoAttachment,
  audio: AudioAttachment,
  PDF: GenericFileAttachment,
  file: GenericFileAttachment,
}

/** Pictures first, then the others as they are stored. */
export function MessageAttachments({ attachments, metaProps, onMessageLongPress, ...onFile }: MessageAttachmentsProps) {
  if (!attachments?.length) return null
  const pictures = attachments.filter(isPicture)

  const pictureCards = pictures.map((attachment, index) => {
    const key = `${attachment.id}-${index}`
    const gallery = { imageAttachments: pictures, currentImageIndex: index, metaProps }
    return <ImageAttachment key={key} attachment={attachment} {...gallery} {...onFile} />
  })
  const otherCards = attachments.map((attachment, index) => {
    const key = `${attachment.id}-${index}`
    if (attachment.type === 'giphy') return <GiphyAttachment key={key} {...{ attachment, onMessageLongPress }} />
    if (attachment.type === 'ExpandedLink') return <ExpandedLink key={key} {...{ attachment, onMessageLongPress }} />
    if (attachment.type !== 'MessageAttachment' || !attachment.attributes) return null
    const kind = kindOf(attachment.attributes.contentType)
    const Card = kind !== 'image' && fileCards[kind]
    return Card && <Card key={key} attachment={attachment} {...onFile} />
  })
  return (
    <View style={styles.stack}>
      {pictureCards}
      {otherCards}
    </View>
  )
}

// As wide as the bubble may become: pictures have no width of their own.
const styles = StyleSheet.create({ stack: { gap: 2, padding: 2, width: 360, maxWidth: '100%' } })
