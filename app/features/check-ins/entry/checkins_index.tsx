import { FlashList } from '@shopify/flash-list'
import { useNavigation } from '@/core-services/app-state/routes'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { growing } from '@/ui-foundation/lists/growing'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useEvents } from '../data/events_api'
import type { CheckInEvent } from '../data/records'
import { CheckInsScreenSetup } from '../parts/check_ins_screen_setup'
import { ListHeader } from '../parts/list_header'
import { NavigationRow } from '../parts/navigation_row'

export const CheckInsIndex = () => (
  <CheckInsScreenSetup>
    <SetSystemBarsStyles scenario="light" />
    <EventsList />
  </CheckInsScreenSetup>
)

function EventsList() {
  const navigation = useNavigation()
  const pages = useEvents()
  const { records: events } = pages
  if (events.length === 0) {
    return <BlankState iconName="check-ins" message="No events are ready yet. Check back later!" />
  }

  const open = ({ id: eventId, attributes: { name: eventName, announcement } }: CheckInEvent) =>
    announcement
      ? navigation.navigate('CheckInsAnnouncement', { announcement, title: eventName, eventId, eventName })
      : navigation.navigate('CheckInsHouseholdsList', { eventId, eventName })
  return (
    <FlashList
      data={events}
      keyExtractor={({ id }) => id}
      ListHeaderComponent={<ListHeader heading="Get ready to check in" text="Select an event to continue:" />}
      renderItem={({ item }) => <NavigationRow title={item.attributes.name} onPress={() => open(item)} />}
      {...growing(pages)}
    />
  )
}
