import { Card, space } from 'brindo'
import { date } from 'datetime-fmt'
import { memo } from 'react'
import { useNavigation } from '@/core-services/app-state/routes'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import { isReadable, readableEnd } from '../event_zone'
import { DateTile } from './date_tile'
import type { SignupEvent } from './signup_records'

interface EventListItemProps {
  event: SignupEvent
  timeZone: string
  /** Where all are featured, none needs to say so. */
  hideFeatured?: boolean | undefined
}

/** The card of a signup event, which opens it. */
export const EventListItem = memo(function EventListItem({ event, timeZone, hideFeatured }: EventListItemProps) {
  const navigation = useNavigation()
  useDateFormats()
  const { name, logo_url, starts_at, ends_at, featured } = event.attributes
  return (
    <Card
      image={logo_url || undefined}
      placeholder={<DateTile event={event} timeZone={timeZone} />}
      heading={name}
      description={isReadable(starts_at) && date(starts_at, readableEnd(ends_at), { year: true, timeZone })}
      badge={featured && !hideFeatured && { theme: 'featured', label: 'Featured' }}
      style={{ marginBottom: space(4) }}
      onPress={() => navigation.navigate('RegistrationsEventIndex', { event_id: event.id })}
    />
  )
})
