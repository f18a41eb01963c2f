import { createContext, useContext } from 'react'
import type { Campus, GroupType, Tag, TagGroup } from '../data/records'
import type { Filters } from './filter_rules'

interface GroupTypeDetailValue extends Filters {
  groupType: GroupType
  campuses: Campus[]
  tagGroups: TagGroup[]
  tags: Tag[]
  /** There is no group that passes the filters. */
  findsNothing: boolean
  /** What is changed together reloads the list once. */
  applyFilters: (changes: Partial<Filters>) => void
  handleEnrollmentStatus: (includesClosed: boolean) => void
  /** The search stays. */
  clearFilters: () => void
  filterModal: { isVisible: boolean; open: () => void; close: () => void }
}

export const GroupTypeDetailContext = createContext<GroupTypeDetailValue | undefined>(undefined)

export function useGroupTypeDetail(): GroupTypeDetailValue {
  const value = useContext(GroupTypeDetailContext)
  if (!value) throw new Error('useGroupTypeDetail must be used within GroupTypeDetail')
  return value
}
