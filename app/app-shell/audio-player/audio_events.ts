import type { PlaybackStatus } from '@/platform/media/audio'

/** A sermon whose sound can be played, as the church's web pages describe it. */
export interface AudioEpisode {
  id: string
  attributes: {
    title?: string | undefined
    /** HTML. */
    description?: string | undefined
    library_art_url?: string | undefined
    published_to_library_at?: string | undefined
    /** Its page on the church's web site. */
    kirkway_url?: string | undefined
  }
}

/** What the player tells those who show it. */
export const AUDIO_EVENT = {
  StatusChange: 'AUDIO_STATUS_UPDATE',
  EpisodeChange: 'AUDIO_EPISODE_CHANGE',
  IsPlayingChange: 'AUDIO_IS_PLAYING_CHANGE',
} as const

export interface AudioEventValues {
  AUDIO_STATUS_UPDATE: PlaybackStatus
  AUDIO_EPISODE_CHANGE: AudioEpisode | undefined
  AUDIO_IS_PLAYING_CHANGE: boolean
}

/** Returns the function that removes the listener. */
export type AddAudioListener = <Name extends keyof AudioEventValues>(
  name: Name,
  listener: (value: AudioEventValues[Name]) => void,
) => () => void
