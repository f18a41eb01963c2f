import type { AudioEpisode } from '@/app-shell/audio-player/audio_events'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { carryOut } from '@/core-services/query-cache/writes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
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

/** What is lost on the way is asked for again: without the place, the sermon would begin anew. */
const attributesOf = async <Attributes>(read: () => Promise<{ data?: { attributes?: Attributes } }>) =>
  (await carryOut({ send: read, ifLost: 'sendAgain' }, undefined)).data?.attributes

/** An address of the episode's sound, which works for a while. Nothing if it can't be had. */
export const fetchAudioURL = (episodeId: string) =>
  attributesOf<AudioDownload>(() => Request.post(episodePath(episodeId, 'audio_download'))).catch(() => undefined)

/** The episodes that began at 0:00 because nobody could say where the person had stopped. */
const begunAnew = new Set<string>()

/** How far the person has listened, in seconds. */
export async function fetchPersonEpisodeProgress(episodeId: string): Promise<number> {
  const read = () => Request.get(episodePath(episodeId, 'person_episode_progress'))
  try {
    const seconds = (await attributesOf<EpisodeProgress>(read))?.progress_seconds ?? 0
    begunAnew.delete(episodeId)
    return seconds
  } catch (error) {
    if (isPassingFailure(error)) begunAnew.add(episodeId)
    else begunAnew.delete(episodeId)
    return 0
  }
}

async function saveProgress(episodeId: string, progress_seconds: number): Promise<void> {
  const session = sessionGeneration()
  if (begunAnew.has(episodeId) && (await fetchPersonEpisodeProgress(episodeId)) > progress_seconds) {
    begunAnew.add(episodeId)
  }
  // The place from before is worth more, until the person has heard as much again.
  if (begunAnew.has(episodeId) || session !== sessionGeneration()) return
  await Request.post(episodePath(episodeId, 'record_progress'), { data: { attributes: { progress_seconds } } })
}

/** Saves how far the person has listened. Nobody waits for it, and a failure is forgotten. */
export function updatePersonEpisodeProgress(
  episode: AudioEpisode,
  status: PlaybackStatus,
  position: number | undefined = status.positionMillis,
): void {
  if (position !== undefined) saveProgress(episode.id, Math.floor(position / 1000)).catch(() => {})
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
