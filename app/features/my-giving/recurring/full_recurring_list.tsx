import { useState } from 'react'
import { useRecurringDonations } from '@/features/donations'
import { GivingList } from '../giving_layout'
import { GivingPlaceholder } from '../giving_placeholder'
import { useFailureAlert } from '../use_failure_alert'
import { orChurchPage } from '../web/or_church_page'
import { EditorSheet } from './editor_sheet'
import { recurringDonationInfo } from './recurring_donation_info'
import { RecurringListItem } from './recurring_list_item'

function FullRecurringList() {
  const [gifts, fetchNextPage, refetch] = useRecurringDonations()
  const [editedId, setEditedId] = useState<string>()
  useFailureAlert(gifts)

  function closeEditor() {
    refetch()
    // A slow save may end when the sheet shows another gift.
    setEditedId((shownId) => (shownId === editedId ? undefined : shownId))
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
            <RecurringListItem info={recurringDonationInfo(item, gifts)} onPress={() => setEditedId(item.id)} />
          )}
        />
      )}
      <EditorSheet donationId={editedId} onDismiss={() => setEditedId(undefined)} closeModalHandler={closeEditor} />
    </>
  )
}

export const FullRecurringListWrapper = orChurchPage(FullRecurringList)
