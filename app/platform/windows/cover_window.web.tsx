import type { ReactNode } from 'react'
import { BrowserModal } from './browser_modal'
import { useCoverOfApp } from './covers'

interface CoverWindowProps {
  onBackButton?: () => void
  children: ReactNode
}

/** Lies above all that is open, sheets included. Nobody but its owner can take it away. */
export function CoverWindow({ onBackButton, children }: CoverWindowProps) {
  useCoverOfApp()
  return <BrowserModal onRequestClose={onBackButton}>{children}</BrowserModal>
}
