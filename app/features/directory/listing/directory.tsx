import { platformMargin, space, useTheme } from 'brindo'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { usePromise } from '@/core-services/app-state/use_promise'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import type { ApiCacheRequest } from '@/core-services/query-cache/reads'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { ScreenFailure } from '@/ui-foundation/errors/failed_load'
import { ModalSelect } from '@/ui-foundation/lists/modal_select'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { listingKey, recheckAccess, reloadListing, type useMyPerson } from '../directory_queries'
import { OptInSheet } from '../opt-in/opt_in_sheet'
import { DirectoryHouseholds } from './directory_households'
import { DirectoryPeople } from './directory_people'
import { DirectorySearchView } from './directory_search_view'
import { type ListingChoices, SortBy, ViewAs } from './listing_choices'

export interface DirectoryProps extends ListingChoices {
  me: ReturnType<typeof useMyPerson>
  searchText: string
  setSearchText: (text: string) => void
  listing: ApiCacheRequest
}

/** The listing with its bars and sheets. */
export function Directory(props: DirectoryProps) {
  const { me, viewAs, setViewAs, sortBy, setSortBy, searchText, setSearchText, listing } = props
  const { surface0 } = useTheme()
  const [isSorting, setIsSorting] = useState(false)
  const optIn = useSheet()
  const showsHouseholds = viewAs === ViewAs.households
  const byFirstName = sortBy === SortBy.firstName

  // Only a pull leads here. Were every reload to check the access, each check would bring the next reload.
  const { resolve: reload, isPending: isRefreshing } = usePromise(async () => {
    const { failure } = await reloadListing(listing)
    if (!isPassingFailure(failure)) recheckAccess()
  })

  function search(text: string) {
    AnalyticsManager.search(text, 'Directory Header View')
    setSearchText(text)
    setViewAs(ViewAs.list)
  }

  function chooseSort(sort: string) {
    setIsSorting(false)
    setSortBy(sort)
  }

  const list = { listing, isRefreshing, onRefresh: reload }
  return (
    <View style={[styles.fill, { backgroundColor: surface0 }]}>
      <DirectorySearchView
        {...{ viewAs, searchText }}
        onSubmit={search}
        onViewSelect={setViewAs}
        onSortSelect={() => setIsSorting(true)}
        style={styles.search}
      />
      <View style={styles.fill}>
        <ErrorBoundary key={listingKey(listing)} fallback={ScreenFailure} retryable>
          {showsHouseholds ? (
            <DirectoryHouseholds {...list} />
          ) : (
            <DirectoryPeople {...list} byFirstName={byFirstName} isSearch={searchText !== ''} />
          )}
        </ErrorBoundary>
      </View>
      {me.data.attributes.directory_status === 'viewer' && (
        <AVPlayerAwareActionBar
          ignoreNotch
          message="You haven't shared your information yet"
          buttonText="Share now"
          buttonOnPress={() => optIn.open()}
        />
      )}
      <ModalSelect
        visible={isSorting}
        title="Sort by"
        options={Object.values<string>(SortBy)}
        isSelected={(option) => option === sortBy}
        getOptionLabel={String}
        onSelect={chooseSort}
        onClose={() => setIsSorting(false)}
      />
      <OptInSheet of={optIn} />
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { margin: platformMargin, marginBottom: space(1) },
})
