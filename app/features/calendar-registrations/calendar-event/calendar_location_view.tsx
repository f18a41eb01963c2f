import { Button, space, Text } from 'brindo'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { offerActions } from '@/ui-foundation/offer_actions'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import type { CalendarLocation } from '../calendar/calendar_records'
import { DirectionsButton, SectionHeading } from '../section_heading'

export function CalendarLocationView({ eventName, location }: { eventName: string; location: CalendarLocation }) {
  const { url } = location.attributes
  return url ? <OnlineLocation eventName={eventName} url={url} /> : <PhysicalLocation {...location.attributes} />
}

function OnlineLocation({ eventName, url }: { eventName: string; url: string }) {
  const attend = () => proposeVisit(url)
  const actions = [
    { label: 'Open in browser', action: attend },
    { label: operatingSystem === 'ios' ? 'Copy' : 'Copy to\nClipboard', action: () => copyText(url) },
    { label: 'Share', action: () => share({ title: `${eventName} virtual location`, message: url }) },
  ]
  return (
    <>
      <SectionHeading title="Location" style={{ marginTop: space(2), marginBottom: space(1) }}>
        <Button
          minor
          secondary
          text="Attend online"
          onPress={attend}
          onLongPress={() => offerActions(actions, 'Virtual location', url)}
        />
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
