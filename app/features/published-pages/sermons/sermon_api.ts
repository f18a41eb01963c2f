/*
 * Reads channels, episodes and series from the publishing service and describes the shape of its
 * answers. The hooks share `useSermons`, which puts the common prefix before the path and adds the
 * tracking parameters. Ids go through `pathSegment` before they become part of a path. Most
 * attributes may be missing or null, and what is read may be undefined, so the views have to
 * handle both.
 */
import { useRead } from '@/core-services/query-cache/reads'
import type { RequestParameters, Resource } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import type { Picture } from '../published_page'

export interface EpisodeTime {
  id: string
  /**
   * `string & {}` admits any other state while editors still suggest the three known ones.
   */
  attributes: { current_state: 'upcoming' | 'active' | 'over' | (string & {}); starts_at: string }
}

/** An episode that can be watched at any time. */
export interface OnDemandItem {
  id: string
  attributes: {
    url?: string | null
    kirkway_url?: string | null
    title?: string
    time?: string | null
    published_to_library_at?: string | null
    library_art_url?: string | null
    art?: Picture
  }
}

/** What a channel shows first: what is live, or comes next, or came last. */
export type HeroResource = Resource<{
  title?: string | null
  url?: string | null
  description?: string | null
  library_art_url?: string | null
  time?: string | null
  is_live?: boolean
  speaker?: string | null
  live_resource_times?: EpisodeTime[] | null
  show_watch_button?: boolean
  show_listen_button?: boolean
  show_notes_button?: boolean
  on_demand_resources?: OnDemandItem[] | null
  upcoming_channel_times?: { starts_at: string }[] | null
}>

export type Episode = Resource<{
  title?: string
  description?: string | null
  library_art_url?: string | null
  published_to_library_at?: string | null
  kirkway_url?: string | null
  library_video_url?: string | null
  sermon_audio?: { attributes?: { source?: string | null } } | null
}>

export type Channel = Resource<{ enabled_formats?: { audio?: boolean; sermon_notes?: boolean } | null }>

export type Series = Resource<{
  title?: string
  description?: string | null
  started_at?: string | null
  ended_at?: string | null
  art?: Picture
  kirkway_url?: string | null
}>

/** By these the service counts what blocks ask for. */
const tracking = { utm_campaign: 'cvn_content_block', utm_medium: 'app', utm_source: 'kirkway' }

/**
 * `tracking` is spread last, so a parameter of the same name in `params` can't replace it.
 */
const useSermons = <Data>(path: string, params: RequestParameters) =>
  useRead<Data>({ path: `/publishing/v2/${path}`, params: { ...params, ...tracking } })

/**
 * Goes by type alone, which is enough where the episodes of a single channel are read. The cast
 * isn't checked at run time.
 */
const findChannel = (included: Resource[] | undefined) =>
  included?.find(({ type }) => type === 'Channel') as Channel | undefined

/**
 * The hero isn't part of the channel's own attributes: `ChannelView` looks for it in `included`.
 */
export function useChannel(channelId: string) {
  return useSermons<Channel>(`channels/${pathSegment(channelId)}`, { include: 'hero_resource' })
}

/**
 * Either may be undefined. Without an episode the views show a message; without a channel
 * `episodeProps` offers neither "Listen" nor "Take notes".
 */
export interface EpisodeWithChannel {
  episode: Episode | undefined
  channel: Channel | undefined
}

/**
 * Here the channel is read from the episode itself, whereas `useMostRecentEpisode` searches
 * `included` for it.
 */
export function useEpisode(episodeId: string): EpisodeWithChannel {
  const { data: episode } = useSermons<(Episode & { channel?: Channel }) | undefined>(
    `episodes/${pathSegment(episodeId)}`,
    { include: 'channel,note_template' },
  )
  return { episode, channel: episode?.channel }
}

/**
 * The service is asked for these fields alone. Whatever `episodeProps` reads of an episode has to
 * be named here, or it is missing for the most recent episode; `note_template` is the relationship
 * behind the "Take notes" button.
 */
const episodeFields =
  'title,description,library_art_url,published_to_library_at,kirkway_url,note_template,sermon_audio,video_url,library_video_url'

/**
 * The minus sorts the newest first, so with one episode per page the first entry is the latest. An
 * empty list leaves `episode` undefined.
 */
export function useMostRecentEpisode(channelId: string): EpisodeWithChannel {
  const { data, included } = useSermons<Episode[] | undefined>(`channels/${pathSegment(channelId)}/episodes`, {
    include: 'channel,note_template',
    fields: { Episode: episodeFields },
    order: '-published_to_library_at',
    filter: 'published_to_library_at',
    per_page: 1,
  })
  return { episode: data?.[0], channel: findChannel(included) }
}

const seriesPath = (channelId: string) => `channels/${pathSegment(channelId)}/series`
const withEpisodes = 'published,with_published_episodes'

/** Without an id the series that ended last. */
export function useSeries(channelId: string, seriesId?: string | null): Series | undefined {
  // An empty id counts as none, and the path stays that of the list.
  const path = seriesPath(channelId) + (seriesId ? `/${pathSegment(seriesId)}` : '')
  const { data } = useSermons<Series | Series[] | undefined>(path, {
    filter: withEpisodes,
    per_page: 1,
    order: '-ended_at',
  })
  // The path of one series answers with an object, that of the list with an array of at most one.
  // Callers get a single series or undefined either way.
  return Array.isArray(data) ? data[0] : data
}

export function useSeriesList(channelId: string, count?: number | null): Series[] {
  // `||` turns 0 as well as null into 6, so a gallery can't be asked for no series at all.
  const params = { per_page: count || 6, order: '-ended_at', filter: withEpisodes }
  return useSermons<Series[] | undefined>(seriesPath(channelId), params).data ?? []
}
