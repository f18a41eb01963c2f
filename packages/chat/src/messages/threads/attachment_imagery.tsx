import { StyleSheet } from 'react-native'
import { Icon } from '../../display/icon'
import { Image } from '../../display/image'
import { MAX_FONT_SIZE_MULTIPLIER as maxFontSizeMultiplier } from '../../theme/constants'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import {
  type Attachment,
  aspectRatioOf,
  getAttachmentIconName,
  kindOf,
  pictureAddressOf,
} from '../attachments/attachment'

/** An attachment as a thumbnail or an icon. */
export function MessageAttachmentImagery({ attachment }: { attachment: Attachment | undefined }) {
  const color = useChatTheme().colors.iconColorDefaultDim
  if (attachment?.type === 'giphy') {
    const rendition = attachment.giphy?.fixedWidth
    return <Thumbnail uri={rendition?.url} alt={attachment.title} aspectRatio={aspectRatioOf(rendition)} />
  }
  if (attachment?.type === 'ExpandedLink') {
    const { imageUrl, title, imageWidth: width, imageHeight: height } = attachment.attributes ?? {}
    return <Thumbnail uri={imageUrl} alt={title} aspectRatio={aspectRatioOf({ width, height })} />
  }
  if (attachment?.type !== 'MessageAttachment' || !attachment.attributes) return null
  const { contentType, filename, metadata } = attachment.attributes
  const kind = kindOf(contentType)
  if (kind === 'image')
    return <Thumbnail uri={pictureAddressOf(attachment)} alt={filename} aspectRatio={aspectRatioOf(metadata)} />
  const name = getAttachmentIconName(kind === 'PDF' ? undefined : contentType)
  return <Icon name={name} style={{ color, fontSize: 16 }} maxFontSizeMultiplier={maxFontSizeMultiplier} />
}

function Thumbnail({
  uri,
  alt = '',
  aspectRatio,
}: {
  uri: string | undefined
  alt: string | undefined
  aspectRatio: number
}) {
  const width = 32 * useFontScale({ maxFontSizeMultiplier })
  if (!uri) return null
  return (
    <Image
      source={{ uri }}
      alt={alt}
      loaderSize={16}
      wrapperStyle={{ width, aspectRatio, opacity: 0.5 }}
      style={styles.picture}
    />
  )
}

const styles = StyleSheet.create({ picture: { borderRadius: 4 } })
