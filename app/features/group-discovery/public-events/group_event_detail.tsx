import { Badge, Image, platformMargin, Row, ScrollView } from 'brindo'
import { StyleSheet } from 'react-native'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { alertOops } from '@/core-services/monitoring/failure_alerts'
import type { Resource } from '@/core-services/requests/json_api'
import { ofType } from '@/core-services/requests/json_api'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { LoaderOverlay } from '@/ui-foundation/overlay_view'
import { GroupMapView } from '@/ui-foundation/places/group_map_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { eventTimeAttributes } from '../data/event_rules'
import { type GroupEvent, handedRecord } from '../data/records'
import { EventDescription } from '../parts/event_description'
import { Screen } from '../parts/screen'
import { StackHeader } from '../parts/stack_header'
import { usePublicEvent } from './public_event_reads'

export function GroupEventDetail({ route: { params } }: ScreenProps<'GroupEventDetail'>) {
  const event = handedRecord(params?.event, params?.event_id)
  const loading = (
    <>
      <StackHeader />
      <LoaderOverlay />
    </>
  )
  return (
    <Screen>
      <SetSystemBarsStyles scenario="default" />
      <Loaded key={params?.event_id} loading={loading}>
        {event ? (
          <EventPage event={event} location={handedRecord(params?.location)} />
        ) : (
          <EventOfLink eventId={params?.event_id} />
        )}
      </Loaded>
    </Screen>
  )
}

function EventOfLink({ eventId }: { eventId: string | undefined }) {
  const navigation = useNavigation()
  const { data: event, included, failure } = usePublicEvent(eventId)
  useOnceInFront(!event, () => {
    alertOops('We could not load this event.', failure)
    navigation.replace('Groups')
  })
  return event && <EventPage event={event} location={ofType(included, 'Location')[0]} />
}

function EventPage({ event, location }: { event: GroupEvent; location: Resource | undefined }) {
  const { name, image, canceled_at, kirkway_web_url } = event.attributes
  const { time, ...day } = eventTimeAttributes(event)
  const poster = image?.medium
  const content = (
    <>
      <StackHeader title={name} hasPoster={!!poster} />
      <Row
        title={name}
        subtitle={time}
        graphic={day}
        badge={canceled_at ? <Badge theme="error">Canceled</Badge> : null}
      />
      <EventDescription event={event} />
      <GroupMapView attributes={event.attributes} location={location?.attributes} />
    </>
  )
  if (!poster) return <ScrollView contentContainerStyle={{ padding: platformMargin }}>{content}</ScrollView>
  return (
    <FixedHeaderView
      name={name}
      headerVisual={<EventHeaderImage uri={poster} />}
      headerRight={<ShareButton title={name} subject={name} message="" url={kirkway_web_url} />}
    >
      {content}
    </FixedHeaderView>
  )
}

const EventHeaderImage = ({ uri }: { uri: string }) => <Image source={{ uri }} style={StyleSheet.absoluteFill} />
