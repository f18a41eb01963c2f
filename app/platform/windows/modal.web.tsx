import { type ReactNode, useState } from 'react'
import type { ModalProps } from 'react-native'
import { BrowserModal } from './browser_modal'
import { useOpenBelowCovers } from './covers'

/** A window above the app. Escape and a click beside a sheet ask for its end; only the caller closes it. */
export function PlatformModal(props: ModalProps) {
  const isOpen = useOpenBelowCovers(props.visible !== false)
  const [wasOpened, setWasOpened] = useState(false)
  if (!wasOpened && isOpen) setWasOpened(true)
  // Most windows are never opened, and an empty one costs time when the app starts.
  return wasOpened ? <BrowserModal {...props} visible={isOpen} /> : null
}

/** A browser shows any number of them. */
export const isWindowOpen = () => false
export const afterSheets = (run: () => void): void => run()
export const WindowScreen = ({ children }: { children: ReactNode }) => children
