import { platformMargin, space } from 'brindo'
import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from '@/platform/device/display'
import { LayoutAnimationConfig } from '@/platform/drawing/view_transitions'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import { OverlayView } from '@/ui-foundation/overlay_view'

interface OptInFrameProps {
  title?: string
  done?: { label: string; onPress: () => void }
  /** The loader then covers the header too. */
  isBusy?: boolean
  onClose: () => void
  children: ReactNode
}

export function OptInFrame({ title = 'My Directory Profile', done, isBusy, onClose, children }: OptInFrameProps) {
  const doneButton = done && <Modal.HeaderDoneButton onPress={done.onPress}>{done.label}</Modal.HeaderDoneButton>
  return (
    <OverlayView isVisible={isBusy}>
      <ModalHeader title={title} closeModalHandler={onClose} headerRight={doneButton} />
      <Modal.Content>{children}</Modal.Content>
    </OverlayView>
  )
}

export function OptInBody({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  const room = { padding: platformMargin, paddingBottom: platformMargin + bottom, gap: space(3) }
  return (
    <LayoutAnimationConfig skipEntering>
      <ScrollView contentContainerStyle={room}>{children}</ScrollView>
    </LayoutAnimationConfig>
  )
}
