import { space, Text } from 'brindo'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { AttendOnlineButton, DirectionsButton } from '@/ui-foundation/places/place_buttons'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import type { CalendarLocation } from '../calendar/calendar_records'
import { SectionHeading } from '../section_heading'

export function CalendarLocationView({ eventName, location }: { eventName: string; location: CalendarLocation }) {
  const { url } = location.attributes
  return url ? <OnlineLocation eventName={eventName} url={url} /> : <PhysicalLocation {...location.attributes} />
}

function OnlineLocation({ eventName, url }: { eventName: string; url: string }) {
  return (
    <>
      <SectionHeading title="Location" style={{ marginTop: space(2), marginBottom: space(1) }}>
        <AttendOnlineButton name={eventName} url={url} />
      </SectionHeading>
      <Text secondary>Online</Text>
    </>
  )
}

function PhysicalLocation({ name, full_formatted_address, latitude, longitude }: CalendarLocation['attributes']) {
  const address = (name ?? '') + (full_formatted_address ? `\n${full_formatted_address}` : '')
  if (!full_formatted_address || !Number(latitude) || !Number(longitude)) {
    return (
      <>
        <SectionHeading title="Location" />
        <Text>{address}</Text>
      </>
    )
  }
  return (
    <>
      <SectionHeading title="Location">
        <DirectionsButton onPress={() => launchInMap(full_formatted_address)} />
      </SectionHeading>
      <LocatorMap
        exact
        latitude={Number(latitude)}
        longitude={Number(longitude)}
        address={address}
        name={address}
        style={{ marginBottom: space(1) }}
      />
      <TouchableAddress address={address} name={name ?? undefined} />
    </>
  )
}
