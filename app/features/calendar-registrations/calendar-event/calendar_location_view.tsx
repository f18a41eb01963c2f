import { OnlineSection, PlaceSection } from '@/ui-foundation/places/place_section'
import type { CalendarLocation } from '../calendar/calendar_records'

export function CalendarLocationView({ eventName, location }: { eventName: string; location: CalendarLocation }) {
  const { url, name, full_formatted_address, latitude, longitude } = location.attributes
  if (url) return <OnlineSection name={eventName} url={url} />
  const address = [name ?? '', full_formatted_address].filter((line) => line != null).join('\n')
  const isOnMap = !!full_formatted_address && !!Number(latitude) && !!Number(longitude)
  return (
    <PlaceSection
      name={name ?? undefined}
      address={address}
      {...(isOnMap && {
        searchAddress: full_formatted_address,
        point: { latitude: Number(latitude), longitude: Number(longitude) },
      })}
    />
  )
}
