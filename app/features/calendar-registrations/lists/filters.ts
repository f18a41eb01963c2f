/** What the person has narrowed a list of events to. */
export interface Filters {
  selectedCampusId: string | null
  selectedCategoryId: string | null
}

export const noFilters: Filters = { selectedCampusId: null, selectedCategoryId: null }
