import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, LayoutAnimation, StyleSheet, type TextInput } from 'react-native'
import { SafeAreaView } from '@/platform/device/display'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { type ChurchSearch, useChurchSearchState } from '../church_search'
import { LocationManager } from '../location_manager'
import { ChurchNameInput } from './church_name_input'
import { CountryInput } from './country_input'
import { CurrentLocationButton } from './current_location_button'
import { PostalCodeInput } from './postal_code_input'
import { SearchButtons } from './search_buttons'
import { SEARCH_ROW_HEIGHT } from './search_row'

const fadeAndMove = {
  duration: 200,
  create: { type: 'linear', property: 'opacity' },
  update: { type: 'easeInEaseOut' },
} as const

function explainMissingAddress(): void {
  const message = 'Enter a city, state/province\nor postal code or use your current\nlocation to find your church.'
  Alert.alert('Oops!', message, [{ text: 'OK' }])
}

interface SearchBarProps {
  search: ChurchSearch
  onUseCurrentLocation: () => void
  onCancel: () => void
}

/** Where to look for churches, and for what name. Its buttons show while somebody edits. */
export function SearchBar({ search, onUseCurrentLocation, onCancel }: SearchBarProps) {
  const { searchByPostalCode, postalCode, churchName, country } = useChurchSearchState(search)
  const [focused, setFocused] = useState(false)
  const [showLocation, setShowLocation] = useState(false)
  const currentInput = useRef<'name' | 'postalCode' | null>(null)
  const addressField = useRef<ComponentRef<typeof TextInput>>(null)

  useEffect(() => {
    LocationManager.peekLocationPermissions(setShowLocation)
  }, [])

  useEffect(() => {
    if (searchByPostalCode) addressField.current?.focus()
    else addressField.current?.blur()
  }, [searchByPostalCode])

  const changeFocused = (isFocused: boolean) => {
    if (isFocused !== focused) LayoutAnimation.configureNext(fadeAndMove)
    setFocused(isFocused)
  }

  const startSearch = () => {
    changeFocused(false)
    addressField.current?.blur()
    if (search.search()) dismissKeyboard()
    else if (currentInput.current === 'name') addressField.current?.focus()
    else explainMissingAddress()
  }

  const cancel = () => {
    changeFocused(false)
    addressField.current?.blur()
    onCancel()
  }

  const handleUseCurrentLocation = () => {
    if (showLocation) {
      search.change({ postalCode: '' })
      changeFocused(false)
    }
    onUseCurrentLocation()
  }

  const handleNameFocus = () => {
    if (!searchByPostalCode) return
    changeFocused(true)
    currentInput.current = 'name'
  }

  const handleAddressFocus = () => {
    changeFocused(true)
    currentInput.current = 'postalCode'
    search.change({ searchByPostalCode: true })
  }

  const handleBlur = () => {
    currentInput.current = null
  }

  const chooseCountry = (chosen: string) => {
    search.setCountry(chosen)
    if (postalCode) startSearch()
  }

  return (
    <SafeAreaView edges={['top', 'left', 'right']}>
      {focused && <SearchButtons onSearch={startSearch} onCancel={showLocation ? cancel : undefined} />}
      <ChurchNameInput
        churchName={churchName}
        setChurchName={(name) => search.change({ churchName: name })}
        onSubmitEditing={startSearch}
        onFocus={handleNameFocus}
        onBlur={handleBlur}
      />
      <PostalCodeInput
        ref={addressField}
        postalCode={postalCode}
        setPostalCode={(text) => search.change({ postalCode: text })}
        searchByPostalCode={searchByPostalCode}
        onSubmitEditing={startSearch}
        onFocus={handleAddressFocus}
        onBlur={handleBlur}
      />
      <UnfoldingRow isOpen={postalCode !== ''}>
        <CountryInput
          country={country}
          setCountry={chooseCountry}
          setDefaultCountry={(own) => search.setDefaultCountry(own)}
          onPress={() => addressField.current?.blur()}
        />
      </UnfoldingRow>
      {focused && <CurrentLocationButton onUseCurrentLocation={handleUseCurrentLocation} />}
    </SafeAreaView>
  )
}

function UnfoldingRow({ isOpen, children }: { isOpen: boolean; children: ReactNode }) {
  const [height] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const toValue = isOpen ? SEARCH_ROW_HEIGHT : 0
    Animated.timing(height, { toValue, duration: 300, useNativeDriver: false }).start()
  }, [height, isOpen])
  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.folded, { height }]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  folded: { overflow: 'hidden' },
})
