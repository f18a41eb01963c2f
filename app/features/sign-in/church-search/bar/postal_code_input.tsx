import { Icon, type InputProps } from 'brindo'
import { faintWhite, SearchField } from './search_field'

interface PostalCodeInputProps extends Pick<InputProps, 'ref' | 'onFocus' | 'onBlur'> {
  postalCode: string
  setPostalCode: (text: string) => void
  searchByPostalCode: boolean
  onSubmitEditing: () => void
}

export function PostalCodeInput({ postalCode, setPostalCode, searchByPostalCode, ...events }: PostalCodeInputProps) {
  return (
    <SearchField
      {...events}
      icon={
        searchByPostalCode ? (
          <Icon name="general#location-pin" size={16} style={{ color: 'white' }} />
        ) : (
          <Icon name="location-arrow" size={16} style={{ color: faintWhite }} />
        )
      }
      value={postalCode}
      placeholder={searchByPostalCode ? 'Enter an address, city and state, or postal code' : 'Current Location'}
      onChangeText={setPostalCode}
      onClear={() => setPostalCode('')}
    />
  )
}
