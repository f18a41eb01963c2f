import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { calendarRequestPost } from '../calendar/calendar_api'
import type { CalendarEvent } from '../calendar/calendar_records'
import type { BookmarkTarget } from './bookmark_choices'

/** Asks for the opposite of what the record says. Tells of a failure itself. */
export async function updateBookmark({ attributes, links }: CalendarEvent, target: BookmarkTarget): Promise<void> {
  const [link, type] = attributes.bookmarked ? ['unbookmark', 'EventUnbookmark'] : ['bookmark', 'EventBookmark']
  try {
    const address = links?.[link]
    if (!address) throw new Error(`The event has no link "${link}"`)
    await calendarRequestPost(address, { data: { type, attributes: { target } } })
  } catch (error) {
    const message = 'There was an error updating your bookmark.'
    alertOops(message, error)
  }
}
