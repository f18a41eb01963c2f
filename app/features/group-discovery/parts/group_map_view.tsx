import { OnlineSection, PlaceSection } from '@/ui-foundation/places/place_section'
import type { Group, LocationAttributes, MeetingAttributes } from '../data/records'
import { placeOf } from './place'

interface GroupMapViewProps {
  group?: Group | undefined
  /** Of a group or an event, in place of `group`. */
  attributes?: MeetingAttributes | undefined
  location?: LocationAttributes | null | undefined
}

/** Where a group or an event meets. */
export function GroupMapView({ group, attributes = group?.attributes, location }: GroupMapViewProps) {
  if (attributes?.location_type_preference === 'virtual') {
    return <OnlineSection name={attributes.name} url={attributes.virtual_location_url} />
  }
  const place = placeOf(location)
  return place ? <PlaceSection {...place} /> : null
}
