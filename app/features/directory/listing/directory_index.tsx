import { Suspense, useEffect, useLayoutEffect, useState } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { PublishingStore } from '@/core-services/publishing/publishing_store'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import type { ApiCacheRequest } from '@/core-services/query-cache/reads'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { forgetHiddenListings, recheckAccess, useListing, useMyPerson } from '../directory_queries'
import { Directory, type DirectoryProps } from './directory'
import { listingFor, useListingChoices, ViewAs } from './listing_choices'
import { DirectoryHouseholdListingSkeleton, DirectoryIndividualListingSkeleton } from './listing_skeletons'
import { NoAccessView } from './no_access_view'

type DirectoryIndexProps = ScreenProps<'Directory' | 'DirectoryView'>

export function DirectoryIndex({ route }: DirectoryIndexProps) {
  useTitle(PublishingStore.labelForURI('/directory', 'Directory'))
  return (
    <>
      <SetSystemBarsStyles scenario="default" />
      <Suspense fallback={<DirectoryIndividualListingSkeleton />}>
        <DirectoryWithChoices params={route.params} />
      </Suspense>
    </>
  )
}

/** Holds what outlives a check of the access. */
function DirectoryWithChoices({ params }: { params: DirectoryIndexProps['route']['params'] }) {
  const choices = useListingChoices()
  const [searchText, setSearchText] = useState('')

  const { setViewAs } = choices
  const [followed, setFollowed] = useState<typeof params>()
  useLayoutEffect(() => {
    if (!params?.view) return
    setViewAs(params.view)
    setFollowed(params)
  }, [params, setViewAs])
  // A link's view counts from the first drawing on, or the other listing would be asked for first.
  const viewAs = (followed !== params && params?.view) || choices.viewAs
  const listing = listingFor({ ...choices, viewAs }, searchText)

  return (
    <Suspense fallback={<CheckingAccess listing={listing} />}>
      <DirectoryWithAccessCheck {...choices} {...{ viewAs, searchText, setSearchText, listing }} />
    </Suspense>
  )
}

/** The listing is read beside the check, unless the service is known to refuse it. */
function CheckingAccess({ listing }: { listing: ApiCacheRequest }) {
  const status = useCurrentPerson().attributes?.['directory_status']
  return (
    <>
      {status !== 'no_access' && <ReadAhead hooks={[reading(useListing, listing)]} />}
      <DirectoryIndividualListingSkeleton />
    </>
  )
}

function DirectoryWithAccessCheck(props: Omit<DirectoryProps, 'me'>) {
  const me = useMyPerson()
  const hasAccess = me.data.attributes.directory_status !== 'no_access'
  useEffect(() => {
    // Among them may be the refusal of the one that was read beside the check: it says nothing once there is access.
    if (!hasAccess) forgetHiddenListings()
  }, [hasAccess])
  if (!hasAccess) {
    return <NoAccessView onRefresh={recheckAccess} isRefreshing={me.isRefetching} />
  }
  const Skeleton =
    props.viewAs === ViewAs.households ? DirectoryHouseholdListingSkeleton : DirectoryIndividualListingSkeleton
  return (
    <Suspense fallback={<Skeleton />}>
      <Directory {...props} me={me} />
    </Suspense>
  )
}
