import { Card, getColumnWidth, space, useIsCramped } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWindowDimensions } from '@/platform/device/display'
import { getChatGroupGraphId } from '../data/chat_group_graph_id'
import type { Group } from '../data/records'

export const CARD_GAP = space(1.5)

/** Two stand side by side, without a `width`, if there is room. Whoever lays them out keeps them apart. */
export function MyGroupsListItem({ group, width }: { group: Group; width?: number | undefined }) {
  const navigation = useNavigation()
  const window = useWindowDimensions()
  const columns = useIsCramped() ? 1 : 2
  const { name, header_image, abilities } = group.attributes
  const graphId = getChatGroupGraphId({ sourceAppName: 'Groups', sourceType: 'Group', sourceId: group.id })
  const chat = abilities?.conversations?.can_read ? { chat_group_graph_id: graphId } : {}
  return (
    <Card
      testID="Group card"
      width={width ?? getColumnWidth({ columns, gap: CARD_GAP, containerWidth: window.width })}
      image={header_image?.medium ?? undefined}
      heading={name}
      headingLines={1}
      headingStyle={{ fontSize: 14 }}
      onPress={() =>
        navigation.navigate('GroupDetailMemberStack', { group_id: group.id, ...chat, chat_group_name: name })
      }
    />
  )
}
