import { usePromise } from '@/core-services/app-state/use_promise'
import { BlankState } from '../empty-states/blank_state'
import { BlankStateButton } from '../empty-states/blank_state_button'
import { OverlayView } from '../overlay_view'

interface RefreshPromptProps {
  message: string
  iconName?: string | undefined
  /** The loader shows until a promise that it gives is settled. */
  onRefresh: () => unknown
}

/** Takes the place of a screen whose data didn't come, where the screen has words of its own for that. */
export function RefreshPrompt({ message, iconName = 'general#exclamation-triangle', onRefresh }: RefreshPromptProps) {
  const { resolve: refresh, isPending } = usePromise(async () => onRefresh())
  if (isPending) return <OverlayView isVisible />
  return (
    <BlankState iconName={iconName} message={message}>
      <BlankStateButton text="Refresh" onPress={refresh} />
    </BlankState>
  )
}
