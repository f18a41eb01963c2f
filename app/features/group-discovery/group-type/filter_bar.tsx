import { Icon, platformMargin, Select, space, Text, useIsCramped, useTheme } from 'brindo'
import { useState } from 'react'
import { LayoutAnimation, StyleSheet, TouchableOpacity, View } from 'react-native'
import { useModal } from '@/app-shell/hooks/use_toggle'
import { SearchInput } from '@/ui-foundation/inputs/search_input'
import { CampusPicker, GroupTypePicker } from './filter_bar_pickers'
import { filterCount, getCampusLabel } from './filter_rules'
import { useGroupTypeDetail } from './group_type_context'

export function GroupsFilterView() {
  const detail = useGroupTypeDetail()
  const { campuses, groupType, selectedCampusIds, searchText, findsNothing, applyFilters, filterModal } = detail
  const { borderContrastLow } = useTheme()
  const typePicker = useModal()
  const campusPicker = useModal()
  const [isSearchOpen, setIsSearchOpen] = useState(false)
  // A search that nobody sees would leave them without a way on.
  const showsSearch = isSearchOpen || (searchText !== '' && findsNothing)
  const [typed, setTyped] = useState(searchText)
  const count = filterCount(detail)
  const isCramped = useIsCramped(350)
  const select = isCramped ? { style: styles.wideSelect } : { style: styles.select, textStyle: styles.choice }

  const toggleSearch = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.spring)
    setIsSearchOpen(!isSearchOpen)
  }
  const search = (text: string) => {
    setTyped(text)
    setIsSearchOpen(true)
    applyFilters({ searchText: text })
  }

  return (
    <View style={[styles.strip, { borderColor: borderContrastLow }]}>
      <View style={[styles.row, isCramped && { flexWrap: 'wrap' }]}>
        {campuses.length > 1 && (
          <Select
            title={getCampusLabel(campuses, selectedCampusIds)}
            accessibilityLabel="Select campuses"
            {...select}
            onPress={campusPicker.open}
          />
        )}
        <Select
          title={groupType.attributes.name}
          accessibilityLabel="Select group type"
          {...select}
          onPress={typePicker.open}
        />
        <BarButton
          icon="general#funnel"
          label="Select filters"
          isActive={count > 0}
          count={count}
          onPress={filterModal.open}
        />
        <BarButton
          icon="general#search"
          label="Search groups"
          isActive={showsSearch || searchText !== ''}
          onPress={toggleSearch}
        />
      </View>
      {showsSearch && (
        <View style={[styles.search, { borderColor: borderContrastLow }]}>
          <SearchInput
            autoFocus
            value={typed}
            onChangeText={setTyped}
            onSubmitEditing={() => search(typed)}
            onClear={typed !== '' && (() => search(''))}
            clearLabel="Clear search"
          />
        </View>
      )}
      <GroupTypePicker {...typePicker} />
      <CampusPicker {...campusPicker} />
    </View>
  )
}

interface BarButtonProps {
  icon: string
  label: string
  isActive: boolean
  count?: number
  onPress: () => void
}

function BarButton({ icon, label, isActive, count = 0, onPress }: BarButtonProps) {
  const { topaz, iconContrastHigh } = useTheme()
  const color = isActive ? topaz : iconContrastHigh
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={{ text: count > 0 ? `${count} selected` : undefined }}
      hitSlop={{ left: 8, right: 8 }}
      style={styles.button}
      onPress={onPress}
    >
      <Icon name={icon} size={18} style={{ color }} />
      {count > 0 && <Text style={{ color, fontWeight: '700' }}>{count}</Text>}
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  strip: { gap: space(1), paddingVertical: space(1.5), paddingHorizontal: platformMargin, borderBottomWidth: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space(1) },
  // Two of them share the row with the buttons.
  select: { flex: 1, paddingHorizontal: space(1) },
  choice: { fontSize: 14, paddingRight: space(0.5) },
  wideSelect: { flex: 1, minWidth: '60%' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space(0.5),
    minHeight: 44,
    minWidth: 28,
  },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: space(1.5),
    borderWidth: 1,
    borderRadius: 4,
  },
})
