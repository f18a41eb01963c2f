import { type LocationAttributes, placeOf } from './group_location'
import { OnlineSection, PlaceSection } from './place_section'

interface MeetingAttributes {
  name?: string
  location_type_preference?: string
  virtual_location_url?: string | null
}

interface GroupMapViewProps {
  group?: { attributes: MeetingAttributes }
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
