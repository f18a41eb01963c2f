import type { ReactNode } from 'react'
import { Modal } from 'react-native'

interface CoverWindowProps {
  onBackButton?: () => void
  children: ReactNode
}

/** Lies above all that is open, sheets included. Nobody but its owner can take it away. */
export const CoverWindow = ({ onBackButton, children }: CoverWindowProps) => (
  <Modal onRequestClose={() => onBackButton?.()}>{children}</Modal>
)
