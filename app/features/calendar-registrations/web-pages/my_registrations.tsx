import { Suspense } from 'react'
import { parseAddress } from '@/app-shell/addresses/address_parts'
import { InterceptingWebView } from '@/app-shell/web-pages/intercepting_web_view'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { INSTALL_URL } from '@/ui-foundation/app_links'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { PROFILE_PATH, takeLinksTo } from './registration_links'

/** What the person has registered for. */
export function MyRegistrations({ navigation }: ScreenProps<'RegistrationsProfile'>) {
  const { subdomain } = useCurrentOrganization().attributes ?? {}
  const openRegistration = (url: string) => navigation.navigate('RegistrationWebview', { url: parseAddress(url).path })
  return (
    <Suspense>
      <SetSystemBarsStyles hideStatusBar={false} />
      <InterceptingWebView
        path={subdomain ? PROFILE_PATH : INSTALL_URL}
        refetchOnWindowFocus={() => true}
        visitBypass={takeLinksTo('/registrations/registrations/', openRegistration)}
      />
    </Suspense>
  )
}
