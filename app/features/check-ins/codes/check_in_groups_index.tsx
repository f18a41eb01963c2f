import { FlashList } from '@shopify/flash-list'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { DateTimeManager } from '@/date-formatting/date_time_manager'
import { useLatestCheckInGroups } from '../data/check_in_groups_api'
import { useHousehold } from '../data/households_api'
import { useOrgFormattedTime } from '../data/org_time'
import type { CheckInGroup } from '../data/records'
import { ActionRow } from '../parts/action_row'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { ListHeader } from '../parts/list_header'
import { NavigationRow } from '../parts/navigation_row'

/** What a household has checked in to an event already. */
export function CheckInGroupsIndex({ route }: ScreenProps<'CheckInGroupsIndex'>) {
  useTitle(route.params.eventName || undefined)
  return (
    <CheckInsScreenSetup>
      <CheckInGroups {...route.params} />
    </CheckInsScreenSetup>
  )
}

function CheckInGroups({ checkInGroups, ...household }: AppRoutes['CheckInGroupsIndex']) {
  const navigation = useNavigation()
  const { eventId, householdSource, possibleHouseholdId: householdId } = household
  const { latest } = useLatestCheckInGroups({ eventId, householdSource, householdId })
  const { household_name: householdName = '' } = useHousehold(householdSource, householdId)
  const open = (checkInGroup: CheckInGroup) =>
    navigation.navigate('CheckInGroupDetail', {
      eventId,
      householdSource,
      householdId,
      householdName,
      checkInGroup,
    })
  const startNew = () => navigation.navigate('CheckInsHouseholdsList', { ...household, startNew: true })
  return (
    <FlashList<CheckInGroup>
      data={latest ?? checkInGroups}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={<ListHeader heading={`We found existing check-ins for ${householdName}!`} />}
      renderItem={({ item }) => <CheckInGroupRow group={item} onPress={() => open(item)} />}
      ListFooterComponent={<ActionRow text="Start new check-in" onPress={startNew} />}
    />
  )
}

function CheckInGroupRow({ group, onPress }: { group: CheckInGroup; onPress: () => void }) {
  const createdAt = useOrgFormattedTime(group.attributes.created_at, `${DateTimeManager.dateMMDD()}/YYYY @ h:mm a`)
  const firstNames = (group.person ?? []).flatMap(({ attributes }) => attributes.first_name || [])
  return <NavigationRow title={createdAt} description={firstNames.sort().join(', ') || undefined} onPress={onPress} />
}
