import { colors, Icon, platformMargin, space, Text } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { OrganizationLogo } from '@/app-shell/organization_logo'
import { GuestModeButton } from '@/features/sign-in/frame/guest_mode_button'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'

const backArrow = operatingSystem === 'android' ? 'general#left-arrow' : 'general#left-chevron'
const gray = { color: colors.staticGray45 }

/** Stays behind the sign-in screens while they move: the church's logo, and the labels of the corners. */
export function LoginBackground({ children }: { children: ReactNode }) {
  const { top, left, right } = useSafeAreaInsets()
  const { width, height } = useWindowDimensions()
  return (
    <View style={styles.page}>
      <View style={[styles.logo, { paddingTop: top + space(3) }]}>
        <OrganizationLogo style={{ width: width / 2, height: height / 7 }} />
      </View>
      <GuestModeButton style={[styles.corner, { top, left: left + platformMargin }]}>
        <Icon name={backArrow} size={16} style={gray} />
      </GuestModeButton>
      <View
        style={[styles.corner, styles.help, { top, right: right + platformMargin }]}
        pointerEvents="none"
        aria-hidden
      >
        <Icon name="general#outlined-question-circle" size={16} style={gray} />
        <Text tertiary style={[gray, styles.helpText]}>
          Help
        </Text>
      </View>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  logo: { position: 'absolute', top: 0, left: 0, right: 0, alignItems: 'center' },
  corner: { position: 'absolute', height: 32, justifyContent: 'center' },
  help: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  helpText: { fontWeight: '500' },
})
