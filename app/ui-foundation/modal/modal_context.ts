import { createContext } from 'react'

export interface ModalContextValue {
  onClose?: (() => void) | undefined
  beforeClose?: ((close: () => void) => void) | undefined
  hold?: ((isHeld: boolean) => void) | undefined
  /** An iPhone keeps the content until the sheet has slid away. */
  isClosed?: boolean
  // biome-ignore lint/suspicious/noExplicitAny: whatever the owner of the sheet shares with its content
  [shared: string]: any
}

/** What the sheet around a component shares with it. Undefined outside of sheets. */
export const ModalContext = createContext<ModalContextValue | undefined>(undefined)
