import { useLayoutEffect } from 'react'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { isResource } from '@/core-services/requests/json_api'
import { GroupContextProvider, GroupDetailSkeleton, Screen, StackHeader } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { listedEvent, useEvent } from '../events/event_reads'
import { relatedRecords } from '../events/event_records'
import { SkeletonLoader } from '../parts/skeleton_loader'
import { useGroup } from '../parts/use_group'
import { useAnswers } from './answers/use_attendees'
import { EventPage } from './event_page'

/** An event is read beside its group: whoever comes by a link has neither. */
export function MyGroupEventDetail(props: ScreenProps<'MyGroupEventDetail'>) {
  const { group_id, event_id, event } = props.route.params ?? {}
  const eventId = event_id ?? (isResource(event) ? event.id : undefined)
  const reads =
    group_id && eventId ? [reading(useEvent, group_id, eventId), reading(useAnswers, group_id, eventId)] : []
  return (
    <>
      <ReadAhead key={`ahead ${eventId}`} hooks={reads} />
      <GroupContextProvider>
        <EventInGroup {...props} eventId={eventId} />
      </GroupContextProvider>
    </>
  )
}

interface EventInGroupProps extends ScreenProps<'MyGroupEventDetail'> {
  eventId: string | undefined
}

function EventInGroup({ route: { params = {} }, navigation, eventId }: EventInGroupProps) {
  const animation = params.preventAnimation === true ? 'none' : 'default'
  useLayoutEffect(() => navigation.setOptions({ animation }), [navigation, animation])
  // The header doesn't come first only to make way for the poster.
  const hasPoster = !!listedEvent(useGroup(), eventId)?.attributes.image?.medium
  const loading = (
    <>
      <StackHeader title="" hasPoster={hasPoster} />
      {hasPoster ? <GroupDetailSkeleton /> : <SkeletonLoader />}
    </>
  )
  return (
    <Screen>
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
