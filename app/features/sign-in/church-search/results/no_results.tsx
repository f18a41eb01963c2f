import { colors, Heading, ScrollView, space } from 'brindo'
import { useEffect, useState } from 'react'
import { Animated, Image, StyleSheet, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { useKeyboardIsOpen } from '@/platform/gestures/keyboard'
import { no_results_countryImage } from '@/ui-foundation/pictures/image_assets'
import { useOrientation } from '@/ui-foundation/use_orientation'
import { LocationManager } from '../location_manager'
import { MissingChurchButton } from './missing_church_button'
import { noResultsHint } from './no_results_hint'

interface NoResultsProps {
  postalCode: string
  searchByPostalCode: boolean
  didSearch: boolean
  onHelpPress: () => void
}

export function NoResults({ onHelpPress, ...search }: NoResultsProps) {
  const [showLocation, setShowLocation] = useState(false)
  const { width } = useWindowDimensions()
  const orientation = useOrientation()
  const opacity = useOpacityBesideKeyboard()

  useEffect(() => {
    LocationManager.peekLocationPermissions(setShowLocation)
  }, [])

  const { heading, offersHelp } = noResultsHint({ ...search, showLocation })
  return (
    <Animated.View style={[styles.page, { opacity }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.middle}>
          <Heading level={3} style={styles.heading}>
            {heading}
          </Heading>
          {offersHelp && <MissingChurchButton onPress={onHelpPress} style={styles.help} />}
        </View>
        {orientation === 'portrait' && (
          <Image source={no_results_countryImage} style={{ width: '100%', height: width * 0.512 }} />
        )}
      </ScrollView>
    </Animated.View>
  )
}

/** Android makes the page lower for the keyboard, so that its parts would lie over each other. */
function useOpacityBesideKeyboard() {
  const keyboardIsOpen = useKeyboardIsOpen()
  const isHidden = operatingSystem === 'android' && keyboardIsOpen
  const [opacity] = useState(() => new Animated.Value(1))
  useEffect(() => {
    Animated.timing(opacity, { toValue: isHidden ? 0 : 1, duration: 200, useNativeDriver: false }).start()
  }, [opacity, isHidden])
  return opacity
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  middle: { flexGrow: 1, justifyContent: 'center', paddingVertical: space(3) },
  heading: { marginHorizontal: 40, color: colors.staticGray45, textAlign: 'center' },
  help: { marginTop: space(5) },
})
