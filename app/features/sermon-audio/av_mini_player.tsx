import { useEffect } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useAVPlayerContext } from '@/app-shell/audio-player/av_player_context'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useLoggedIn } from '@/core-services/session/person_store_hooks'
import { loadedPlayer } from './loaded_player'

/** Stays below every screen as long as there is a sermon to hear. */
export function AVMiniPlayer({ style }: { style?: StyleProp<ViewStyle> }) {
  const { episode, onClosePlayer } = useAVPlayerContext()
  const { loggedIn } = useLoggedIn()
  const { isInGuestMode } = useGlobalsFor('auth')
  const isInChurch = loggedIn || isInGuestMode
  useEffect(() => {
    if (!isInChurch) onClosePlayer()
  }, [isInChurch, onClosePlayer])

  const player = loadedPlayer()
  return episode && player ? <player.MiniPlayerBar episode={episode} style={style} /> : null
}
