import type { Feed, FeedActivityDate, FeedPendingItem } from '../feed/feed_records'

export type ScheduleRow =
  | { kind: 'pending'; item: FeedPendingItem }
  | { kind: 'upcoming'; activityDate: FeedActivityDate }
  | { kind: 'upcoming_section_blank_state' }

export interface ScheduleSection {
  key: 'pending_section_header' | 'upcoming_section_header'
  data: ScheduleRow[]
}

function upcomingRows(activityDates: FeedActivityDate[], excluded: string[]): ScheduleRow[] {
  const rows = activityDates
    .map((date) => ({ ...date, activities: date.activities.filter(({ type }) => !excluded.includes(type)) }))
    .filter(({ activities }) => activities.length > 0)
    .map((activityDate): ScheduleRow => ({ kind: 'upcoming', activityDate }))
  return rows.length > 0 ? rows : [{ kind: 'upcoming_section_blank_state' }]
}

/** A schedule that the filter has emptied keeps its section: the way back to the filter is in its header. */
export function scheduleSections({ pendingItems, activityDates }: Feed, excluded: string[]): ScheduleSection[] {
  const sections: ScheduleSection[] = []
  if (pendingItems.length > 0) {
    sections.push({ key: 'pending_section_header', data: pendingItems.map((item) => ({ kind: 'pending', item })) })
  }
  if (activityDates.length > 0) {
    sections.push({ key: 'upcoming_section_header', data: upcomingRows(activityDates, excluded) })
  }
  return sections
}
