import { Button, platformMargin, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { FilterOption } from '../lists/filter_option'
import type { Filters } from '../lists/filters'
import { sortedInAnyCase, type Tag } from '../records'
import type { ViewPreferences } from './use_view_preferences'

interface CalendarFilterBarProps {
  campuses: readonly Tag[]
  categories: readonly Tag[]
  filters: Filters
  onChange: (filters: Filters) => void
  preferences: ViewPreferences
}

export function CalendarFilterBar({ campuses, categories, filters, onChange, preferences }: CalendarFilterBarProps) {
  const { borderContrastLow } = useTheme()
  const { view, hasMultipleViews, nextIcon, goToNextView } = preferences
  if (campuses.length === 0 && categories.length === 0 && !hasMultipleViews) return null
  return (
    <View style={[styles.bar, { borderColor: borderContrastLow }]}>
      {campuses.length > 0 && (
        <FilterOption
          label="Select campuses"
          defaultValue="All Campuses"
          options={sortedInAnyCase(campuses)}
          selectedId={filters.selectedCampusId}
          onSelect={(selectedCampusId) => onChange({ ...filters, selectedCampusId })}
        />
      )}
      {categories.length > 0 && (
        <FilterOption
          label="Select categories"
          defaultValue="All Categories"
          options={sortedInAnyCase(categories)}
          selectedId={filters.selectedCategoryId}
          onSelect={(selectedCategoryId) => onChange({ ...filters, selectedCategoryId })}
        />
      )}
      {hasMultipleViews && (
        <Button
          plain
          accessibilityLabel="Toggle calendar view"
          accessibilityValue={{ text: view }}
          icon={nextIcon}
          iconStyle={styles.icon}
          style={styles.toggle}
          onPress={goToNextView}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space(1),
    paddingHorizontal: platformMargin,
    paddingVertical: space(1.5),
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  // Room for a finger, while the glyph ends at the margin.
  toggle: { width: 44, height: 44, marginRight: -space(1.5), marginLeft: -space(1) },
  icon: { fontSize: 20, marginRight: 0 },
})
