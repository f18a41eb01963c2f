import { Suspense } from 'react'
import { DonationsManager, useInKindDonationHistory } from '@/features/giving'
import { growing } from '@/ui-foundation/lists/growing'
import { GivingList } from '../giving_layout'
import { MyGivingSkeleton } from '../my_giving_skeleton'
import { InKindHistoryListItem } from './in_kind_history_list_item'

export const InKindDonationsHistory = () => (
  <Suspense fallback={<MyGivingSkeleton />}>
    <History />
  </Suspense>
)

function History() {
  const history = useInKindDonationHistory()
  return (
    <GivingList
      data={history.donations}
      emptyText="No donations yet."
      {...growing(history)}
      renderItem={({ item }) => (
        <InKindHistoryListItem
          donation={item}
          info={DonationsManager.formatInKindDonationHistoryInfo(item, history.funds)}
        />
      )}
    />
  )
}
