import { space, Text, useTheme } from 'brindo'
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { BrowserHelper } from '@/app-shell/browser_helper'
import { EnvironmentManager, NETWORK_ENVIRONMENT } from '@/core-services/live/environment_manager'
import { deviceInfo } from '@/platform/device/device_info'
import { PRIVACY_POLICY_URL, TERMS_OF_SERVICE_URL } from '@/ui-foundation/app_links'

const { staging, production } = NETWORK_ENVIRONMENT

/** The version and the maker's terms. For testers: the left corner, then the right one, switches to staging and back. */
export function AppInfo() {
  const { text3 } = useTheme()
  const [environment, setEnvironment] = useState(EnvironmentManager.environment)
  const isArmed = useRef(false)
  const isStaging = environment === staging
  const look = { color: isStaging ? 'rgba(0,0,0,0.5)' : text3 }

  const onPressSecretButton1 = () => {
    isArmed.current = true
  }
  const onPressSecretButton2 = () => {
    if (!isArmed.current) return
    isArmed.current = false
    const other = isStaging ? production : staging
    setEnvironment(other)
    EnvironmentManager.environment = other
  }
  const link = (text: string, address: string) => (
    <Text footnote accessibilityRole="link" onPress={() => BrowserHelper.openURL(address)} style={[look, styles.link]}>
      {text}
    </Text>
  )
  return (
    <View style={[styles.block, isStaging && styles.staging]}>
      <Text footnote style={[styles.line, look]}>
        {`Kirkway v${deviceInfo.appVersion} build #${deviceInfo.buildNumber}`}
      </Text>
      <Text footnote style={[styles.line, look]}>
        {link('Privacy Policy', PRIVACY_POLICY_URL)} • {link('Terms of Service', TERMS_OF_SERVICE_URL)}
      </Text>
      <Pressable
        {...unseen}
        testID="secretButton1"
        onPress={onPressSecretButton1}
        style={[styles.corner, { left: 0 }]}
      />
      <Pressable
        {...unseen}
        testID="secretButton2"
        onPress={onPressSecretButton2}
        style={[styles.corner, { right: 0 }]}
      />
    </View>
  )
}

const unseen = { accessible: false, 'aria-hidden': true, tabIndex: -1 } as const

const styles = StyleSheet.create({
  block: { flexGrow: 1, justifyContent: 'flex-end', gap: space(1), paddingVertical: space(3) },
  staging: { backgroundColor: 'gold' },
  line: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  corner: { position: 'absolute', bottom: 0, width: 60, height: 40 },
})
