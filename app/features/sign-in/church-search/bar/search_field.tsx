import type { InputProps } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { SearchInput } from '@/ui-foundation/inputs/search_input'
import { SearchRow } from './search_row'

export const faintWhite = 'rgba(255, 255, 255, 0.7)'

interface SearchFieldProps extends Omit<InputProps, 'style'> {
  icon: ReactNode
  value: string
  placeholder: string
  onClear: () => void
  isFirst?: boolean | undefined
}

/** One line of the search bar to write in, in white. */
export function SearchField({ icon, value, onClear, isFirst, ...props }: SearchFieldProps) {
  return (
    <SearchRow isFirst={isFirst}>
      {icon}
      <SearchInput
        {...props}
        value={value}
        placeholderTextColor={faintWhite}
        selectionColor="white"
        style={styles.text}
        onClear={value !== '' && onClear}
        clearColor={faintWhite}
        clearStyle={styles.clear}
      />
    </SearchRow>
  )
}

const styles = StyleSheet.create({
  text: { flex: 1, color: 'white', borderWidth: 0 },
  // The cross ends where the lines do.
  clear: { marginRight: -14 },
})
