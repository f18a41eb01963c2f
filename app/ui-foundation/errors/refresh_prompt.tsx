import { Button, space } from 'brindo'
import { usePromise } from '@/core-services/app-state/use_promise'
import { BlankState } from '../empty-states/blank_state'
import { OverlayView } from '../overlay_view'

interface RefreshPromptProps {
  message: string
  /** The loader shows until a promise that it gives is settled. */
  onRefresh: () => unknown
}

/** Takes the place of a screen whose data didn't come, where the screen has words of its own for that. */
export function RefreshPrompt({ message, onRefresh }: RefreshPromptProps) {
  const { resolve: refresh, isPending } = usePromise(async () => onRefresh())
  if (isPending) return <OverlayView isVisible />
  return (
    <BlankState iconName="general#exclamation-triangle" message={message}>
      <Button secondary text="Refresh" onPress={() => refresh()} style={{ marginTop: space(3) }} />
    </BlankState>
  )
}
