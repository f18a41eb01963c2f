import { type ReactNode, useContext, useEffect } from 'react'
import { OverlayView } from '../overlay_view'
import { ModalContext } from './modal_context'

/**
 * Around what is written in a sheet. While it is sent nobody changes it, as that wouldn't be sent, and nobody closes the
 * sheet, as a failure would take along what was written.
 */
export function SendingForm({ isSending, children }: { isSending: boolean; children: ReactNode }) {
  const hold = useContext(ModalContext)?.hold
  useEffect(() => {
    hold?.(isSending)
    return () => hold?.(false)
  }, [hold, isSending])
  return <OverlayView isVisible={isSending}>{children}</OverlayView>
}
