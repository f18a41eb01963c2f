import { useMemo } from 'react'
import { givingHelper } from '@/features/giving'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useVisitPages, useVisitRead } from '../visit_reads'
import { orChurchPage } from '../web/or_church_page'
import { buildPledgesData, pledgeInfo } from './pledge_info'
import { PledgeListItem } from './pledge_list_item'

function FullPledgesList() {
  const [donors, reloadDonors] = useVisitRead(givingHelper.fetchDonors)
  const [pages, loadMoreData] = useVisitPages(givingHelper.fetchPledges)
  const rows = useMemo(() => pages && buildPledgesData(pages.records, pages.included), [pages])
  if (!donors || !rows) {
    const reload = () => Promise.all([reloadDonors(), pages || loadMoreData()])
    return <GivingPlaceholder hasFailed={donors === null || pages === null} reload={reload} />
  }
  return (
    <GivingList
      data={rows}
      emptyText="No pledges found."
      onEndReached={loadMoreData}
      onEndReachedThreshold={0.5}
      renderItem={({ item }) => <PledgeListItem info={pledgeInfo(donors, item)} />}
    />
  )
}

export const FullPledgesListWrapper = orChurchPage(FullPledgesList)
