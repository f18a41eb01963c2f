/*
 * Decides from a block's settings what it shows, without React or any reading. `getViewType`
 * chooses the view before anything is loaded; `channelParts` later divides a loaded hero among the
 * parts of the channel's view.
 */
import type { HeroResource, OnDemandItem } from './sermon_api'

export interface SermonAttributes {
  headline?: string | null
  headline_enabled?: boolean
  headline_alignment?: 'left' | 'center' | 'right' | null
  resource_type?: string
  layout?: string
  display?: string
  featured?: boolean
  channel_id?: string | null
  resource_id?: string | null
  resource_maximum?: number | null
}

export type SermonViewType = 'episode' | 'most-recent-episode' | 'channel' | 'single-series' | 'series-gallery'

export function getViewType({ resource_type, layout, display, featured }: SermonAttributes): SermonViewType {
  const isSingle = layout === 'single'
  if (resource_type === 'series') return isSingle ? 'single-series' : 'series-gallery'
  // Unknown resource types and galleries of episodes end here, so a block with unfamiliar settings
  // still shows its channel.
  if (resource_type !== 'episodes' || !isSingle) return 'channel'
  if (display === 'specific_resource') return 'episode'
  // Older blocks don't say whether they feature an episode, and show their channel.
  return display === 'most_recent' && featured === false ? 'most-recent-episode' : 'channel'
}

/** The parts of a channel's view: the featured resource, the cards below it, and when the channel is live next. */
export function channelParts(
  { id, attributes: { title, on_demand_resources, upcoming_channel_times } }: HeroResource,
  { layout, featured, resource_maximum }: SermonAttributes,
) {
  const isFeatured = layout === 'single' || (layout === 'gallery' && Boolean(featured))
  const maximum = resource_maximum ?? 1
  const onDemand = on_demand_resources ?? []
  // The hero takes one of the places: with a maximum of 4, hero 2 and items 1 to 5, the cards are
  // 1, 3 and 4. Ids are compared as strings because they may arrive as numbers. `Math.max` matters
  // for a maximum of 0, as `slice(0, -1)` would keep nearly all items.
  const items: OnDemandItem[] = isFeatured
    ? onDemand.filter((item) => String(item.id) !== String(id)).slice(0, Math.max(0, maximum - 1))
    : onDemand.slice(0, maximum)
  // The title decides between hero and schedule: without one the schedule is shown and the hero
  // isn't.
  return {
    schedule: title ? [] : (upcoming_channel_times ?? []),
    showsHero: isFeatured && Boolean(title),
    cards: layout === 'gallery' ? items : [],
  }
}
