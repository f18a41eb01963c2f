import { useMemo } from 'react'
import { useDonor, usePledges } from '@/features/giving'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useFailureAlert } from '../use_failure_alert'
import { orChurchPage } from '../web/or_church_page'
import { buildPledgesData, pledgeInfo } from './pledge_info'
import { PledgeListItem } from './pledge_list_item'

function FullPledgesList() {
  const donors = useDonor()
  const [pledges, fetchNextPage] = usePledges()
  useFailureAlert(pledges, 'There was a problem loading your pledges.')
  const rows = useMemo(() => buildPledgesData(pledges.donations, pledges.included), [pledges])
  const hasFailed = donors === null || pledges.firstPageFailed
  if (!donors || hasFailed) return <GivingPlaceholder hasFailed={hasFailed} />
  return (
    <GivingList
      data={rows}
      emptyText="No pledges found."
      onEndReached={fetchNextPage}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <PledgeListItem info={pledgeInfo(donors, item)} />}
    />
  )
}

export const FullPledgesListWrapper = orChurchPage(FullPledgesList)
