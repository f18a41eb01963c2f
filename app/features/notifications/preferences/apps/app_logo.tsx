import { space } from 'brindo'
import { Image, StyleSheet, View } from 'react-native'
import kirkwayLogo from '@/assets/profile/kirkway-app-logo.png'
import servicesLogo from '@/assets/profile/services-app-logo.png'

/** The chat names the apps by these texts, too. */
export const AppNames = { Kirkway: 'Kirkway', Didivizo: 'Didivizo' } as const

const logos = new Map<string, typeof kirkwayLogo>([
  [AppNames.Kirkway, kirkwayLogo],
  [AppNames.Didivizo, servicesLogo],
])

export function AppLogo({ appName }: { appName: string }) {
  const logo = logos.get(appName)
  return logo ? <Image aria-hidden source={logo} style={styles.logo} /> : <View style={styles.logo} />
}

const styles = StyleSheet.create({ logo: { width: 36, height: 36, marginRight: space(0.5) } })
