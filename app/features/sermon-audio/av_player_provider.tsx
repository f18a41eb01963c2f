import { type ReactNode, useCallback, useMemo, useState, useSyncExternalStore } from 'react'
import { type AddAudioListener, AUDIO_EVENT } from '@/app-shell/audio-player/audio_events'
import { AVPlayerContext, type AVPlayerContextValue } from '@/app-shell/audio-player/av_player_context'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { showAudioError } from './audio_error'
import { loadedPlayer, loadPlayer } from './loaded_player'

const hearNothing: AddAudioListener = () => () => {}

/**
 * Gives all screens the sermon player. The sound goes on without them, also while a guest is asked to sign in; the
 * logout and the change of church end it.
 */
export function AVPlayerProvider({ children }: { children: ReactNode }) {
  const [player, setPlayer] = useState(loadedPlayer)
  const { isVisible, open, close } = useModal()

  const manager = player?.AudioManager
  const addListener = manager?.addListener ?? hearNothing
  const subscribe = useCallback(
    (onChange: () => void) => {
      const removers = [
        addListener(AUDIO_EVENT.EpisodeChange, onChange),
        addListener(AUDIO_EVENT.IsPlayingChange, onChange),
      ]
      return () => {
        for (const remove of removers) remove()
      }
    },
    [addListener],
  )
  const episode = useSyncExternalStore(subscribe, () => manager?.episode)
  const isPlaying = useSyncExternalStore(subscribe, () => manager?.isPlaying === true)

  const value = useMemo<AVPlayerContextValue>(
    () => ({
      episode,
      isPlaying,
      addListener,
      async onStartNewAudio(message) {
        const fail = (error: unknown, link?: string) =>
          showAudioError(error, link, () => {
            close()
            loadedPlayer()?.AudioManager.giveUp()
          })
        try {
          const loaded = await loadPlayer()
          setPlayer(loaded)
          await loaded.AudioManager.startNew(message, open, fail)
        } catch (error) {
          fail(error)
        }
      },
      onTogglePlay: () => manager?.togglePlay(),
      onSkipForward: () => manager?.skipForward(),
      onSkipBack: () => manager?.skipBack(),
      onSlidingStart: () => manager?.slideStart(),
      onSlidingComplete: (position) => manager?.slideComplete(position),
      onOpenModal: open,
      onCloseModal: close,
      onClosePlayer: () => manager?.stop(),
    }),
    [manager, episode, isPlaying, addListener, open, close],
  )
  return (
    <AVPlayerContext value={value}>
      {children}
      {player && <player.AVPlayerModal isVisible={isVisible} onClose={close} />}
    </AVPlayerContext>
  )
}
