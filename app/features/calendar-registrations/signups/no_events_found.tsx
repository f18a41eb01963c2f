import { space, Text } from 'brindo'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import type { Filters } from '../lists/filters'
import type { Tag } from '../records'

interface NoEventsFoundProps {
  categories: readonly Tag[]
  multiCampus: boolean
  filters: Filters
}

/** It points only to filters that the person has a picker for. */
export function NoEventsFound({ categories, multiCampus, filters }: NoEventsFoundProps) {
  const words = [
    multiCampus && filters.selectedCampusId && 'location',
    categories.length > 0 && filters.selectedCategoryId && 'category',
  ].filter(Boolean)
  return (
    <BlankState iconName="general#calendar" message="No events found">
      {words.length > 0 && (
        <Text footnote style={{ marginTop: space(1), textAlign: 'center' }}>
          {`Try a different ${words.join(' or ')}`}
        </Text>
      )}
    </BlankState>
  )
}
