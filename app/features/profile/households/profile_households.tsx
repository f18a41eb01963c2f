import { Avatar, ScrollView, space, Text, useTheme } from 'brindo'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { ListItem, ListSegment } from '@/ui-foundation/lists/list_segment'
import { pluralize } from '@/ui-foundation/pluralize'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useHouseholdData } from './household_api'
import type { Household } from './household_data'

/** For somebody with several households. */
export const ProfileHouseholds = ({ navigation }: ScreenProps<'ProfileHouseholds'>) => (
  <Loaded what="your households" icon="household-o">
    <Households navigation={navigation} />
  </Loaded>
)

function Households({ navigation }: Pick<ScreenProps<'ProfileHouseholds'>, 'navigation'>) {
  const { surface0 } = useTheme()
  const { data, refetch, isRefetching } = useHouseholdData({ refetchOnMount: false })
  const { households, membersByHousehold } = data
  const hasNone = households.length === 0
  useEffect(() => {
    if (hasNone) navigation.replace('HouseholdNotAvailable')
  }, [hasNone, navigation])

  if (hasNone) return null
  return (
    <ScrollView
      style={{ backgroundColor: surface0 }}
      refreshControl={<PullToRefresh refreshing={isRefetching} onRefresh={() => void refetch()} />}
    >
      <SetSystemBarsStyles scenario="light" />
      <ListSegment variant="no-surface" heading="Select a household" headingProps={{ level: 3 }}>
        {households
          .filter(({ id }) => membersByHousehold[id])
          .map((household) => (
            <ProfileHousehold
              key={household.id}
              household={household}
              onPress={() => navigation.navigate('HouseholdDetail', { household_id: household.id })}
            />
          ))}
      </ListSegment>
    </ScrollView>
  )
}

function ProfileHousehold({ household: { attributes, relationships }, onPress }: ProfileHouseholdProps) {
  const count = [relationships?.['people']?.data ?? []].flat().length
  return (
    <ListItem onPress={onPress}>
      <ListItem.Content style={styles.row}>
        <Avatar size={space(6)} image={attributes.avatar_url ?? undefined} />
        <View style={styles.texts}>
          <Text>{attributes.name}</Text>
          <Text footnote>{pluralize(count, 'member')}</Text>
        </View>
        <ListItem.PlatformDisclosure />
      </ListItem.Content>
    </ListItem>
  )
}

interface ProfileHouseholdProps {
  household: Household
  onPress: () => void
}

const styles = StyleSheet.create({
  row: { gap: space(1.5), paddingVertical: space(1.5) },
  texts: { flex: 1 },
})
