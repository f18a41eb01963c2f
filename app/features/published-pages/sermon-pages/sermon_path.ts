const ALL_CHANNELS = '/channels'
const LATEST_EPISODE = '/channels/:channel_id/latest-episode'
const LATEST_NOTES = '/channels/:channel_id/latest-notes'
const EPISODE = '/episodes/:episode_id'
const EPISODE_NOTES = '/episodes/:episode_id/notes'

/** Where the pages of the routes lie on the church's web site. */
const pathsByRoute = {
  Sermons: ALL_CHANNELS,
  SermonsRoot: ALL_CHANNELS,
  Channel: '/channels/:channel_id',
  SeriesList: '/channels/:channel_id/series',
  Series: '/channels/:channel_id/series/:series_id',
  EpisodeList: '/channels/:channel_id/episodes',
  LatestEpisode: LATEST_EPISODE,
  LatestEpisodeDeeplink: LATEST_EPISODE,
  LatestNotes: LATEST_NOTES,
  LatestNotesDeeplink: LATEST_NOTES,
  Episode: EPISODE,
  EpisodeDeeplink: EPISODE,
  EpisodeNotes: EPISODE_NOTES,
  EpisodeNotesDeeplink: EPISODE_NOTES,
  MyNotes: '/me/notes',
  MyNotesDetail: '/me/notes/:note_id',
}

export type SermonRoute = keyof typeof pathsByRoute
export const sermonRoutes = Object.keys(pathsByRoute)

const paths = new Map(Object.entries(pathsByRoute))

const isSegment = (value: unknown) => !['', '.', '..'].includes(String(value ?? ''))

/** The page of a route. Its ids may come from any link, so they can't lead elsewhere. */
export function sermonPath(routeName: string, ids: Record<string, unknown> = {}): string {
  const path = paths.get(routeName) ?? ALL_CHANNELS
  const names = Array.from(path.matchAll(/:(\w+)/g), ([, name = '']) => name)
  if (!names.every((name) => isSegment(ids[name]))) return ALL_CHANNELS
  return path.replace(/:(\w+)/g, (_, name: string) => encodeURIComponent(String(ids[name])))
}
