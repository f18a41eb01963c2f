import type { Write } from '@/core-services/query-cache/writes'
import { calendarRequestPost, fetchEvent } from '../calendar/calendar_api'
import type { CalendarEvent } from '../calendar/calendar_records'
import type { BookmarkTarget } from './bookmark_choices'

/** To the opposite of what the record says. */
export function bookmarkChange({ id, attributes: { bookmarked }, links }: CalendarEvent): Write<BookmarkTarget> {
  const [link, type] = bookmarked ? ['unbookmark', 'EventUnbookmark'] : ['bookmark', 'EventBookmark']
  return {
    name: `bookmark event ${id}`,
    async send(target) {
      const address = links?.[link]
      if (!address) throw new Error(`The event has no link "${link}"`)
      await calendarRequestPost(address, { data: { type, attributes: { target } } })
    },
    ifLost: () => async () => !!(await fetchEvent(id)).data.attributes.bookmarked !== !!bookmarked || undefined,
    failure: 'There was an error updating your bookmark.',
  }
}
