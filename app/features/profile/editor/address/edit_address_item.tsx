import { Icon, type InputProps, Spinner, space, Text, useTheme } from 'brindo'
import { memo, useState } from 'react'
import { StyleSheet, TouchableOpacity, View } from 'react-native'
import { EditingTextInput } from '@/ui-foundation/inputs/editing_text_input'
import { type Country, useCountry, useDefaultCountryCode } from '../../data/countries'
import { ContactRow, type ItemProps } from '../contact/contact_row'
import { AddressAutocomplete } from './address_autocomplete'
import { type AddressLine, addressFrom, addressLabels, joinStreet, spokenLabel, streetLines } from './address_rules'
import { CountriesModal } from './countries_modal'
import { CountryItemText } from './country_item_text'

export const EditAddressItem = memo((props: ItemProps) => {
  const defaultCode = useDefaultCountryCode()
  const { country, isLoading } = useCountry(props.item.attributes['country_code'] || defaultCode)
  return (
    <>
      {isLoading && (
        <View style={styles.loading}>
          <Spinner size={24} />
        </View>
      )}
      {/* It stays, and with it what it knows of a chosen suggestion. */}
      <View style={isLoading && styles.hidden}>
        <AddressField {...props} country={country} />
      </View>
    </>
  )
})

function AddressField({ country, ...row }: ItemProps & { country: Country | undefined }) {
  const { list, item, personId = '', disabled } = row
  const [isTypingStreet, setIsTypingStreet] = useState(false)
  const [street, apt] = streetLines(item.attributes['street'])
  const labels = addressLabels(country)
  const handleChange = (name: string, value: string) => list.change(item.id, { [name]: value })

  const input = (line: AddressLine, props: InputProps) => (
    <EditingTextInput
      placeholder={labels[line]}
      accessibilityLabel={spokenLabel(line, country)}
      autoCapitalize={line === 'zip' ? 'none' : 'words'}
      disabled={disabled}
      value={item.attributes[line] ?? ''}
      onChangeText={(text) => handleChange(line, text)}
      style={styles.input}
      {...props}
    />
  )
  return (
    <ContactRow {...row}>
      <View style={styles.column}>
        <CountryButton country={country} disabled={disabled} onSave={(code) => handleChange('country_code', code)} />
        {input('street_line_1', {
          value: street,
          onChangeText: (text) => handleChange('street', joinStreet(text, apt)),
          onFocus: () => setIsTypingStreet(true),
          onBlur: () => setIsTypingStreet(false),
        })}
        <AddressAutocomplete
          enabled={isTypingStreet}
          searchQuery={street}
          personId={personId}
          onSelect={(details) => list.fillIn(item.id, details.then(addressFrom))}
        />
        {input('street_line_2', {
          value: apt,
          onChangeText: (text) => handleChange('street', joinStreet(street, text)),
        })}
        {input('city', {})}
        {input('state', {})}
        {input('zip', {})}
      </View>
    </ContactRow>
  )
}

interface CountryButtonProps {
  country: Country | undefined
  disabled: boolean | undefined
  onSave: (code: string) => void
}

function CountryButton({ country, disabled, onSave }: CountryButtonProps) {
  const { text4, iconContrastLow } = useTheme()
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        disabled={disabled}
        onPress={() => setIsOpen(true)}
        style={styles.country}
      >
        {country ? (
          <CountryItemText country={country} />
        ) : (
          <Text style={{ flex: 1, color: text4 }}>Select a country</Text>
        )}
        <Icon name="general#right-chevron" size={14} style={{ color: iconContrastLow }} />
      </TouchableOpacity>
      <CountriesModal show={isOpen} value={country?.id} onClose={() => setIsOpen(false)} onSave={onSave} />
    </>
  )
}

const styles = StyleSheet.create({
  loading: { height: 253 },
  hidden: { display: 'none' },
  column: { flex: 1, paddingVertical: space(1) },
  country: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space(1.5), paddingVertical: space(1) },
  input: { paddingHorizontal: space(1.5), paddingVertical: space(1) },
})
