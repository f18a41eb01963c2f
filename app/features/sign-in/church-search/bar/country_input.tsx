import { Icon, Text } from 'brindo'
import { useEffect, useEffectEvent, useState } from 'react'
import { FlatList, StyleSheet, TouchableOpacity } from 'react-native'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'
import { fallbackCountry, loadOwnCountry, useCountryNames, useCountryNamesAhead } from './countries'
import { SearchRow } from './search_row'

interface CountryInputProps {
  country: string
  setCountry: (country: string) => void
  setDefaultCountry: (country: string) => void
  onPress: () => void
}

interface CountryListProps {
  country: string
  ownCountry: string
  onChoose: (country: string) => void
}

/** All countries, the person's own first. */
function CountryList({ country, ownCountry, onChoose }: CountryListProps) {
  const names = useCountryNames()
  return (
    <FlatList
      data={[ownCountry, ...names.filter((name) => name !== ownCountry)]}
      keyExtractor={(name) => name}
      showsVerticalScrollIndicator={false}
      renderItem={({ item }) => (
        <OptionListItem
          accessibilityRole="radio"
          name={item}
          selected={item === country}
          onPressItem={item}
          onPress={onChoose}
        />
      )}
    />
  )
}

export function CountryInput({ country, setCountry, setDefaultCountry, onPress }: CountryInputProps) {
  const [ownCountry, setOwnCountry] = useState(fallbackCountry)
  useCountryNamesAhead()
  const takeOwnCountry = useEffectEvent((own: string) => {
    setOwnCountry(own)
    setDefaultCountry(own)
  })
  useEffect(() => {
    loadOwnCountry().then((own) => takeOwnCountry(own))
  }, [])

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
            <Loaded retryable what="the countries">
              <CountryList country={country} ownCountry={ownCountry} onChoose={choose} />
            </Loaded>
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
