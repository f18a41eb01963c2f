import { FlashList, type FlashListProps } from '@shopify/flash-list'
import { type ReactElement, useEffect, useEffectEvent } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import { useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { byCharacterCode } from '@/ui-foundation/household_member_sorting'
import { rereadEvents, useEvent } from '../data/events_api'
import { useHousehold, useVisiblePeople } from '../data/households_api'
import type { HouseholdAtEvent, Person } from '../data/records'

interface HouseholdListProps
  extends HouseholdAtEvent,
    Pick<FlashListProps<Person>, 'ListHeaderComponent' | 'ListFooterComponent'> {
  eventName?: string | undefined
  renderItem: (person: Person) => ReactElement
  isListed?: (person: Person) => boolean
  /** Who belongs on the list besides: a cousin whom the kiosk has checked in too. */
  guests?: Person[]
  sortBy?: (person: Person) => string
}

/** The people of a household. A child sees nobody else. */
export function HouseholdList({
  eventId,
  eventName = 'This event',
  householdSource,
  householdId,
  renderItem,
  isListed = () => true,
  guests = [],
  sortBy = () => '',
  ...list
}: HouseholdListProps) {
  const event = useEvent(eventId)
  const { household_name, people } = useHousehold(householdSource, householdId)
  const isVisible = useVisiblePeople()
  useTitle(household_name || undefined)
  if (!event) return <LeaveMissingEvent eventName={eventName} />

  const others = guests.filter(({ id }) => !people.some((person) => person.id === id))
  const rows = [...people, ...others]
    .filter((person) => isVisible(person.id) && isListed(person))
    .sort((a, b) => byCharacterCode(sortBy(a), sortBy(b)))
  return (
    <FlashList
      {...list}
      data={rows}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => renderItem(item)}
      maintainVisibleContentPosition={{ disabled: true }}
    />
  )
}

function LeaveMissingEvent({ eventName }: { eventName: string }) {
  const navigation = useNavigation()
  const leave = useEffectEvent(() => {
    rereadEvents()
    navigation.popTo('Checkins')
    alertOops(`${eventName} cannot be found. Please try again.`)
  })
  useEffect(() => leave(), [])
  return null
}
