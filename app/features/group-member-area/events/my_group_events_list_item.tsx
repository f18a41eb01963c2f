import { space } from 'brindo'
import { View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import type { Resource } from '@/core-services/requests/json_api'
import {
  canTakeAttendance,
  EventRow,
  eventTimeAttributes,
  type Group,
  type GroupEvent,
} from '@/features/group-discovery'
import { TakeAttendanceButton } from '../attendance/take_attendance_button'
import { RsvpStatus } from '../parts/rsvp_status'
import { relatedRecords } from './event_records'

export interface EventRowProps {
  group: Group
  event: GroupEvent
  included: Resource[]
  onTakeAttendance: (event: GroupEvent) => void
}

export function MyGroupEventsListItem({ group, event, included, onTakeAttendance }: EventRowProps) {
  const navigation = useNavigation()
  const { myRsvp, rsvpResponses, repeatingEvent } = relatedRecords(event, included)
  const answer = myRsvp?.attributes.response
  const label = rsvpResponses.find(({ id }) => id === answer)?.attributes.labels?.second_person
  return (
    <EventRow
      event={event}
      repeatingEvent={repeatingEvent}
      onOpen={() => navigation.navigate('MyGroupEventDetail', { group_id: group.id, event_id: event.id })}
      action={
        canTakeAttendance(event) && (
          <View style={{ alignItems: 'flex-start', paddingBottom: space(1) }}>
            <TakeAttendanceButton
              minor
              secondary
              accessibilityLabel={`Take attendance, ${event.attributes.name}, ${eventTimeAttributes(event, true).time}`}
              onPress={() => onTakeAttendance(event)}
            />
          </View>
        )
      }
    >
      {label && event.attributes.abilities?.my_rsvp?.can_manage ? (
        <RsvpStatus responseKey={answer} textType="footnote">
          {label}
        </RsvpStatus>
      ) : null}
    </EventRow>
  )
}
