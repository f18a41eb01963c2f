import { useMemo } from 'react'
import { DonationsManager, givingHelper } from '@/features/giving'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useVisitPages } from '../visit_reads'
import { InKindHistoryListItem } from './in_kind_history_list_item'

export function InKindDonationsHistory() {
  const [pages, loadMoreData] = useVisitPages(givingHelper.fetchInKindDonationHistory)
  const { funds } = useMemo(() => DonationsManager.donationIncludesOf(pages?.included), [pages])
  if (!pages) return <GivingPlaceholder hasFailed={pages === null} reload={loadMoreData} />
  return (
    <GivingList
      data={pages.records}
      emptyText="No donations yet."
      onEndReached={loadMoreData}
      renderItem={({ item }) => (
        <InKindHistoryListItem donation={item} info={DonationsManager.formatInKindDonationHistoryInfo(item, funds)} />
      )}
    />
  )
}
