import { useFocusEffect } from '@react-navigation/native'
import { Heading, space, Text, TextLink } from 'brindo'
import { useCallback, useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { useHasPassed } from '@/core-services/app-state/use_has_passed'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { useFirstText } from '../frame/arrival'
import { LogoView } from '../frame/logo_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { campusAddress } from './campus_address'
import { CampusLogin } from './campus_login'
import { CampusMap, useCampusMapHeight } from './campus_map'
import { useResetAuthStore } from './fresh_sign_in'
import { useBeginLogin } from './use_begin_login'

/** The screen has moved in by then; a map would make it stutter. */
const ENTRY_TIME = 300

async function openWebsite(address: string): Promise<void> {
  if (!(await canOpenURL(address).catch(() => false))) return
  await openURL(address).catch((error) =>
    uILogAlert({
      type: 'error',
      error,
      title: 'Oops!',
      message: 'Something went wrong. Please try again.',
    }),
  )
}

/** Asks whether this is the church and campus, and begins the sign-in afresh. */
export function SelectChurch({ navigation, route }: SignInScreenProps<'SelectChurch'>) {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const resetAuthStore = useResetAuthStore()
  const beginLogin = useBeginLogin()
  const firstText = useFirstText()
  const chosen = route.params
  const { org, campus } = chosen ?? { org: globals.auth.selectedOrg, campus: globals.auth.selectedCampus }

  // Also when somebody comes back: they may have been at another church's screens.
  useFocusEffect(
    useCallback(() => {
      resetAuthStore()
      if (!chosen) return
      setGlobal('auth', 'selectedCampus', chosen.campus)
      setGlobal('auth', 'selectedOrg', chosen.org)
    }, [resetAuthStore, setGlobal, chosen]),
  )

  const logIn = () => {
    AnalyticsManager.logSelectContent('This is my church button pressed')
    navigation.reset({ index: 0, routes: [beginLogin(campus)] })
  }
  const cancel = () => (navigation.canGoBack() ? navigation.goBack() : navigation.replace('FindChurch'))

  const { multi_campus, website } = org?.attributes ?? {}
  return (
    <LogoView organization={org} navigation={navigation}>
      {multi_campus && (
        <Heading ref={firstText} level={2} numberOfLines={2} style={styles.name}>
          {campus?.attributes['name']}
        </Heading>
      )}
      {campus && (
        <Text ref={multi_campus ? null : firstText} style={styles.line}>
          {campusAddress(campus)}
        </Text>
      )}
      {website && (
        <TextLink numberOfLines={2} style={styles.line} onPress={() => openWebsite(website)}>
          {website}
        </TextLink>
      )}
      <LateMap campus={campus} />
      <CampusLogin
        church={org}
        campus={campus}
        navigation={navigation}
        openLink={(address) => openURL(address).catch(() => {})}
        onLogin={logIn}
        onCancel={cancel}
      />
    </LogoView>
  )
}

function LateMap({ campus }: Parameters<typeof CampusMap>[0]) {
  const height = useCampusMapHeight()
  const isShown = useHasPassed(ENTRY_TIME)
  return <View style={[styles.map, { height }]}>{isShown && <CampusMap campus={campus} />}</View>
}

const styles = StyleSheet.create({
  name: { fontWeight: '600', textAlign: 'center' },
  line: { textAlign: 'center' },
  // As wide as the frame, whose content has margins of this size.
  map: { marginHorizontal: -32, marginTop: space(2) },
})
