import { platformMargin, space } from 'brindo'
import { StyleSheet, View } from 'react-native'
import { FilterOption } from '../lists/filter_option'
import type { Filters } from '../lists/filters'
import { sortedBy, type Tag } from '../records'

interface FilterPickerBarProps {
  campuses: readonly Tag[]
  categories: readonly Tag[]
  multiCampus: boolean
  filters: Filters
  onChange: (filters: Filters) => void
}

const byName = (tags: readonly Tag[]) => sortedBy(tags, ({ attributes }) => attributes.name)

export const FilterPickerBar = ({ campuses, categories, multiCampus, filters, onChange }: FilterPickerBarProps) => (
  <View style={styles.bar}>
    {multiCampus && (
      <FilterOption
        label="Select campus"
        defaultValue="All Campuses"
        options={byName(campuses)}
        selectedId={filters.selectedCampusId}
        onSelect={(selectedCampusId) => onChange({ ...filters, selectedCampusId })}
      />
    )}
    {categories.length > 0 && (
      <FilterOption
        label="Select category"
        defaultValue="All Categories"
        options={byName(categories)}
        selectedId={filters.selectedCategoryId}
        onSelect={(selectedCategoryId) => onChange({ ...filters, selectedCategoryId })}
      />
    )}
  </View>
)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1.5), padding: platformMargin },
})
