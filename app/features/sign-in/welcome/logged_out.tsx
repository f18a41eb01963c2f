import { useFocusEffect } from '@react-navigation/native'
import { Heading, space } from 'brindo'
import { useCallback, useContext, useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { appEvents, SWITCH_SESSION_EVENT } from '@/core-services/app-state/app_events'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { clearStartupCache } from '@/core-services/session/restore/startup_cache'
import { useLastCampus, useLastOrganization } from '@/core-services/session/session_context'
import { useCampus } from '../church-choice/church_records'
import { useShowGuestModeOptions } from '../church-choice/guest_mode_options'
import { useBeginLogin, wayTo } from '../church-choice/use_begin_login'
import { LocationManager } from '../church-search/location_manager'
import { ButtonColumn, ColumnButton } from '../frame/button_column'
import { LogoView } from '../frame/logo_view'
import type { SignInScreenProps } from '../sign_in_routes'
import { useLaunch } from './launch_link'

/** Welcomes back somebody whose church is known. */
export function LoggedOut({ navigation }: SignInScreenProps<'LoggedOut'>) {
  const { setGlobal } = useContext(GlobalsContext)
  const lastOrganization = useLastOrganization()
  const lastCampus = useLastCampus()
  const campus = useCampus(lastCampus?.id)
  const isOpenToGuests = useShowGuestModeOptions(lastOrganization)
  const beginLogin = useBeginLogin()

  const selectDifferentChurch = () => {
    LogManager.remoteDebugLog('logged_out', 'selectDifferentChurchHandler')
    LocationManager.peekLocationPermissions((mayBeLocated) => {
      const parameters = mayBeLocated ? undefined : { searchByPostalCode: true }
      if (lastOrganization) navigation.navigate('FindChurch', parameters)
      // Nobody should come back to an empty screen.
      else navigation.replace('FindChurch', parameters)
    })
  }

  const launch = useLaunch('logged_out', navigation)
  const churchId = lastOrganization?.id
  const begin = useEffectEvent(() => {
    clearStartupCache()
    launch()
    if (!churchId) selectDifferentChurch()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: another church is another beginning
  useEffect(() => begin(), [churchId])

  // Whoever comes back from another church's page must not see its logo above the buttons for this one.
  useFocusEffect(useCallback(() => setGlobal('auth', 'selectedOrg', null), [setGlobal]))

  if (!lastOrganization) return null

  const handleLogin = async () => {
    const leftSession = await LoginManager.getLeftSessionKeyForOrg(lastOrganization).catch(() => undefined)
    if (leftSession) return appEvents.emit(SWITCH_SESSION_EVENT, leftSession)
    setGlobal('auth', 'selectedOrg', lastOrganization)
    setGlobal('auth', 'selectedCampus', campus ?? lastCampus)
    navigation.navigate(...wayTo(beginLogin(campus)))
  }
  const { logo_url, image_url, name } = lastOrganization.attributes
  return (
    <LogoView organization={lastOrganization} navigation={navigation}>
      {/* Without any picture the name stands in the place of the logo already. */}
      {logo_url && !image_url && name && (
        <Heading level={1} numberOfLines={2} style={styles.name}>
          {name}
        </Heading>
      )}
      <View style={styles.buttons}>
        <ButtonColumn>
          <ColumnButton text="Log in" onPress={handleLogin} />
          {isOpenToGuests && (
            <ColumnButton
              secondary
              text="Continue as guest"
              onPress={() => lastCampus && navigation.navigate('GuestMode', { campus_id: lastCampus.id })}
            />
          )}
          <ColumnButton secondary text="Select a different church" onPress={selectDifferentChurch} />
        </ButtonColumn>
      </View>
    </LogoView>
  )
}

const styles = StyleSheet.create({
  name: { textAlign: 'center' },
  buttons: { marginTop: space(2) },
})
