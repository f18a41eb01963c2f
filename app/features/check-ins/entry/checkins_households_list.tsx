import { StackActions, useIsFocused } from '@react-navigation/native'
import { FlashList } from '@shopify/flash-list'
import { useEffect, useEffectEvent } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import { type AppRoutes, type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import type { Household } from '@/features/profile'
import { useIsBeingPreChecked } from '../choices/pre_check_writes'
import { outdateCheckInGroups, useCheckInGroupsForHousehold } from '../data/check_in_groups_api'
import { useResponsiblePeople } from '../data/choices_api'
import { useEvent } from '../data/events_api'
import { useArtificialHousehold, useHousehold, useHouseholds } from '../data/households_api'
import { usePreCheckGroupForEvent } from '../data/pre_check_groups_api'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { GlobalLoading } from '../parts/global_loading'
import { NavigationRow } from '../parts/navigation_row'
import { type HouseholdRoute, routeOfHousehold } from './household_routing'

const readsOfEntry = (eventId: string) => [
  useArtificialHousehold,
  reading(useCheckInGroupsForHousehold, eventId),
  reading(usePreCheckGroupForEvent, eventId),
  reading(useEvent, eventId, {}),
  // For the form to which this leads.
  useResponsiblePeople,
]

export const CheckInsHouseholdsList = ({ route: { params } }: ScreenProps<'CheckInsHouseholdsList'>) => (
  <CheckInsScreenSetup>
    <ReadAhead hooks={readsOfEntry(params.eventId)} />
    <Households {...params} />
  </CheckInsScreenSetup>
)

function Households({ eventId, possibleHouseholdId, ...wishes }: AppRoutes['CheckInsHouseholdsList']) {
  // Asked first: what they have checked in is read as soon as they are known.
  const { households, ...householdsRead } = useHouseholds()
  const artificial = useHousehold('CHECK_INS')
  const { checkInGroups, ...checkInsRead } = useCheckInGroupsForHousehold(eventId)
  const { preCheckGroups, ...preChecksRead } = usePreCheckGroupForEvent(eventId)
  const event = useEvent(eventId, {})
  const householdId = possibleHouseholdId ?? households[0]?.id ?? artificial.household_id ?? ''
  const isBeingPreChecked = useIsBeingPreChecked(eventId, householdId)
  if (!possibleHouseholdId && households.length > 1) return <Chooser eventId={eventId} households={households} />

  const to = routeOfHousehold(householdId, {
    ...wishes,
    eventId,
    eventName: event?.attributes.name ?? wishes.eventName,
    householdSource: households.length > 0 ? 'PEOPLE' : 'CHECK_INS',
    checkInGroups,
    preCheckGroups,
  })
  // Codes that are held are good without a network, and their pages follow the kiosk. An empty form would only hide
  // those that have come since.
  if (to[0] === 'CheckInsEventHouseholdForm') {
    const reads = [householdsRead, checkInsRead, preChecksRead]
    if (isBeingPreChecked || reads.some(({ isFetching }) => isFetching)) return <GlobalLoading />
    const outdated = reads.find(({ rereadFailure }) => rereadFailure)
    if (outdated) throw outdated.rereadFailure
  }
  return <GiveWay to={to} />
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

/** Where a household goes on is decided after its choice, by what the service says then. */
function Chooser({ eventId, households }: { eventId: string; households: Household[] }) {
  const navigation = useNavigation()
  useTitle('My households')
  const open = (possibleHouseholdId: string) => {
    outdateCheckInGroups(eventId)
    navigation.push('CheckInsHouseholdsList', { eventId, possibleHouseholdId })
  }
  return (
    <FlashList
      data={households}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <HouseholdItem household={item} onPress={() => open(item.id)} />}
    />
  )
}

const HouseholdItem = ({ household: { attributes }, onPress }: { household: Household; onPress: () => void }) => (
  <NavigationRow title={attributes.name} avatar={attributes.avatar_url ?? undefined} onPress={onPress} />
)
