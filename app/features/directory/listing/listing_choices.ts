import { useAsyncStorage } from '@/core-services/stored-values/use_async_storage'
import { householdsListing, peopleListing } from '../directory_queries'

export const ViewAs = { list: 'List', households: 'Households' } as const

export const SortBy = { firstName: 'First Name', lastName: 'Last Name' } as const

/** Kept on the phone, and waited for, so that no other listing is asked for first. Either may hold any text. */
export function useListingChoices() {
  const [viewAs, setViewAs] = useAsyncStorage<string>('@Directory:viewAs', ViewAs.list, true)
  const [sortBy, setSortBy] = useAsyncStorage<string>('@Directory:sortBy', SortBy.firstName, true)
  return { viewAs, setViewAs, sortBy, setSortBy }
}

export type ListingChoices = ReturnType<typeof useListingChoices>

export const listingFor = ({ viewAs, sortBy }: Pick<ListingChoices, 'viewAs' | 'sortBy'>, searchText: string) =>
  viewAs === ViewAs.households ? householdsListing : peopleListing(sortBy === SortBy.firstName, searchText)
