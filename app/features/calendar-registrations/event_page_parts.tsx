// What the pages of calendar events and signup events both show.
import { Badge, Image, space } from 'brindo'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import type { Tag } from './records'

export const EventPoster = ({ uri }: { uri: string }) => (
  <Image source={{ uri }} resizeMode="cover" style={StyleSheet.absoluteFill} />
)

export const ShareEvent = ({ name, url }: { name: string; url: string | undefined }) => (
  <ShareButton title={name} subject={name} message="" url={url} />
)

export function TagBadges({ tags, style }: { tags: readonly Tag[]; style?: StyleProp<ViewStyle> }) {
  if (tags.length === 0) return null
  return (
    <View style={[styles.tags, style]}>
      {tags.map(({ type, id, attributes }) => (
        <Badge key={`${type} ${id}`}>{attributes.name}</Badge>
      ))}
    </View>
  )
}

export const roomBelowEvent = { paddingBottom: 50 }

const styles = StyleSheet.create({ tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space(0.5) } })
