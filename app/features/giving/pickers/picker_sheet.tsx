import { ScrollView } from 'brindo'
import type { ReactNode } from 'react'
import { OptionSelectModal } from '@/ui-foundation/lists/option_select_modal'
import { Modal } from '@/ui-foundation/modal/modal'

interface PickerSheetProps {
  /** What is chosen. */
  name: string
  isVisible: boolean
  /** May be called twice for one closing. */
  close: () => void
  children: ReactNode
}

/** A sheet with a list to choose from. */
export const PickerSheet = ({ name, isVisible, close, children }: PickerSheetProps) => (
  <Modal visible={isVisible} onRequestClose={close}>
    <OptionSelectModal
      spokenTitle={name}
      closeModalHandler={close}
      contentRenderer={() => <ScrollView>{children}</ScrollView>}
    />
  </Modal>
)
