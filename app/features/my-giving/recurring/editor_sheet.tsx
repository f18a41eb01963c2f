import type { ComponentProps } from 'react'
import { EditRecurringDonation } from '@/features/giving'
import { Modal } from '@/ui-foundation/modal/modal'

type EditorSheetProps = ComponentProps<typeof EditRecurringDonation> & {
  /** The person has dragged the sheet away, or pressed back. Also called after the sheet has gone. */
  onDismiss: () => void
}

/** Open while it is given a gift. */
export const EditorSheet = ({ onDismiss, ...editor }: EditorSheetProps) => (
  <Modal visible={!!editor.donationId} onRequestClose={onDismiss}>
    {editor.donationId && <EditRecurringDonation {...editor} />}
  </Modal>
)
