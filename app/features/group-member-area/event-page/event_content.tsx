import { Badge, Image, platformMargin, Row, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  EventDescription,
  eventTimeAttributes,
  type Group,
  type GroupEvent,
  GroupHighlight,
} from '@/features/group-discovery'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { growing, ListEnd } from '@/ui-foundation/lists/growing'
import { GroupMapView } from '@/ui-foundation/places/group_map_view'
import { TakeAttendanceButton } from '../attendance/take_attendance_button'
import type { RelatedRecords } from '../events/event_records'
import { linkToShare } from '../parts/share_link'
import { EventMyRsvpForm } from './answers/event_my_rsvp_form'
import { RsvpDetail, RsvpSkeleton } from './answers/rsvp_detail'
import { useAttendees } from './answers/use_attendees'
import { EventNotes } from './notes/event_notes'

interface EventContentProps {
  group: Group
  event: GroupEvent
  related: RelatedRecords
  refresh: () => Promise<unknown>
  onUpdateAttendance: () => void
  /** At the very end. */
  children: ReactNode
}

/** One list: the attendees are its rows, all else stands above and below them. */
export function EventContent({ group, event, related, refresh, onUpdateAttendance, children }: EventContentProps) {
  const { surface0 } = useTheme()
  const { name, image, abilities, kirkway_my_event_url: url } = event.attributes
  const { myRsvp, rsvpResponses, location } = related
  const attendees = useAttendees(group.id, event)
  const poster = image?.medium
  // The poster lies behind the list.
  const section = { backgroundColor: surface0, paddingHorizontal: platformMargin }

  const header = (
    <View style={[section, { paddingTop: platformMargin }]}>
      <EventDetailsRow group={group} event={event} />
      {abilities?.my_rsvp?.can_manage && <EventMyRsvpForm {...{ event, myRsvp, rsvpResponses, refresh }} />}
      <EventAttendanceDescription event={event} onUpdate={onUpdateAttendance} />
      {attendees.rows.length > 0 && <GroupHighlight title="Attendees" />}
    </View>
  )
  const footer = (
    <View style={[section, { paddingBottom: space(3) }]}>
      {attendees.pages.isLoadingMore ? <RsvpSkeleton /> : <ListEnd {...attendees.pages} />}
      <EventNotes event={event} />
      <EventDescription event={event} />
      <GroupMapView attributes={event.attributes} location={location?.attributes} />
      {children}
    </View>
  )
  return (
    <FixedHeaderView
      displayHeaderVisual={!!poster}
      headerVisual={poster && <Image source={{ uri: poster }} style={StyleSheet.absoluteFill} />}
      headerRight={<ShareButton {...linkToShare({ url, name })} />}
      listItems={attendees.rows}
      renderItem={({ item }) => (
        <View style={section}>
          <RsvpDetail attendee={item} rsvpResponses={rsvpResponses} onChange={attendees.change} />
        </View>
      )}
      {...growing(attendees.pages)}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      refreshControl={
        <PullToRefresh refreshing={attendees.pages.isPulled} onRefresh={() => void attendees.pages.pull()} />
      }
    />
  )
}

function EventDetailsRow({ group, event }: { group: Group; event: GroupEvent }) {
  const { time, ...day } = eventTimeAttributes(event)
  return (
    <Row
      title={event.attributes.name}
      subtitle={[group.attributes.name, time].filter(Boolean).join('\n')}
      graphic={day}
      badge={event.attributes.canceled_at ? <Badge theme="error">Canceled</Badge> : null}
      rightItemStyle={{ alignSelf: 'flex-start' }}
    />
  )
}

function EventAttendanceDescription({ event: { attributes }, onUpdate }: { event: GroupEvent; onUpdate: () => void }) {
  if (!attributes.abilities?.attendances?.can_manage || !attributes.attendance_description) return null
  const update = attributes.attendance_recording_status === 'complete' && (
    <TakeAttendanceButton minor secondary text="Update" accessibilityLabel="Update attendance" onPress={onUpdate} />
  )
  return (
    <GroupHighlight title="Attendance" action={update}>
      <StyledWebView html={`${attributes.attendance_description}.`} />
    </GroupHighlight>
  )
}
