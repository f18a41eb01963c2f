import type { CalendarConfiguration } from './calendar_api'

export type CalendarView = 'list' | 'gallery'

/** Churches still have the older names in their settings. */
const viewsByName = new Map<unknown, CalendarView>([
  ['list', 'list'],
  ['month', 'list'],
  ['gallery', 'gallery'],
  ['grid', 'gallery'],
])

const getSupportedView = (name: unknown) => viewsByName.get(name ?? 'gallery')

/** What the church offers, and the first of the wishes that is among it. Else the view that the church prefers. */
export function chooseView(configuration: CalendarConfiguration | undefined, wishes: unknown[]) {
  const names = Array.isArray(configuration?.available_views) ? configuration.available_views : []
  const offered = [...new Set(names.flatMap((name) => getSupportedView(name) ?? []))]
  const [first] = offered
  if (!first) return { view: 'gallery' as CalendarView, hasMultipleViews: false }

  const wished = wishes.map((wish) => offered.find((view) => view === wish)).find(Boolean)
  const view = wished ?? getSupportedView(configuration?.default_view) ?? first
  return { view, hasMultipleViews: offered.length > 1 }
}
