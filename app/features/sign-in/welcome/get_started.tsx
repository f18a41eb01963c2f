import { Button, Text } from 'brindo'
import { useEffect, useState } from 'react'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { useAppToken } from '@/core-services/tokens/app_token'
import { locationImage } from '@/ui-foundation/pictures/image_assets'
import { LocationManager } from '../church-search/location_manager'
import type { SignInScreenProps } from '../sign_in_routes'
import { OnboardingPage } from './onboarding_page'

export function GetStarted({ navigation }: SignInScreenProps<'GetStarted'>) {
  const [showLocation, setShowLocation] = useState(false)
  const appToken = useAppToken()
  useEffect(() => {
    LocationManager.peekLocationPermissions(setShowLocation)
    // The search signs with it, and asks again where this fails.
    appToken.get().catch(() => {})
  }, [appToken])

  const enterAddress = () => {
    AnalyticsManager.logSelectContent('Search by postal code button pressed')
    navigation.navigate('FindChurch', { searchByPostalCode: true })
  }
  const searchHere = () => {
    AnalyticsManager.logSelectContent('Use my location button pressed')
    LocationManager.checkLocationPermissions((isAllowed) => {
      setShowLocation(isAllowed)
      if (isAllowed) navigation.navigate('FindChurch', { searchByPostalCode: false })
      else LocationManager.changePermissionsInSettingAlert()
    })
  }

  return (
    <OnboardingPage
      title={
        showLocation
          ? 'First, we need to\nfind your church ―\nand to do that,\nwe need your location.'
          : 'First, we need to\nfind your church.'
      }
      picture={locationImage}
    >
      {showLocation && (
        <Text>You can also search for your church manually by providing an address, city, or postal code.</Text>
      )}
      <Button text="Continue" onPress={showLocation ? searchHere : enterAddress} />
    </OnboardingPage>
  )
}
