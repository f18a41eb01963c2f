import { Card, type CardProps, useTheme } from 'brindo'
import { date } from 'datetime-fmt'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { isReadable, readableEnd } from '../event_zone'
import type { CalendarEventSummary } from './event_summary'

export function GalleryCard({ event, ...card }: CardProps & { event: CalendarEventSummary }) {
  const { text3 } = useTheme()
  const { startsAt, endsAt, timezone, showPagePath } = event
  const description = isReadable(startsAt) && (
    <>
      {date(startsAt, readableEnd(endsAt), { year: true, timeZone: timezone })}
      {event.recurring && <Card.Description style={{ color: text3 }}> | Recurring</Card.Description>}
    </>
  )
  return (
    <Card
      image={event.imageUrl || event.fallbackImageUrl}
      heading={event.name}
      headingLines={2}
      description={description}
      footnote={event.campus || undefined}
      badge={[
        event.featured && { theme: 'featured', label: 'Featured' },
        event.canRegister && { label: 'Signups available' },
      ]}
      onPress={() => showPagePath && proposeVisit(showPagePath)}
      {...card}
    />
  )
}
