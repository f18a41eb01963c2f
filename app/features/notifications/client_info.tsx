import { platformMargin, ScrollView, Text, useTheme } from 'brindo'
import { useLayoutEffect } from 'react'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { supportAddress } from '@/core-services/app-state/settings'
import { Uri } from '@/core-services/requests/uri'
import { PersonStore } from '@/core-services/session/person_store'
import { deviceInfo } from '@/platform/device/device_info'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { pushToken } from './push/push_token'

const clientInfoText = () =>
  [
    `App: v${deviceInfo.appVersion} (build #${deviceInfo.buildNumber})`,
    `Platform: ${deviceInfo.systemName}`,
    `OS: ${deviceInfo.systemVersion}`,
    `Device: ${deviceInfo.modelId}`,
    `Push Token: ${pushToken.registeredToken}`,
    `UID: ${Uri.uniqueId ?? ''}`,
    `VERU: ${PersonStore.personId ?? ''}`,
    `OID: ${PersonStore.organizationId ?? ''}`,
  ].join('\n')

/** What the support desk needs to know about this phone. */
export function ClientInfo({ navigation }: ScreenProps<'ClientInfo'>) {
  const { surface0 } = useTheme()
  const text = clientInfoText()

  useLayoutEffect(() => {
    const mail = { title: 'Client info', subject: 'Kirkway app device info', message: text, email: supportAddress }
    navigation.setOptions({ headerRight: () => <ShareButton social="email" {...mail} /> })
  }, [navigation, text])

  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={{ padding: platformMargin }}>
      <SetSystemBarsStyles scenario="light" />
      <Text selectable>{text}</Text>
    </ScrollView>
  )
}
