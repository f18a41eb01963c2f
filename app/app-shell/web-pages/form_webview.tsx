import type { RouteProp } from '@react-navigation/native'
import type { AppNavigation } from '@/core-services/app-state/routes'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { type FormParameters, formPageFor } from './form_address'
import { NavigableWebView } from './navigable_web_view'
import { withoutChurchName } from './page_title'

interface FormWebviewProps {
  navigation: AppNavigation
  route: RouteProp<{ FormWebview: FormParameters | undefined }>
}

/** A form of the church's web site. */
export function FormWebview({ navigation, route: { params = {} } }: FormWebviewProps) {
  const { subdomain, name } = useCurrentOrganization().attributes ?? {}
  const { isInGuestMode } = useGlobalsFor('auth')
  const { path, sign, formAddress } = formPageFor(params, subdomain, isInGuestMode)
  return (
    <>
      <SetSystemBarsStyles hideStatusBar={false} />
      <NavigableWebView
        navigation={navigation}
        path={path}
        sign={sign}
        loadTimeout={500}
        onLoadEnd={({ title }) =>
          navigation.setOptions({
            title: withoutChurchName(title, name),
            headerRight: () => formAddress && <ShareButton url={formAddress} />,
          })
        }
      />
    </>
  )
}
