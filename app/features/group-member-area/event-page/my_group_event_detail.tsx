import { useLayoutEffect } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { isResource } from '@/core-services/requests/json_api'
import { GroupDetailSkeleton, Screen, StackHeader } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { listedEvent, useEvent } from '../events/event_reads'
import { relatedRecords } from '../events/event_records'
import { SkeletonLoader } from '../parts/skeleton_loader'
import { useGroup } from '../parts/use_group'
import { useAnswers } from './answers/use_attendees'
import { EventPage } from './event_page'

export function MyGroupEventDetail({ route: { params = {} }, navigation }: ScreenProps<'MyGroupEventDetail'>) {
  const eventId = params.event_id ?? (isResource(params.event) ? params.event.id : undefined)
  const animation = params.preventAnimation === true ? 'none' : 'default'
  useLayoutEffect(() => navigation.setOptions({ animation }), [navigation, animation])
  // The header doesn't come first only to make way for the poster.
  const group = useGroup()
  const hasPoster = !!listedEvent(group, eventId)?.attributes.image?.medium
  const loading = (
    <>
      <StackHeader title="" hasPoster={hasPoster} />
      {hasPoster ? <GroupDetailSkeleton /> : <SkeletonLoader />}
    </>
  )
  return (
    <Screen>
      {eventId && <ReadAhead key={`ahead ${eventId}`} hooks={[reading(useAnswers, group.id, eventId)]} />}
      <Loaded key={eventId} loading={loading}>
        <EventOfId eventId={eventId} opensAttendance={params.take_attendance === 'true'} />
      </Loaded>
    </Screen>
  )
}

function EventOfId({ eventId, opensAttendance }: { eventId: string | undefined; opensAttendance: boolean }) {
  const navigation = useNavigation()
  const group = useGroup()
  const { event, included, refresh } = useEvent(group.id, eventId)
  useOnceInFront(!event, () => {
    Alert.alert('We could not load this event.')
    navigation.replace('Groups')
  })
  return (
    <>
      <StackHeader title={event?.attributes.name ?? ''} hasPoster={!!event?.attributes.image?.medium} />
      {event && <EventPage {...{ group, event, refresh, opensAttendance }} related={relatedRecords(event, included)} />}
    </>
  )
}
