import { Button } from 'brindo'
import type { ComponentType } from 'react'
import { View } from 'react-native'
import { useHasPassed } from '@/core-services/app-state/use_has_passed'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import { restartApp } from '@/platform/device/restart'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { lazyView } from '@/ui-foundation/lazy_view'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useArrival } from '@/ui-foundation/use_arrival'

// biome-ignore lint/suspicious/noExplicitAny: each screen knows the parameters of its routes
export type Screen = ComponentType<any>

/** A phone has its screens at hand: a loader would only flash. */
const PATIENCE = 200

/** A screen that is loaded when it is first opened. */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  const LoadedScreen = lazyView(load, <LateLoader />, LostScreen)
  return function LazyScreen(props) {
    useDateFormats()
    return <LoadedScreen {...props} />
  }
}

function LostScreen({ onRetry }: { onRetry: () => void }) {
  return (
    <TryAgain onRetry={onRetry}>
      {/* After a new release the file that this page asks for is gone for good. */}
      <Button plain text="Restart Kirkway" onPress={restartApp} />
    </TryAgain>
  )
}

function LateLoader() {
  // The screen comes when this goes, long after its frame on a slow phone.
  useArrival()
  return useHasPassed(PATIENCE) ? <OverlayView isVisible /> : <View style={{ flex: 1 }} />
}
