// What the directory reads through the cache.
import { useEffect } from 'react'
import { useApiClear, useApiRead } from '@/core-services/query-cache/api_hooks'
import {
  type ApiCacheRequest,
  useApiCache,
  useSuspenseApiCache,
  useSuspenseApiPaginator,
} from '@/core-services/query-cache/cache_hooks'
import { dropCachedRead } from '@/core-services/query-cache/failed_reads'
import { cache } from '@/core-services/query-cache/query_client'
import { getCacheKey } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { directoryFieldsPath, myPersonPath, versioned } from './directory_helper'
import type { DirectoryField, Household, Person } from './directory_records'

const rootKey = 'directory'

const myPerson = { path: myPersonPath }

export const useMyPerson = () => useSuspenseApiCache<Person>(myPerson)

/** The screen that shows the person waits for them anew. */
export const recheckAccess = () => dropCachedRead(getCacheKey(myPerson))

/** For a change that was saved on another screen. */
export function outdateDirectory(): void {
  cache.invalidateQueries({ queryKey: [rootKey] })
  cache.invalidateQueries({ queryKey: getCacheKey(myPerson) })
}

export function useDirectoryFields() {
  const { data, isFetching, refetch } = useApiCache<DirectoryField[]>({ path: directoryFieldsPath })
  return { fields: Array.isArray(data) ? data : undefined, isFetching, refetch }
}

export type DirectoryFieldsRead = ReturnType<typeof useDirectoryFields>

export const peopleListing = (byFirstName: boolean, searchText: string): ApiCacheRequest => ({
  rootKey,
  path: '/people/v2/directory_people',
  params: {
    order: byFirstName ? 'first_name,last_name' : 'last_name,first_name',
    per_page: 50,
    where: { name: searchText },
    include: 'directory_households,directory_households.directory_people,directory_households.primary_contact',
    fields: {
      DirectoryHousehold: 'name,primary_contact,directory_people',
      DirectoryPerson: 'avatar_url,birthday,status,child,first_name,last_name,name,directory_households',
    },
  },
})

export const householdsListing: ApiCacheRequest = {
  rootKey,
  path: '/people/v2/directory_listings',
  params: { order: 'orderable_name' },
}

export const listingKey = (listing: ApiCacheRequest): string => getCacheKey(listing).join()

/** A refused reload keeps the rows: the check of the access that follows it decides what is shown. */
export const useListing = (listing: ApiCacheRequest) => useSuspenseApiPaginator(listing, { keepsRowsWhenRefused: true })

/** Reads the pages anew that are loaded. */
export async function reloadListing(listing: ApiCacheRequest): Promise<{ failure: unknown }> {
  const queryKey = getCacheKey(listing)
  await cache.refetchQueries({ queryKey, exact: true })
  return { failure: cache.getQueryState(queryKey)?.error }
}

const myHouseholdsPath = (personId: string) =>
  `/people/v2/people/${pathSegment(personId)}/households` +
  '?include=people.emails,people.addresses,people.phone_numbers,people.directory_field_data'

/** Read once: they must not change under somebody who is editing them. After a failure there are none. */
export function useMyHouseholds(personId: string) {
  const settings = { staleTime: Number.POSITIVE_INFINITY }
  const { data = [], included = [] } = useApiRead<Household[]>(myHouseholdsPath(personId), versioned, settings)
  return { households: data, included }
}

export function useForgetMyHouseholdsOnLeaving(personId: string): void {
  const clear = useApiClear(myHouseholdsPath(personId), versioned)
  // Only once their reader has gone too, or they would be read again at once and be old at the next opening.
  useEffect(() => () => queueMicrotask(clear), [clear])
}
