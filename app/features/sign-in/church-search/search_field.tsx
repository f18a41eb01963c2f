import { Icon, Input, type InputProps } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { SearchRow } from './search_row'

export const faintWhite = 'rgba(255, 255, 255, 0.7)'

interface SearchFieldProps extends Omit<InputProps, 'style' | 'placeholder'> {
  icon: ReactNode
  value: string
  placeholder: string
  onClear: () => void
  isFirst?: boolean | undefined
}

/** One line of the search bar to write in, in white. */
export function SearchField({ icon, value, placeholder, onClear, isFirst, ...props }: SearchFieldProps) {
  return (
    <SearchRow isFirst={isFirst}>
      {icon}
      <Input
        {...props}
        value={value}
        placeholder={placeholder}
        placeholderTextColor={faintWhite}
        accessibilityLabel={placeholder}
        selectionColor="white"
        keyboardType="default"
        returnKeyType="search"
        style={styles.text}
      />
      {value !== '' && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel="Clear" hitSlop={14} onPress={onClear}>
          <Icon name="general#x-circle" size={16} style={styles.clear} />
        </TouchableOpacity>
      )}
    </SearchRow>
  )
}

const styles = StyleSheet.create({
  text: { flex: 1, color: 'white', borderWidth: 0 },
  clear: { color: faintWhite },
})
