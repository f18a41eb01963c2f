import type { ReactNode } from 'react'
import { Modal } from 'react-native'
import { useCoverOfApp } from './covers'
import { useOpenWindow } from './open_windows'

interface CoverWindowProps {
  onBackButton?: () => void
  children: ReactNode
}

/** Lies above all that is open, sheets included. Nobody but its owner can take it away. */
export function CoverWindow({ onBackButton, children }: CoverWindowProps) {
  useCoverOfApp()
  useOpenWindow(true, () => onBackButton?.())
  return <Modal>{children}</Modal>
}
