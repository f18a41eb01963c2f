import { Icon, type IconProps, space, useTheme } from 'brindo'
import { useState } from 'react'
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from 'react-native'
import { SearchInput } from '@/ui-foundation/inputs/search_input'
import { ViewAs } from './listing_choices'

interface DirectorySearchViewProps {
  viewAs: string
  /** The text that the screen has applied. */
  searchText: string
  onSubmit: (text: string) => void
  onViewSelect: (view: string) => void
  onSortSelect: () => void
  style?: StyleProp<ViewStyle>
}

const views = [
  { view: ViewAs.list, label: 'View people', icon: { name: 'general#person' } },
  { view: ViewAs.households, label: 'View households', icon: { name: 'house', type: 'FontAwesome6' } },
] as const

export function DirectorySearchView(props: DirectorySearchViewProps) {
  const { viewAs, searchText, onSubmit, onViewSelect, onSortSelect, style } = props
  const { surface0, borderContrastHigh, iconContrastHigh, iconContrastLow, topaz } = useTheme()
  const [typed, setTyped] = useState(searchText)
  const quiet = { color: iconContrastHigh }

  function clear() {
    setTyped('')
    onSubmit('')
  }

  return (
    <View style={[styles.box, { backgroundColor: surface0, borderColor: borderContrastHigh }, style]}>
      <Icon name="general#search" size={16} style={quiet} />
      <SearchInput
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={() => onSubmit(typed)}
        onClear={searchText !== '' && clear}
        clearLabel="Clear search term"
        style={styles.field}
      />
      {viewAs === ViewAs.list && (
        <GlyphButton
          accessibilityLabel="Sort by"
          icon={{ name: 'arrow-down-a-z', type: 'FontAwesome6', size: 20, style: quiet }}
          onPress={onSortSelect}
          style={{ borderRightWidth: 1, borderColor: borderContrastHigh }}
        />
      )}
      <View accessibilityRole="radiogroup" style={styles.views}>
        {views.map(({ view, label, icon }) => (
          <GlyphButton
            key={view}
            accessibilityRole="radio"
            accessibilityLabel={label}
            aria-checked={view === viewAs}
            icon={{ ...icon, size: 18, style: { color: view === viewAs ? topaz : iconContrastLow } }}
            onPress={() => onViewSelect(view)}
          />
        ))}
      </View>
    </View>
  )
}

const GlyphButton = ({ icon, style, ...props }: TouchableOpacityProps & { icon: IconProps }) => (
  <TouchableOpacity accessibilityRole="button" {...props} style={[styles.button, style]}>
    <Icon {...icon} />
  </TouchableOpacity>
)

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', paddingLeft: space(1.5), borderWidth: 1, borderRadius: 4 },
  field: { minWidth: 0, alignSelf: 'stretch', marginLeft: space(1) },
  views: { flexDirection: 'row' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
