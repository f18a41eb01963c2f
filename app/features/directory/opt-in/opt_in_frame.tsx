/*
 * Gives the opt-in screens their common shell: a header with an optional button, a loader over the
 * content, and a scrolling body. `OptInFrame` goes outside and `OptInBody` inside it. They are
 * separate so that the loading state can use the frame without the scrolling body.
 */
import { platformMargin, ScrollView, space } from 'brindo'
import type { ReactNode } from 'react'
import type { Sending } from '@/core-services/query-cache/writes'
import { useSafeAreaInsets } from '@/platform/device/display'
import { LayoutAnimationConfig } from '@/platform/drawing/view_transitions'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { OverlayView } from '@/ui-foundation/overlay_view'

interface OptInFrameProps {
  title?: string
  done?: { label: string; onPress: () => void }
  /** The loader then leaves the header free. */
  isWaiting?: boolean
  /** While it runs the loader covers the header too. */
  saving?: Sending
  children: ReactNode
}

export function OptInFrame({
  title = 'My Directory Profile',
  done,
  isWaiting = false,
  saving,
  children,
}: OptInFrameProps) {
  // Without `done` the header gets no button, as while the data is still being read.
  const doneButton = done && <Modal.HeaderDoneButton onPress={done.onPress}>{done.label}</Modal.HeaderDoneButton>
  return (
    <SendingForm of={saving ?? []}>
      <Modal.Header title={title} headerRight={doneButton} />
      <Modal.Content>
        <OverlayView isVisible={isWaiting}>{children}</OverlayView>
      </Modal.Content>
    </SendingForm>
  )
}

export function OptInBody({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets()
  // The bottom inset is added to the margin, not used in its place: a margin of 16 and an inset of
  // 34 would give 50.
  const room = { padding: platformMargin, paddingBottom: platformMargin + bottom, gap: space(3) }
  // Details of people who are already ticked appear at once when the body mounts; the fade is left
  // for those ticked later.
  return (
    <LayoutAnimationConfig skipEntering>
      <ScrollView contentContainerStyle={room}>{children}</ScrollView>
    </LayoutAnimationConfig>
  )
}
