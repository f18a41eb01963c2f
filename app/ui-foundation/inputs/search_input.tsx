import { Icon, Input, type InputProps, useTheme } from 'brindo'
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native'

type SearchInputProps = InputProps & {
  /** Shows a cross that clears the search. */
  onClear?: (() => void) | false | undefined
  clearLabel?: string | undefined
  clearColor?: string | undefined
  /** Of the touch area round the cross. */
  clearStyle?: StyleProp<ViewStyle>
}

/** What to search for. The frame around it is the caller's. */
export function SearchInput({ onClear, clearLabel = 'Clear', clearColor, clearStyle, ...props }: SearchInputProps) {
  const { text3, iconContrastHigh } = useTheme()
  const { placeholder = 'Search' } = props
  return (
    <>
      <Input
        role="searchbox"
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        placeholderTextColor={text3}
        returnKeyType="search"
        {...props}
      />
      {onClear && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={clearLabel}
          onPress={onClear}
          style={[styles.button, clearStyle]}
        >
          <Icon name="general#x-circle" size={16} style={{ color: clearColor ?? iconContrastHigh }} />
        </TouchableOpacity>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
