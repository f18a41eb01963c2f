import { useEffect, useLayoutEffect } from 'react'
import { defaultNavigationOptions, hideNavBar } from '@/app-shell/header_options'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { NotFoundWithHeader } from '@/ui-foundation/empty-states/not_found'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { isUsableId } from '../records'
import { rereadRegistrationsEvent, useRegistrationsEvent, useRegistrationsZone } from '../signups/registrations_api'
import { EventIndexSkeleton } from './event_index_skeleton'
import { SignupEventPage } from './signup_event_page'

/** The page of an event that people can sign up for. */
export function EventIndex({ route }: ScreenProps<'RegistrationsEventIndex'>) {
  const eventId = route.params?.event_id
  if (!isUsableId(eventId)) return <EventNotFound eventId={eventId} />
  return (
    <>
      <ReadAhead hooks={[useHeldZone]} />
      <Loaded key={eventId} loading={<EventIndexSkeleton />}>
        <EventOfId eventId={eventId} />
      </Loaded>
    </>
  )
}

const useHeldZone = () => useRegistrationsZone({ refetchOnMount: false })

function EventOfId({ eventId }: { eventId: string }) {
  const navigation = useNavigation()
  const { data, refetch } = useRegistrationsEvent(eventId)
  const timeZone = useHeldZone()
  // Who comes back from the church's pages may have registered there.
  useEffect(() => navigation.addListener('focus', () => rereadRegistrationsEvent(eventId)), [navigation, eventId])

  return data ? <SignupEventPage {...data} timeZone={timeZone} reload={refetch} /> : <EventNotFound eventId={eventId} />
}

function EventNotFound({ eventId }: { eventId: string | undefined }) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    navigation.setOptions(defaultNavigationOptions({ headerShown: true, title: 'Oops!' }))
    return () => navigation.setOptions(hideNavBar)
  }, [navigation])
  return <NotFoundWithHeader type="event" identifier={eventId} />
}
