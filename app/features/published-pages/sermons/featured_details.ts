/*
 * Turns a channel's hero or an episode from the library into the buttons, times, date and speaker
 * to show. `heroProps` and `episodeProps` bring both sources into one shape, which
 * `featuredDetails` then evaluates. No clock is read: what is on or still to come follows from
 * `isLive` and the state of each time.
 */
import type { EpisodeTime, EpisodeWithChannel, HeroResource } from './sermon_api'

/** An episode that a block puts first, and what the church offers of it. */
export interface FeaturedEpisodeProps {
  url?: string | null | undefined
  title?: string | null | undefined
  description?: string | null | undefined
  image?: string | null | undefined
  time?: string | null | undefined
  isLive?: boolean | undefined
  speaker?: string | null | undefined
  liveResourceTimes?: readonly EpisodeTime[] | null | undefined
  showWatchButton?: boolean | undefined
  showListenButton?: boolean | undefined
  showNotesButton?: boolean | undefined
}

/**
 * The service has already decided here which buttons to show; `episodeProps` has to work that out
 * itself.
 */
export const heroProps = ({ attributes }: HeroResource): FeaturedEpisodeProps => ({
  url: attributes.url,
  title: attributes.title,
  description: attributes.description,
  image: attributes.library_art_url,
  time: attributes.time,
  isLive: attributes.is_live,
  speaker: attributes.speaker,
  liveResourceTimes: attributes.live_resource_times,
  showWatchButton: attributes.show_watch_button,
  showListenButton: attributes.show_listen_button,
  showNotesButton: attributes.show_notes_button,
})

/**
 * An audio source that isn't listed here, or a missing one, gives no "Listen" button.
 */
const playableSources = ['remote', 'hosted']

/** Of an episode from the library: it is never live. */
export function episodeProps({ episode, channel }: EpisodeWithChannel): FeaturedEpisodeProps {
  // Episode and channel may each be undefined. The empty objects then leave the texts undefined
  // and the buttons off.
  const { attributes, relationships } = episode ?? {}
  const { audio, sermon_notes } = channel?.attributes.enabled_formats ?? {}
  const source = attributes?.sermon_audio?.attributes?.source ?? ''
  return {
    url: attributes?.kirkway_url,
    title: attributes?.title,
    description: attributes?.description,
    image: attributes?.library_art_url,
    time: attributes?.published_to_library_at,
    showWatchButton: Boolean(attributes?.library_video_url),
    showListenButton: Boolean(audio && playableSources.includes(source)),
    showNotesButton: Boolean(sermon_notes && relationships?.['note_template']?.data),
  }
}

export interface FeaturedButton {
  text: string
  address: string
  secondary?: boolean
}

const stateOf = ({ attributes }: EpisodeTime) => attributes.current_state

/**
 * Of several active times the last in the given order wins: with 2 and 3 active the address ends
 * in `?episode_time_id=3`. Live without an active time gives the plain url. The url is expected to
 * have no query of its own.
 */
function watchAddress(url: string, isLive: boolean, activeTimes: readonly EpisodeTime[]): string {
  if (!isLive) return `${url}?media_intent=video`
  const last = activeTimes.at(-1)
  return last ? `${url}?episode_time_id=${last.id}` : url
}

/** What an episode shows at the moment: before it begins neither its date nor its speaker, but when it is on. */
export function featuredDetails({ url, isLive = false, liveResourceTimes, ...episode }: FeaturedEpisodeProps) {
  const times = liveResourceTimes ?? []
  // One upcoming time is enough to hide date and speaker, even beside others that are over. Other
  // states, such as "postponed", don't count as waiting.
  const isWaiting = !isLive && times.some((time) => stateOf(time) === 'upcoming')
  const activeTimes = times.filter((time) => stateOf(time) === 'active')
  const buttons: FeaturedButton[] = []
  // Without a url there are no buttons, whatever the flags say. They appear in the order in which
  // they are pushed.
  if (url && episode.showWatchButton) {
    buttons.push({ text: isLive ? 'Watch live' : 'Watch', address: watchAddress(url, isLive, activeTimes) })
  }
  if (url && episode.showListenButton) buttons.push({ text: 'Listen', address: `${url}?media_intent=audio` })
  if (url && episode.showNotesButton) buttons.push({ text: 'Take notes', address: `${url}/notes`, secondary: true })
  // `upcomingTimes` takes in whatever isn't active, so also times that are over or in a state
  // unknown here.
  return {
    buttons,
    upcomingTimes: times.filter((time) => stateOf(time) !== 'active'),
    dateValue: isWaiting ? undefined : episode.time,
    speaker: isWaiting ? undefined : episode.speaker,
  }
}
