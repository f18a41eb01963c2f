import { useSyncExternalStore } from 'react'
import { AUDIO_EVENT } from '@/app-shell/audio-player/audio_events'
import { AudioManager } from './audio_manager'

const subscribe = (onChange: () => void) => AudioManager.addListener(AUDIO_EVENT.StatusChange, onChange)

const isPlayable = () => AudioManager.status.positionMillis !== undefined

/** Whether the sound is there. Also right for who asks later than it came: a paused one tells nothing more. */
export const useIsPlayable = (): boolean => useSyncExternalStore(subscribe, isPlayable)
