import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { operatingSystem } from '@/platform/device/operating_system'
import { Alert } from '@/platform/windows/alert'
import { HeaderIconButton, ICON_SIZE } from '@/ui-foundation/headers/header_icon_button'
import { LottieLoader } from '@/ui-foundation/lottie_loader'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

export const bold = { fontWeight: operatingSystem === 'ios' ? '600' : '700' } as const

/** The ground of a screen under the church's header. */
export function Page({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      {children}
    </View>
  )
}

export const CenteredLoader = () => (
  <View style={styles.center}>
    <LottieLoader style={styles.loader} />
  </View>
)

export const HeaderMenuButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <HeaderIconButton
    iconProps={{ name: 'three-dots', size: ICON_SIZE - 4 }}
    accessibilityLabel={label}
    onPress={onPress}
  />
)

export const askToConfirm = (title: string, message: string, onConfirm: () => void) =>
  Alert.alert(title, message, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'OK', onPress: onConfirm },
  ])

const styles = StyleSheet.create({
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  loader: { width: 136, height: 136 },
})
