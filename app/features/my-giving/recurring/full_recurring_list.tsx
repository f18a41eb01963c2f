import { useState } from 'react'
import { useRecurringDonations } from '@/features/giving'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useFailureAlert } from '../use_failure_alert'
import { orChurchPage } from '../web/or_church_page'
import { EditorSheet } from './editor_sheet'
import { recurringDonationInfo } from './recurring_donation_info'
import { RecurringListItem } from './recurring_list_item'

function FullRecurringList() {
  const [gifts, fetchNextPage, refetch] = useRecurringDonations()
  // A new object for each opening of the editor.
  const [edited, setEdited] = useState<{ id: string }>()
  useFailureAlert(gifts)

  function closeEditor() {
    refetch()
    // A slow save may end when the sheet shows another gift, or the same one again.
    setEdited((shown) => (shown === edited ? undefined : shown))
  }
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
            <RecurringListItem info={recurringDonationInfo(item, gifts)} onPress={() => setEdited({ id: item.id })} />
          )}
        />
      )}
      <EditorSheet donationId={edited?.id} onDismiss={closeEditor} closeModalHandler={closeEditor} />
    </>
  )
}

export const FullRecurringListWrapper = orChurchPage(FullRecurringList)
