import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { Heading, Icon, platformMargin, space, useFontScale, useTheme } from 'brindo'
import { useMemo, useRef, useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { SafeAreaView } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { SearchInput } from '@/ui-foundation/inputs/search_input'
import { type Country, useCountries, useCountrySearch } from '../../data/countries'
import { getCountryList } from './address_rules'
import { CountriesAlphabetList } from './countries_alphabet_list'
import { CountryItemText } from './country_item_text'

type Row = string | Country

const isHeading = (row: Row) => typeof row === 'string'

export function CountriesList({ value, onSelect }: { value: string | undefined; onSelect: (code: string) => void }) {
  const countries = useCountries()
  const [search, setSearch] = useState('')
  const results = useCountrySearch(search)
  const list = useRef<FlashListRef<Row>>(null)
  const isSearching = search.trim() !== ''
  const rows = useMemo(
    () => (isSearching ? ['Results', ...results] : getCountryList(countries)),
    [isSearching, results, countries],
  )
  const jumpTo = (letter: string) => list.current?.scrollToIndex({ index: rows.indexOf(letter), animated: false })

  return (
    <SafeAreaView edges={['bottom']} style={styles.page}>
      <CountriesSearchBar search={search} onUpdate={setSearch} />
      {rows.every(isHeading) ? (
        <Heading level={4} style={[styles.heading, styles.asWritten]}>
          No Results
        </Heading>
      ) : (
        <View style={styles.page}>
          <FlashList
            key={String(isSearching)}
            ref={list}
            data={rows}
            getItemType={(row) => typeof row}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            maintainVisibleContentPosition={{ disabled: true }}
            renderItem={({ item }) =>
              isHeading(item) ? (
                <Heading level={4} accessibilityRole="header" style={styles.heading}>
                  {item}
                </Heading>
              ) : (
                <CountryListItem country={item} selected={item.id === value} onPress={() => onSelect(item.id)} />
              )
            }
          />
          {!isSearching && operatingSystem === 'ios' && (
            <CountriesAlphabetList letters={rows.filter(isHeading)} onScrollTo={jumpTo} />
          )}
        </View>
      )}
    </SafeAreaView>
  )
}

function CountriesSearchBar({ search, onUpdate }: { search: string; onUpdate: (text: string) => void }) {
  const { surface3, iconContrastHigh } = useTheme()
  return (
    <View style={[styles.search, { backgroundColor: surface3 }]}>
      <Icon name="general#search" size={16} style={{ color: iconContrastHigh }} />
      <SearchInput value={search} onChangeText={onUpdate} onClear={search !== '' && (() => onUpdate(''))} />
    </View>
  )
}

function CountryListItem({ country, selected, onPress }: { country: Country; selected: boolean; onPress: () => void }) {
  const { brand, borderContrastLow } = useTheme()
  const minHeight = 44 * useFontScale()
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      aria-checked={selected}
      onPress={onPress}
      style={[styles.country, { minHeight, borderColor: borderContrastLow }]}
    >
      <View style={styles.check}>{selected && <Icon name="general#check" size={16} style={{ color: brand }} />}</View>
      <CountryItemText country={country} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space(1),
    minHeight: 44,
    marginHorizontal: platformMargin,
    marginVertical: space(1),
    paddingLeft: space(1.5),
    borderRadius: 8,
  },
  heading: { paddingHorizontal: platformMargin, paddingTop: space(2), paddingBottom: space(1) },
  asWritten: { textTransform: 'none' },
  country: {
    flexDirection: operatingSystem === 'android' ? 'row-reverse' : 'row',
    alignItems: 'center',
    paddingLeft: platformMargin,
    // A long name ends before the alphabet.
    paddingRight: operatingSystem === 'ios' ? 36 : platformMargin,
    borderBottomWidth: 1,
  },
  check: { width: 32 },
})
