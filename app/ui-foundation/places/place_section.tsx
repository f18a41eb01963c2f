import { space, Text } from 'brindo'
import { SectionHeading } from '../headers/section_heading'
import { launchInMap } from './launch_in_map'
import { LocatorMap } from './locator_map'
import { AttendOnlineButton, DirectionsButton } from './place_buttons'
import { TouchableAddress } from './touchable_address'

interface PlaceSectionProps {
  name?: string | undefined
  /** Copied and shared, and shown unless `lines` are. */
  address: string
  lines?: string
  /** What a maps app can find. Without it nobody is shown the way. */
  searchAddress?: string | undefined
  point?: { latitude: number | string; longitude: number | string } | undefined
  /** Only the area around the point is told, of so many metres. */
  isVague?: boolean
  radius?: number | string | null | undefined
}

/** Where something takes place, and the way there. */
export function PlaceSection({ name, address, lines = address, searchAddress, point, ...area }: PlaceSectionProps) {
  const isFound = !!searchAddress && !area.isVague
  return (
    <>
      <SectionHeading title="Location">
        {isFound && <DirectionsButton onPress={() => launchInMap(searchAddress)} />}
      </SectionHeading>
      {point && (
        <LocatorMap
          {...point}
          exact={!area.isVague}
          radius={area.radius}
          name={lines}
          address={searchAddress ?? lines}
          style={{ marginBottom: space(1) }}
        />
      )}
      {isFound ? (
        <TouchableAddress name={name} address={address} displayAddress={lines} searchAddress={searchAddress} />
      ) : (
        <Text>{lines}</Text>
      )}
    </>
  )
}

/** In place of it for what takes place online. */
export const OnlineSection = ({ name, url }: { name: string | undefined; url: string | null | undefined }) => (
  <>
    <SectionHeading title="Location">{url ? <AttendOnlineButton name={name} url={url} /> : null}</SectionHeading>
    <Text secondary>Online</Text>
  </>
)
