import type { CalendarEvent } from '../calendar/calendar_records'

/** This date of an event, or all of its dates. */
export type BookmarkTarget = 'current' | 'all'

interface BookmarkSheet {
  title?: string
  choices: { label: string; target: BookmarkTarget | 'schedule' }[]
}

const viewSchedule = { label: 'View my schedule', target: 'schedule' } as const

/** What a press offers. Nothing, where it can only mean to bookmark this date. */
export function bookmarkSheet({ attributes }: Pick<CalendarEvent, 'attributes'>): BookmarkSheet | undefined {
  const { recurring, bookmarked, multi_day_event } = attributes
  if (!recurring) {
    return bookmarked ? { choices: [{ label: 'Remove this date', target: 'current' }, viewSchedule] } : undefined
  }
  const verb = bookmarked ? 'Remove' : 'Bookmark'
  return {
    title: 'This is a recurring event',
    choices: [
      { label: `${verb} ${multi_day_event ? 'these dates' : 'this date'}`, target: 'current' },
      { label: `${verb} all dates`, target: 'all' },
      ...(bookmarked ? [viewSchedule] : []),
    ],
  }
}
