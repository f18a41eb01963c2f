import { Text } from 'brindo'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { AttendOnlineButton, DirectionsButton } from '@/ui-foundation/places/place_buttons'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import type { Group, LocationAttributes, MeetingAttributes } from '../data/records'
import { GroupHighlight } from './group_highlight'
import { placeOf } from './place'

interface GroupMapViewProps {
  group?: Group | undefined
  /** Of a group or an event, in place of `group`. */
  attributes?: MeetingAttributes | undefined
  location?: LocationAttributes | null | undefined
}

/** Where a group or an event meets. */
export function GroupMapView({ group, attributes = group?.attributes, location }: GroupMapViewProps) {
  if (attributes?.location_type_preference === 'virtual') return <OnlineLocation meeting={attributes} />
  const place = placeOf(location)
  if (!place) return null
  const { name, label, searchAddress, exact, ...point } = place
  const showDirections = () => location?.full_formatted_address && launchInMap(searchAddress)
  return (
    <GroupHighlight title="Location" action={exact && <DirectionsButton onPress={showDirections} />}>
      <LocatorMap {...point} address={searchAddress} name={label} exact={exact} radius={location?.radius} />
      {exact ? <TouchableAddress name={name} address={label} searchAddress={searchAddress} /> : <Text>{label}</Text>}
    </GroupHighlight>
  )
}

function OnlineLocation({ meeting: { name, virtual_location_url: url } }: { meeting: MeetingAttributes }) {
  return (
    <GroupHighlight title="Location" action={url ? <AttendOnlineButton name={name} url={url} /> : null}>
      <Text secondary>Online</Text>
    </GroupHighlight>
  )
}
