import { type ReactNode, Suspense } from 'react'
import type { useModal } from '@/app-shell/hooks/use_toggle'
import { Modal } from '@/ui-foundation/modal/modal'
import { GlobalLoading } from './global_loading'

export type SheetState = Pick<ReturnType<typeof useModal>, 'isVisible' | 'close'>

/** It waits for what it reads by itself: the screen's skeleton would take the sheet along. */
export const SheetContent = ({ children }: { children: ReactNode }) => (
  <Modal.Content aboveEdge>
    <Suspense fallback={<GlobalLoading />}>{children}</Suspense>
  </Modal.Content>
)

/** A sheet in which nothing is left to confirm. */
export const DoneSheet = ({ title, modal, children }: { title: string; modal: SheetState; children: ReactNode }) => (
  <Modal visible={modal.isVisible} onClose={modal.close}>
    <Modal.Header
      title={title}
      hideBackButton
      headerRight={<Modal.HeaderDoneButton onPress={modal.close}>Done</Modal.HeaderDoneButton>}
    />
    <SheetContent>{children}</SheetContent>
  </Modal>
)
