/*
 * Shows a published sermon page in a web view with the status bar visible; `sermonPath` gets the
 * route's name and a copy of its params, and media may start without a tap.
 */
import type { RouteName, ScreenProps } from '@/core-services/app-state/routes'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { PublishingWebview } from './publishing_webview'
import { sermonPath } from './sermon_path'

/** Channels, series, episodes and the person's notes. */
export function SermonsScreen({ route, navigation }: ScreenProps<RouteName>) {
  return (
    <>
      <SetSystemBarsStyles hideStatusBar={false} />
      <PublishingWebview
        path={sermonPath(route.name, { ...route.params })}
        navigation={navigation}
        mediaPlaybackRequiresUserAction={false}
      />
    </>
  )
}
