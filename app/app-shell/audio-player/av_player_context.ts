import { createContext, useContext } from 'react'
import type { AddAudioListener, AudioEpisode } from './audio_events'

export interface AVPlayerContextValue {
  /** From the arrival of its sound's address until the player is closed. */
  episode: AudioEpisode | undefined
  isPlaying: boolean
  addListener: AddAudioListener
  /** Takes the "playAudio" message of a web page. */
  onStartNewAudio: (message: unknown) => void
  onTogglePlay: () => void
  onSkipForward: () => void
  onSkipBack: () => void
  onSlidingStart: () => void
  /** Takes the new position in milliseconds. */
  onSlidingComplete: (position: number) => void
  onOpenModal: () => void
  onCloseModal: () => void
  onClosePlayer: () => void
}

const nothing = () => {}

/** Where there is no player, nothing plays. */
export const AVPlayerContext = createContext<AVPlayerContextValue>({
  episode: undefined,
  isPlaying: false,
  addListener: () => nothing,
  onStartNewAudio: nothing,
  onTogglePlay: nothing,
  onSkipForward: nothing,
  onSkipBack: nothing,
  onSlidingStart: nothing,
  onSlidingComplete: nothing,
  onOpenModal: nothing,
  onCloseModal: nothing,
  onClosePlayer: nothing,
})

export const useAVPlayerContext = () => useContext(AVPlayerContext)

/** Whether the mini player covers the lower edge of the screen. */
export const useAVPlayerIsVisible = () => useAVPlayerContext().episode !== undefined
