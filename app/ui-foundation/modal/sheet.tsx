import { Fragment, useCallback, useRef, useState } from 'react'
import { Modal, type ModalProps } from './modal'

export interface SheetState<Subject = void> {
  /** What it was opened for. It stays while the sheet slides away. */
  subject: Subject | undefined
  isVisible: boolean
  openings: number
  open: (subject: Subject) => void
  /** Only this opening: a late answer must not close the next one. Whether it was still open. */
  close: () => boolean
}

/** A sheet that a screen holds, so that it outlives the row that opened it. `onClosed` runs once for each opening. */
export function useSheet<Subject = void>(onClosed?: () => unknown): SheetState<Subject> {
  const [state, setState] = useState({ subject: undefined as Subject | undefined, isVisible: false, openings: 0 })
  const isOpen = useRef(false)
  const latestOpening = useRef(0)
  const open = useCallback((subject: Subject) => {
    if (isOpen.current) return
    isOpen.current = true
    latestOpening.current += 1
    setState({ subject, isVisible: true, openings: latestOpening.current })
  }, [])
  const close = () => {
    if (!isOpen.current || state.openings !== latestOpening.current) return false
    isOpen.current = false
    setState((last) => ({ ...last, isVisible: false }))
    onClosed?.()
    return true
  }
  return { ...state, open, close }
}

type SheetProps = Pick<ModalProps, 'children' | 'beforeClose' | 'asksToDiscard' | 'presentationStyle'> & {
  of: Pick<SheetState, 'isVisible' | 'openings' | 'close'>
}

/** Its content starts afresh at every opening. */
export const Sheet = ({ of: { isVisible, openings, close }, children, ...props }: SheetProps) => (
  <Modal visible={isVisible} onClose={close} {...props}>
    <Fragment key={openings}>{children}</Fragment>
  </Modal>
)
