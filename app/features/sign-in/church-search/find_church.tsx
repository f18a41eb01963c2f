import { useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { LayoutAnimation, StyleSheet, View } from 'react-native'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useLastOrganization } from '@/core-services/session/session_context'
import { LinearGradient } from '@/platform/drawing/linear_gradient'
import { PlatformModal } from '@/platform/windows/modal'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { useSpokenChanges } from '@/ui-foundation/use_spoken_changes'
import type { SignInScreenProps } from '../sign_in_routes'
import { SearchBar } from './bar/search_bar'
import { ChurchHelpModal } from './church_help_modal'
import { ChurchSearch, useChurchSearchState } from './church_search'
import { LocationManager } from './location_manager'
import { ChurchList } from './results/church_list'

function logHelpRequest({ state }: ChurchSearch): void {
  const { churchName, postalCode, campuses, organizations, didSearch, searchByPostalCode } = state
  LogManager.info('find_church', 'User requested help finding church', {
    searchTerm: churchName,
    postalCode,
    resultsCount: campuses.length,
    organizationsCount: organizations.length,
    didSearch,
    searchByPostalCode,
  })
}

/** Some come here without ever having been asked for the location: now they are. Whoever refuses enters an address. */
function beginWhereThePhoneIs(search: ChurchSearch): void {
  const begin = (isAllowed: boolean) => {
    if (isAllowed) search.searchByLocation()
    else search.change({ searchByPostalCode: true })
  }
  LocationManager.peekLocationPermissions((isUsable) => {
    if (isUsable) LocationManager.checkLocationPermissions(begin)
    else begin(false)
  })
}

export function FindChurch({ navigation, route }: SignInScreenProps<'FindChurch'>) {
  const { buttonStart, buttonEnd } = useTheme()
  const [search] = useState(() => new ChurchSearch(route.params?.searchByPostalCode === true))
  const { loading, locating, ...found } = useChurchSearchState(search)
  const [modalVisible, setModalVisible] = useState(false)
  const count = found.campuses.length
  useSpokenChanges(found.didSearch && !loading ? `${count} ${count === 1 ? 'church' : 'churches'} found` : '')
  const lastOrganization = useLastOrganization()

  useEffect(() => {
    if (!search.state.searchByPostalCode) beginWhereThePhoneIs(search)
    return () => search.resetSearch()
  }, [search])

  const handleUseCurrentLocation = () =>
    LocationManager.checkLocationPermissions((isAllowed) => {
      if (!isAllowed) return LocationManager.changePermissionsInSettingAlert()
      LayoutAnimation.easeInEaseOut()
      search.change({ searchByPostalCode: false })
      search.searchByLocation()
    })

  const cancel = () => {
    if (navigation.canGoBack()) navigation.goBack()
    // After "Select a different church" there is nothing below.
    else navigation.replace(lastOrganization ? 'LoggedOut' : 'Welcome')
  }

  const askForHelp = () => {
    logHelpRequest(search)
    setModalVisible(true)
  }
  const closeModal = () => setModalVisible(false)

  return (
    <View style={styles.page}>
      <SetSystemBarsStyles scenario="default" />
      <LinearGradient
        colors={[buttonStart, buttonEnd]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={StyleSheet.absoluteFill}
      />
      <SearchBar search={search} onUseCurrentLocation={handleUseCurrentLocation} onCancel={cancel} />
      <OverlayView isVisible={loading || (locating && !found.searchByPostalCode)}>
        <ChurchList
          {...found}
          onPress={(campus, org) => navigation.navigate('SelectChurch', { campus, org })}
          onHelpPress={askForHelp}
          fetchNextPage={() => search.fetchNextPage()}
        />
      </OverlayView>
      <PlatformModal transparent animationType="fade" visible={modalVisible} onRequestClose={closeModal}>
        <ChurchHelpModal closeModalHandler={closeModal} />
      </PlatformModal>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
})
