import { space, Text, useTheme } from 'brindo'
import { useEffect, useState } from 'react'
import { LayoutAnimation, StyleSheet, TouchableOpacity, View } from 'react-native'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { keepsFieldFocused } from '@/platform/gestures/keyboard'
import {
  type AddressDetails,
  type AddressSuggestion,
  fetchAddressAutocomplete,
  fetchAddressAutocompleteDetails,
} from '../../data/person_requests'

interface AddressAutocompleteProps {
  /** While the street's input has the focus. */
  enabled: boolean
  searchQuery: string
  personId: string
  onSelect: (details: Promise<AddressDetails>) => void
}

const TYPING_PAUSE = 700

export function AddressAutocomplete({ enabled, searchQuery, personId, onSelect }: AddressAutocompleteProps) {
  const { surface1, borderContrastLow } = useTheme()
  const [query, setQuery] = useState(searchQuery)
  const [isChosen, setIsChosen] = useState(false)
  const beginChoice = useNewestLoad()

  useEffect(() => {
    if (searchQuery === query) return
    const timer = setTimeout(() => {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
      setQuery(searchQuery)
      setIsChosen(false)
    }, TYPING_PAUSE)
    return () => clearTimeout(timer)
  }, [searchQuery, query])

  const isActive = enabled && !(isChosen && searchQuery === query)
  const { data: suggestions } = useReadBehind(
    { key: ['autocomplete', personId, query], function: () => fetchAddressAutocomplete(personId, query) },
    { enabled: isActive },
  )

  function choose({ attributes }: AddressSuggestion) {
    const isLast = beginChoice()
    const details = fetchAddressAutocompleteDetails(attributes.place_identifier)
    onSelect(details)
    details.then(
      (chosen) => {
        if (!isLast()) return
        setIsChosen(true)
        setQuery(chosen.attributes.street_line_1 ?? '')
      },
      // The suggestions stay, for another try.
      () => {},
    )
  }

  if (!isActive || !suggestions?.length) return null
  return (
    <View {...keepsFieldFocused} style={[styles.list, { backgroundColor: surface1, borderColor: borderContrastLow }]}>
      {suggestions.map((suggestion) => {
        const [street, ...rest] = (suggestion.attributes.text ?? '').split(',')
        return (
          <TouchableOpacity
            key={suggestion.id}
            accessibilityRole="button"
            onPress={() => choose(suggestion)}
            style={styles.suggestion}
          >
            <Text>{street}</Text>
            <Text footnote>{rest.join(',').trim()}</Text>
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { borderTopWidth: 1, borderBottomWidth: 1 },
  suggestion: { paddingHorizontal: space(1.5), paddingVertical: space(1) },
})
