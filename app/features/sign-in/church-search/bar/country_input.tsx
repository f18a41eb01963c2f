import { Icon, Text } from 'brindo'
import { useEffect, useEffectEvent, useState } from 'react'
import { FlatList, StyleSheet, TouchableOpacity } from 'react-native'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { fallbackCountry, loadCountryNames, loadOwnCountry } from './countries'
import { SearchRow } from './search_row'

interface CountryInputProps {
  country: string
  setCountry: (country: string) => void
  setDefaultCountry: (country: string) => void
  onPress: () => void
}

/** All countries, the person's own first. None until they are known. */
function useCountries(setDefaultCountry: (country: string) => void): string[] {
  const [ownCountry, setOwnCountry] = useState(fallbackCountry)
  const [countries, setCountries] = useState<string[]>([])

  const takeOwnCountry = useEffectEvent((country: string) => {
    setOwnCountry(country)
    setDefaultCountry(country)
  })
  useEffect(() => {
    loadOwnCountry().then((country) => takeOwnCountry(country))
    loadCountryNames().then(setCountries, () => {})
  }, [])

  return countries.length > 0 ? [ownCountry, ...countries.filter((country) => country !== ownCountry)] : []
}

export function CountryInput({ country, setCountry, setDefaultCountry, onPress }: CountryInputProps) {
  const countries = useCountries(setDefaultCountry)
  const [modalVisible, setModalVisible] = useState(false)
  const closeModal = () => setModalVisible(false)

  const openModal = () => {
    onPress()
    setModalVisible(true)
  }
  const choose = (chosen: string) => {
    setCountry(chosen)
    closeModal()
  }

  return (
    <>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={`Country: ${country}`} onPress={openModal}>
        <SearchRow>
          <Icon name="globe" size={16} style={styles.white} />
          <Text numberOfLines={1} style={styles.country}>
            {country}
          </Text>
          <Icon name="general#down-chevron" size={12} style={styles.white} />
        </SearchRow>
      </TouchableOpacity>
      <Modal visible={modalVisible} onClose={closeModal}>
        <OptionSelectModal
          spokenTitle="Country"
          closeModalHandler={closeModal}
          contentRenderer={() => (
            <FlatList
              data={countries}
              keyExtractor={(name) => name}
              showsVerticalScrollIndicator={false}
              renderItem={({ item }) => (
                <OptionListItem
                  accessibilityRole="radio"
                  name={item}
                  selected={item === country}
                  onPressItem={item}
                  onPress={choose}
                />
              )}
            />
          )}
        />
      </Modal>
    </>
  )
}

const styles = StyleSheet.create({
  white: { color: 'white' },
  country: { flex: 1, color: 'white' },
})
