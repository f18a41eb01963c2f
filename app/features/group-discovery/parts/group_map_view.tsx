import { MeetingPlace } from '@/ui-foundation/places/place_section'
import type { Group, LocationAttributes, MeetingAttributes } from '../data/records'
import { meetingPlace } from './place'

interface GroupMapViewProps {
  group?: Group | undefined
  /** Of a group or an event, in place of `group`. */
  attributes?: MeetingAttributes | undefined
  location?: LocationAttributes | null | undefined
}

/** Where a group or an event meets. */
export const GroupMapView = ({ group, attributes = group?.attributes, location }: GroupMapViewProps) => (
  <MeetingPlace {...meetingPlace(attributes, location)} />
)
