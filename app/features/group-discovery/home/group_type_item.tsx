import { Heading, platformMargin, space, Text } from 'brindo'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { ListItem } from '@/ui-foundation/lists/list_item'
import type { GroupType } from '../data/records'
import { extractSlugFromGroupType } from '../data/slugs'
import { sanitizeGroupTypeDescription } from './group_types'

export function GroupTypeItem({ groupType }: { groupType: GroupType }) {
  const navigation = useNavigation()
  const { groupTypeSlug = groupType.id } = extractSlugFromGroupType(groupType)
  const description = sanitizeGroupTypeDescription(groupType.attributes.description_as_plain_text)
  return (
    <>
      <TouchableOpacity
        accessibilityRole="link"
        style={styles.row}
        onPress={() => navigation.navigate('GroupTypeDetail', { group_type_slug: groupTypeSlug })}
      >
        <View style={styles.texts}>
          <Heading level={3} style={{ fontWeight: '500' }}>
            {groupType.attributes.name}
          </Heading>
          {description !== '' && (
            <Text footnote numberOfLines={3}>
              {description}
            </Text>
          )}
        </View>
        <ListItem.PlatformDisclosure />
      </TouchableOpacity>
      <ItemSeparator />
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(2),
    paddingVertical: space(2),
    paddingHorizontal: platformMargin,
  },
  texts: { flex: 1, gap: space(0.5) },
})
