import { StackActions, useIsFocused } from '@react-navigation/native'
import { FlashList } from '@shopify/flash-list'
import { useEffect, useEffectEvent } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import type { Household } from '@/features/profile'
import { useCheckInGroupsForHousehold } from '../data/check_in_groups_api'
import { useEvent } from '../data/events_api'
import { useHousehold, useHouseholds } from '../data/households_api'
import { usePreCheckGroupForEvent } from '../data/pre_check_groups_api'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { GlobalLoading } from '../parts/global_loading'
import { NavigationRow } from '../parts/navigation_row'
import { type EventStanding, type HouseholdRoute, routeOfHousehold } from './household_routing'

export const CheckInsHouseholdsList = ({ route }: ScreenProps<'CheckInsHouseholdsList'>) => (
  <CheckInsScreenSetup>
    <Households {...route.params} />
  </CheckInsScreenSetup>
)

function Households({ eventId, possibleHouseholdId, ...wishes }: AppRoutes['CheckInsHouseholdsList']) {
  const event = useEvent(eventId)
  const { households, isFetching: isFetchingHouseholds } = useHouseholds()
  const artificial = useHousehold('CHECK_INS')
  const { checkInGroups, isFetching: isFetchingCheckIns } = useCheckInGroupsForHousehold(eventId)
  const { preCheckGroups, isFetching: isFetchingPreChecks } = usePreCheckGroupForEvent(eventId)
  const standing: EventStanding = {
    ...wishes,
    eventId,
    eventName: event?.attributes.name ?? wishes.eventName,
    householdSource: households.length > 0 ? 'PEOPLE' : 'CHECK_INS',
    checkInGroups,
    preCheckGroups,
  }
  if (!possibleHouseholdId && households.length > 1) return <Chooser households={households} standing={standing} />

  // What is held from the last visit knows nothing of a check-in at the kiosk since.
  if (isFetchingHouseholds || isFetchingCheckIns || isFetchingPreChecks) return <GlobalLoading />
  const householdId = possibleHouseholdId ?? households[0]?.id ?? artificial.household_id ?? ''
  return <GiveWay to={routeOfHousehold(householdId, standing)} />
}

function GiveWay({ to }: { to: HouseholdRoute }) {
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const replace = useEffectEvent(() => navigation.dispatch(StackActions.replace(to[0], to[1])))
  useEffect(() => {
    // It is always the screen in front that is replaced.
    if (isFocused) replace()
  }, [isFocused])
  return null
}

function Chooser({ households, standing }: { households: Household[]; standing: EventStanding }) {
  const navigation = useNavigation()
  useTitle('My households')
  return (
    <FlashList
      data={households}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <HouseholdItem household={item} onPress={() => navigation.navigate(...routeOfHousehold(item.id, standing))} />
      )}
    />
  )
}

const HouseholdItem = ({ household: { attributes }, onPress }: { household: Household; onPress: () => void }) => (
  <NavigationRow title={attributes.name} avatar={attributes.avatar_url ?? undefined} onPress={onPress} />
)
