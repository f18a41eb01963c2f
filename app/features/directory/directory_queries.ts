import { changeHeldData, forget, readAgain } from '@/core-services/query-cache/held_answers'
import { readFromTop } from '@/core-services/query-cache/long_lists'
import { cache } from '@/core-services/query-cache/query_client'
import { type ApiCacheRequest, readAtEachOpening, usePages, useRead } from '@/core-services/query-cache/reads'
import { getCacheKey } from '@/core-services/requests/json_api'
import { PersonStore } from '@/core-services/session/person_store'
import { DirectoryHelper, myPersonPath } from './directory_helper'
import type { Person } from './directory_records'

const rootKey = 'directory'

const myPerson = { path: myPersonPath }

export const useMyPerson = () => useRead<Person>(myPerson)

/** The screen that shows the person waits for them anew. */
export const recheckAccess = () => forget(getCacheKey(myPerson))

/** What somebody has hidden since isn't shown again. */
export const useDirectoryPerson = (id: string) =>
  useRead({ key: [rootKey, 'person', id], function: () => DirectoryHelper.fetchPerson(id) }, readAtEachOpening).data

export const useDirectoryHousehold = (id: string) =>
  useRead({ key: [rootKey, 'household', id], function: () => DirectoryHelper.fetchHousehold(id) }, readAtEachOpening)
    .data

/** For what the service has accepted. */
export const holdMyStatus = (directory_status: 'viewer' | 'participant') =>
  changeHeldData<Person>(getCacheKey(myPerson), (me) => ({ ...me, attributes: { ...me.attributes, directory_status } }))

/** For a change of who is listed, and with what. Other screens tell by the session's person. */
export async function reloadDirectory(): Promise<void> {
  readAgain([rootKey])
  await Promise.all([readAgain(getCacheKey(myPerson)), PersonStore.updateCurrentPersonsProfile().catch(() => {})])
}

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
export const useListing = (listing: ApiCacheRequest) => usePages(listing, { keepsRowsWhenRefused: true })

export async function reloadListing(listing: ApiCacheRequest): Promise<{ failure: unknown }> {
  const queryKey = getCacheKey(listing)
  await readFromTop(queryKey)
  return { failure: cache.getQueryState(queryKey)?.error }
}

export const forgetHiddenListings = () => cache.removeQueries({ queryKey: [rootKey], type: 'inactive' })
