import { FlashList } from '@shopify/flash-list'
import { Card, platformMargin, space } from 'brindo'
import { useEffectEvent, useLayoutEffect } from 'react'
import { View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { growing } from '@/ui-foundation/lists/growing'
import type { Group } from '../data/records'
import { publicPageOf } from '../data/slugs'
import { Description } from './description'
import type { Filters } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'
import { useGroups } from './group_type_reads'
import { GroupTypeCardsOnlySkeleton } from './skeletons'

interface GroupListProps {
  slug: string | undefined
  filters: Filters
  /** Told of each list that has come, with the number of all its groups. */
  onFound: (total: number) => void
}

export function GroupList({ slug, filters, onFound }: GroupListProps) {
  const pages = useGroups(slug, filters)
  const groups = pages.records
  const total = Number(pages.meta['total_count'] ?? groups.length)
  const reportFound = useEffectEvent(onFound)
  useLayoutEffect(() => {
    reportFound(total)
  }, [total])
  return (
    <FlashList
      {...growing(pages)}
      data={groups}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <GroupListItem group={item} />}
      ListHeaderComponent={Description}
      ListEmptyComponent={NoGroupsFound}
      keyboardShouldPersistTaps="handled"
    />
  )
}

export const GroupLoadingFallback = () => (
  <>
    <Description />
    <GroupTypeCardsOnlySkeleton />
  </>
)

function GroupListItem({ group }: { group: Group }) {
  const navigation = useNavigation()
  const { name, schedule, header_image, enrollment_open, enrollment_localization, members_are_confidential } =
    group.attributes
  const enrollment = capitalizeFirstLetter(
    enrollment_localization?.[enrollment_open ? 'enrollment_open' : 'enrollment_not_open'] ?? '',
  )
  const confidentiality = members_are_confidential ? 'Members are confidential' : ''
  return (
    <View style={{ paddingHorizontal: platformMargin, paddingBottom: space(2) }}>
      <Card
        image={header_image?.medium ?? undefined}
        placeholder={<View />}
        heading={name}
        description={schedule || undefined}
        badge={[
          enrollment !== '' && { theme: enrollment_open ? 'success' : 'default', label: enrollment },
          confidentiality !== '' && { theme: 'confidential', label: confidentiality },
        ]}
        accessibilityLabel={name}
        accessibilityValue={{ text: [schedule, enrollment, confidentiality].filter(Boolean).join(', ') }}
        onPress={() => navigation.navigate('GroupDetailNonMember', publicPageOf(group))}
      />
    </View>
  )
}

const NoGroupsFound = () => (
  <BlankState iconName="kirkway#groups-o" message="We can’t find any groups to match your criteria.">
    <BlankStateButton text="Clear filters" onPress={useGroupTypeDetail().clearFilters} />
  </BlankState>
)
