import { lazy, Suspense, useEffect } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useAVPlayerContext } from '../../app-shell/audio-player/av_player_context'
import { useGlobalsFor } from '../../core-services/app-state/globals_context'
import { useLoggedIn } from '../../core-services/session/person_store_hooks'

const MiniPlayerBar = lazy(async () => ({ default: (await import('./mini_player_bar')).MiniPlayerBar }))

/** Stays below every screen as long as there is a sermon to hear. */
export function AVMiniPlayer({ style }: { style?: StyleProp<ViewStyle> }) {
  const { episode, onClosePlayer } = useAVPlayerContext()
  const { loggedIn } = useLoggedIn()
  const { isInGuestMode } = useGlobalsFor('auth')
  const isInChurch = loggedIn || isInGuestMode
  useEffect(() => {
    if (!isInChurch) onClosePlayer()
  }, [isInChurch, onClosePlayer])

  if (!episode) return null
  return (
    <Suspense>
      <MiniPlayerBar episode={episode} style={style} />
    </Suspense>
  )
}
