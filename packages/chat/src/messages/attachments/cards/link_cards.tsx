import { Image as PlainImage, StyleSheet, View } from 'react-native'
import { PlatformPressable } from '../../../display/buttons/platform_pressable'
import { Image } from '../../../display/image'
import { Text } from '../../../display/text'
import { followLink, openInBrowser } from '../../../host/web_addresses'
import { useChatTheme } from '../../../theme/theme_context'
import { tokens } from '../../../theme/tokens'
import { useInnerAction } from '../../inner_actions'
import { aspectRatioOf, type GifAttachment, type LinkAttachment } from '../attachment'

type CardProps<Kind> = { attachment: Kind; onMessageLongPress: () => void }

export function GiphyAttachment({
  attachment: { title = '', titleLink, giphy },
  onMessageLongPress,
}: CardProps<GifAttachment>) {
  const open = () => openInBrowser(titleLink)
  useInnerAction(`Open ${title}`, open)
  const caption = { color: useChatTheme().colors.interaction, fontSize: tokens.fontSizeSm }
  return (
    <PlatformPressable onPress={open} onLongPress={() => onMessageLongPress()} style={styles.gif}>
      <Image
        source={{ uri: giphy?.fixedWidth?.url }}
        alt={title}
        wrapperStyle={{ aspectRatio: aspectRatioOf(giphy?.fixedWidth) }}
        style={styles.picture}
      />
      <Text style={[caption, styles.caption]}>
        <Text style={[caption, styles.command]}>/giphy</Text> {title}
      </Text>
    </PlatformPressable>
  )
}

export function ExpandedLink({ attachment, onMessageLongPress }: CardProps<LinkAttachment>) {
  const { url, title, description, imageUrl, imageWidth: width, imageHeight: height } = attachment.attributes ?? {}
  const open = () => followLink(url)
  useInnerAction(`Open ${title || url}`, open)
  return (
    <PlatformPressable accessibilityRole="link" onPress={open} onLongPress={() => onMessageLongPress()}>
      {!!imageUrl && (
        <PlainImage
          // Any web site's, of any size.
          resizeMethod="resize"
          source={{ uri: imageUrl }}
          alt={title}
          style={[styles.picture, { aspectRatio: aspectRatioOf({ width, height }) }]}
        />
      )}
      {!!(title || description) && (
        <View style={styles.words}>
          {!!title && <Text style={styles.title}>{title}</Text>}
          {!!description && <Text style={styles.description}>{description}</Text>}
        </View>
      )}
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  gif: { gap: 4 },
  picture: { width: '100%', borderRadius: 8 },
  caption: { paddingHorizontal: 6, paddingBottom: 4 },
  command: { fontWeight: 'bold' },
  words: { gap: 4, padding: 8 },
  title: { fontSize: tokens.fontSizeSm, fontWeight: tokens.fontWeightMedium },
  description: { fontSize: tokens.fontSizeXs },
})
