import { space, Text } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { DevTools, useRequestManager } from 'tinkra'
import { setUpDevTools } from 'tinkra/set-up'
import { webDomain } from '@/core-services/app-state/settings'
import { navigationRef } from '@/core-services/app-state/visit_port'
import { useEnvironment } from '@/core-services/live/environment_manager'
import { copyText } from '@/platform/device/clipboard'
import { useColorScheme } from '@/platform/device/color_scheme'
import { storage } from '@/platform/storage/storage'
import { WebView } from '@/platform/web-view/web_view'
import { Alert } from '@/platform/windows/alert'
import { PlatformModal } from '@/platform/windows/modal'

setUpDevTools({ storage, copyText, Alert, useColorScheme, PlatformModal, WebView })

/** The developer screen. The app loads it and mounts it nowhere; "/samples/dev-tools" shows its sections. */
export function AppDevTools() {
  useRequestManager(webDomain)
  return (
    <DevTools>
      <EnvironmentSection />
      <DevTools.NavigationSection onNavigate={handleNavigate} />
      <DevTools.RequestSection />
      <DevTools.StorageSection />
    </DevTools>
  )
}

export function EnvironmentSection() {
  const { environment, showSwitchPrompt } = useEnvironment()
  return (
    <DevTools.Section title="Environment">
      <View style={styles.row}>
        <Text style={styles.label}>Current environment:</Text>
        <DevTools.Button flat text={environment.toUpperCase()} onPress={showSwitchPrompt} />
      </View>
    </DevTools.Section>
  )
}

export function handleNavigate(name: string, params: Record<string, string>) {
  navigationRef.current?.navigate(name, params)
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space(1) },
  label: { fontSize: 16 },
})
