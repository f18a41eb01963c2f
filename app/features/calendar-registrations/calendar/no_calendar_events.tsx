import { Button, space } from 'brindo'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import type { Filters } from '../lists/filters'

export interface CalendarViewProps extends Filters {
  timezone: string
  onClearFilters: () => void
  /** Told as the list scrolls, with the month of its first visible item where that has one. */
  onMonth: (month: string | undefined) => void
}

export const NoCalendarEvents = ({ selectedCampusId, selectedCategoryId, onClearFilters }: CalendarViewProps) => (
  <BlankState iconName="general#calendar" message="No events found.">
    {(selectedCampusId || selectedCategoryId) && (
      <Button minor secondary text="Clear filters" style={{ marginTop: space(2) }} onPress={onClearFilters} />
    )}
  </BlankState>
)
