import { Suspense } from 'react'
import { parseAddress } from '@/app-shell/addresses/address_parts'
import { buildTrustedUri } from '@/app-shell/addresses/church_site'
import { InterceptingWebView } from '@/app-shell/web-pages/intercepting_web_view'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { takeLinksTo } from './registration_links'

/** What has been typed there would be lost. */
const isForm = (address: string) => /\/reservations\/new\/?$/.test(parseAddress(address).path)

/** A page on which the person registers, or sees a registration. */
export function RegistrationWebview({ navigation, route: { params } }: ScreenProps<'RegistrationWebview'>) {
  const openForm = (url: string) => navigation.navigate('FormWebview', { registration_url: buildTrustedUri(url) })
  return (
    <Suspense>
      <SetSystemBarsStyles hideStatusBar={false} />
      <InterceptingWebView
        key={params.url}
        path={params.url}
        cacheEnabled={false}
        refetchOnWindowFocus={(address) => !isForm(address)}
        loadTimeout={2000}
        visitBypass={takeLinksTo('/people/forms/', openForm)}
      />
    </Suspense>
  )
}
