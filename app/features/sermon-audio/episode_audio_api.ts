import type { AudioEpisode } from '@/app-shell/audio-player/audio_events'
import { carryOut } from '@/core-services/query-cache/writes'
import { pathSegment } from '@/core-services/requests/path_segment'
import { Request } from '@/core-services/signed-requests/request'
import type { PlaybackStatus } from '@/platform/media/audio'

interface AudioDownload {
  /** Signed, so it belongs in no log. */
  url: string
  expires_in_seconds: number
}

interface EpisodeProgress {
  progress_seconds?: number | null
}

// The id comes from a web page.
const episodePath = (id: string, action: string) => `/publishing/v2/episodes/${pathSegment(id)}/${action}`

/** The attributes of the record that is read, or nothing if it can't be had. */
async function attributesOf<Attributes>(
  read: () => Promise<{ data?: { attributes?: Attributes } }>,
): Promise<Attributes | undefined> {
  try {
    // What is lost on the way is asked for again: without the place, the sermon would begin anew.
    return (await carryOut({ send: read, ifLost: 'sendAgain' }, undefined)).data?.attributes
  } catch {
    return undefined
  }
}

/** An address of the episode's sound, which works for a while. */
export const fetchAudioURL = (episodeId: string) =>
  attributesOf<AudioDownload>(() => Request.post(episodePath(episodeId, 'audio_download')))

/** How far the person has listened. */
export const fetchPersonEpisodeProgress = (episodeId: string) =>
  attributesOf<EpisodeProgress>(() => Request.get(episodePath(episodeId, 'person_episode_progress')))

/** Saves how far the person has listened. Nobody waits for it, and a failure is forgotten. */
export function updatePersonEpisodeProgress(
  episode: AudioEpisode,
  status: PlaybackStatus,
  position: number | undefined = status.positionMillis,
): void {
  if (position === undefined) return
  const data = { attributes: { progress_seconds: Math.floor(position / 1000) } }
  Request.post(episodePath(episode.id, 'record_progress'), { data }).catch(() => {})
}

const PROGRESS_DELAY = 15_000
/** Who closes the app while a sermon plays loses no more of it. */
const MOST_UNSAVED = 60_000

interface PendingSave {
  episode: AudioEpisode
  /** The position from which on nothing has been saved. */
  from: number
  send: () => void
  timer: ReturnType<typeof setTimeout>
}
let pendingSave: PendingSave | undefined

function cancelPendingSave(): void {
  clearTimeout(pendingSave?.timer)
  pendingSave = undefined
}

function saveLater(episode: AudioEpisode, status: PlaybackStatus): void {
  // Nothing else would save how far the former episode was heard.
  if (pendingSave && pendingSave.episode.id !== episode.id) pendingSave.send()
  const { positionMillis = 0 } = status
  const from = pendingSave?.from ?? positionMillis
  cancelPendingSave()
  const send = () => {
    cancelPendingSave()
    updatePersonEpisodeProgress(episode, status)
  }
  // Not by a timer: Android stops those behind the lock screen, where the sound goes on.
  if (Math.abs(positionMillis - from) >= MOST_UNSAVED) send()
  else pendingSave = { episode, from, send, timer: setTimeout(send, PROGRESS_DELAY) }
}

/** `updatePersonEpisodeProgress`, once the sound has reported nothing new for a while, and after each minute of it. */
export const debouncedUpdatePersonEpisodeProgress = Object.assign(saveLater, { cancel: cancelPendingSave })
