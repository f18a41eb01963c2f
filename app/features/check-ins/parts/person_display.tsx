import { Avatar, platformMargin, space, Text, useFontScale } from 'brindo'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'

const AVATAR_SIZE = 40

export const PersonContainer = ({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <>
    <View style={[styles.row, style]}>{children}</View>
    <ItemSeparator leftPadded={false} />
  </>
)

/** Room for the picture and a word such as "Preschool". With less, what stands beside them goes below. */
export const useLabelWidth = () => AVATAR_SIZE + space(1.5) + 110 * useFontScale()

interface PersonLabelProps {
  name: string | undefined
  avatarUrl?: string | undefined
  initials?: string | undefined
  noAvatar?: boolean | undefined
  style?: StyleProp<ViewStyle>
  /** What stands under the name. */
  children?: ReactNode
}

export const PersonLabel = ({ name, avatarUrl, initials, noAvatar = false, style, children }: PersonLabelProps) => (
  <View style={[styles.label, style]}>
    {!noAvatar && <Avatar image={avatarUrl} text={initials} size={AVATAR_SIZE} />}
    <View style={styles.texts}>
      <Text>{name}</Text>
      {children}
    </View>
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    gap: space(1),
    paddingHorizontal: platformMargin,
    paddingVertical: space(2),
  },
  label: { flex: 1, flexDirection: 'row', gap: space(1.5), minHeight: AVATAR_SIZE },
  // The name stands beside the middle of the picture.
  texts: { flex: 1, gap: space(1), paddingTop: space(1) },
})
