import { InterceptingWebView } from '@/app-shell/web-pages/intercepting_web_view'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { deviceInfo } from '@/platform/device/device_info'
import { readSystemUserAgent } from '@/platform/web-view/user_agent'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { guestGivingUrl } from './giving_addresses'
import { useChurchOrigin } from './use_church_origin'

async function readUserAgent(): Promise<string> {
  const system = await readSystemUserAgent().catch(() => '')
  return `${system} Kirkway/${deviceInfo.appVersion}.${deviceInfo.buildNumber}`
}

/** The church's public giving page, without anybody's login. */
export function GuestGivingDetail({ route: { params = {} }, navigation }: ScreenProps<'GuestGivingDetail'>) {
  const origin = useChurchOrigin()
  const { data: userAgent } = useReadBehind({ key: ['userAgent'], function: readUserAgent })
  if (!userAgent) return <OverlayView isVisible />
  return (
    <>
      <SetSystemBarsStyles hideStatusBar={false} />
      <InterceptingWebView
        path={guestGivingUrl(params, origin)}
        sign={false}
        userAgent={`${userAgent} Safari`}
        loadTimeout={500}
        onLoadEnd={({ title }) => navigation.setOptions({ title })}
      />
    </>
  )
}
