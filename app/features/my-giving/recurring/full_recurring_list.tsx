import { useRecurringDonations } from '@/features/giving'
import { growing } from '@/ui-foundation/lists/growing'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { GivingList } from '../giving_layout'
import { orChurchPage } from '../web/or_church_page'
import { EditorSheet } from './editor_sheet'
import { recurringDonationInfo } from './recurring_donation_info'
import { RecurringListItem } from './recurring_list_item'

function FullRecurringList() {
  const gifts = useRecurringDonations()
  const editor = useSheet<string>(gifts.refetch)
  return (
    <>
      <GivingList
        data={gifts.donations}
        // The row under the finger stays its gift's when a reload takes one out above it.
        keyExtractor={({ id }) => id}
        emptyText="No recurring donations."
        {...growing(gifts)}
        onEndReachedThreshold={0.5}
        renderItem={({ item }) => (
          <RecurringListItem info={recurringDonationInfo(item, gifts)} onPress={() => editor.open(item.id)} />
        )}
      />
      <EditorSheet of={editor} refetch={gifts.refetch} />
    </>
  )
}

export const FullRecurringListWrapper = orChurchPage(FullRecurringList)
