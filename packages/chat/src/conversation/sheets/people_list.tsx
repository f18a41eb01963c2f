import { phone } from 'brindo/host'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Avatar } from '../../display/avatars/avatar'
import { getFormSheetScreenOptions } from '../../display/form_sheet'
import type { MemberResource } from '../../display/person'
import { Text } from '../../display/text'
import { useChatTheme } from '../../theme/theme_context'

export type ListedPerson = Pick<MemberResource, 'id' | 'name' | 'avatar'>

export const peopleSheetOptions = (headerTitle: string) =>
  getFormSheetScreenOptions({ headerTitle, sheetAllowedDetents: [0.5, phone() === 'android' ? 0.94 : 1] })

export function PeopleList({ people, onEndReached }: { people: ListedPerson[]; onEndReached?: () => void }) {
  // A sheet of iOS reaches below the screen by what stands above the list.
  const paddingBottom = useSafeAreaInsets().bottom + (phone() === 'android' ? 24 : 91)
  return (
    <FlatList
      nestedScrollEnabled
      data={people}
      keyExtractor={({ id }) => String(id)}
      onEndReached={onEndReached}
      onEndReachedThreshold={0.2}
      contentContainerStyle={{ paddingTop: 8, paddingBottom }}
      renderItem={({ item }) => (
        <View role="listitem" style={styles.row}>
          <Avatar size="sm" sourceUri={item.avatar} />
          <Text variant="tertiary" numberOfLines={2} style={styles.name}>
            {item.name}
          </Text>
        </View>
      )}
    />
  )
}

export const Nobody = ({ children }: { children: string }) => (
  <Text style={[styles.nobody, { color: useChatTheme().colors.textColorDefaultSecondary }]}>{children}</Text>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8, paddingHorizontal: 16 },
  name: { flexShrink: 1 },
  nobody: { padding: 32, textAlign: 'center' },
})
