import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { platformFontWeightMedium } from '../theme/constants'
import { Avatar } from './avatars/avatar'
import { Badge } from './badge'
import { Text } from './text'

/** One person of a list of recipients or members. */
export interface MemberResource {
  type: 'Member'
  id: number | string
  name: string
  avatar?: string | null | undefined
  badges?: { title: string }[] | null | undefined
  child: boolean
  role?: string | undefined
  source?: unknown[]
}

export function Person({ person, style }: { person: MemberResource; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.row, style]}>
      <Avatar sourceUri={person.avatar} />
      <View style={styles.lines}>
        <Text numberOfLines={2} style={styles.name}>
          {person.name}
        </Text>
        <View style={styles.badges}>
          {person.badges?.map(({ title }) => (
            <Badge key={title} label={title} />
          ))}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  lines: { flexShrink: 1, gap: 2 },
  name: { fontWeight: platformFontWeightMedium },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
})
