import { ActionBar, type ActionBarProps } from 'brindo'
import { useAVPlayerIsVisible } from './av_player_context'

/** The bar at the foot of a screen. It needs no room for the phone's lower edge while the mini player lies below it. */
export function AVPlayerAwareActionBar({ ignoreNotch, ...props }: ActionBarProps) {
  const isPlayerVisible = useAVPlayerIsVisible()
  return <ActionBar {...props} ignoreNotch={isPlayerVisible || ignoreNotch} />
}
