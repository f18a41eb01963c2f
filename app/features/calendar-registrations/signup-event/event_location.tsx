import { Button, space, Text } from 'brindo'
import { openURL } from '@/core-services/app-state/visit_port'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { DirectionsButton } from '@/ui-foundation/places/place_buttons'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import { SectionHeading } from '../section_heading'
import { locationLines, type Place, searchAddress } from './location_texts'

interface EventLocationProps {
  location: Place
  /** Whether the person is shown the way into an online event. */
  mayAttend: boolean
}

export function EventLocation({ location, mayAttend }: EventLocationProps) {
  const { location_type, name, url, latitude, longitude } = location
  const lines = locationLines(location)
  if (location_type === 'online') {
    return (
      <>
        <SectionHeading title="Location">
          {url && mayAttend ? (
            <Button minor secondary adjustsFontSizeToFit text="Attend Online" onPress={() => openURL(url)} />
          ) : null}
        </SectionHeading>
        <Text>{lines}</Text>
      </>
    )
  }

  const address = searchAddress(location)
  return (
    <>
      <SectionHeading title="Location">
        <DirectionsButton onPress={() => address && launchInMap(address)} />
      </SectionHeading>
      {latitude != null && longitude != null && (
        <LocatorMap
          exact
          latitude={latitude}
          longitude={longitude}
          name={lines}
          address={address}
          style={{ marginBottom: space(1) }}
        />
      )}
      <TouchableAddress name={name || 'Event Location'} address={address} displayAddress={lines} />
    </>
  )
}
