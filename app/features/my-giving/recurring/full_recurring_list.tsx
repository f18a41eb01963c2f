import { useRecurringDonations } from '@/features/giving'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useFailureAlert } from '../use_failure_alert'
import { orChurchPage } from '../web/or_church_page'
import { EditorSheet } from './editor_sheet'
import { recurringDonationInfo } from './recurring_donation_info'
import { RecurringListItem } from './recurring_list_item'

function FullRecurringList() {
  const [gifts, fetchNextPage, refetch] = useRecurringDonations()
  const editor = useSheet<string>(refetch)
  useFailureAlert(gifts)

  return (
    <>
      {gifts.firstPageFailed ? (
        <GivingPlaceholder hasFailed />
      ) : (
        <GivingList
          data={gifts.donations}
          // The row under the finger stays its gift's when a reload takes one out above it.
          keyExtractor={({ id }) => id}
          emptyText="No recurring donations."
          onEndReached={fetchNextPage}
          onEndReachedThreshold={0.5}
          renderItem={({ item }) => (
            <RecurringListItem info={recurringDonationInfo(item, gifts)} onPress={() => editor.open(item.id)} />
          )}
        />
      )}
      <EditorSheet of={editor} refetch={refetch} />
    </>
  )
}

export const FullRecurringListWrapper = orChurchPage(FullRecurringList)
