import { EditRecurringDonation } from '@/features/giving'
import { Sheet, type SheetState } from '@/ui-foundation/modal/sheet'

/** Opened for the id of a recurring gift. `refetch` reads again what shows it. */
export const EditorSheet = ({ of: sheet, refetch }: { of: SheetState<string>; refetch: () => unknown }) => (
  <Sheet of={sheet}>
    {sheet.subject && (
      <EditRecurringDonation donationId={sheet.subject} closeModalHandler={sheet.close} refetch={refetch} />
    )}
  </Sheet>
)
