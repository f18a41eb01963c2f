import { Button, Text } from 'brindo'
import { openURL } from '@/core-services/app-state/visit_port'
import { SectionHeading } from '@/ui-foundation/headers/section_heading'
import { PlaceSection } from '@/ui-foundation/places/place_section'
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
    <PlaceSection
      name={name || 'Event Location'}
      address={address}
      lines={lines}
      searchAddress={address}
      {...(latitude != null && longitude != null && { point: { latitude, longitude } })}
    />
  )
}
