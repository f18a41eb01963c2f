import {
  type ActionSheetOptions,
  type ActionSheetProviderRef,
  ActionSheetProvider as DrawnSheetProvider,
} from '@expo/react-native-action-sheet'
import { createRef, type ReactElement } from 'react'

export type { ActionSheetOptions }

const drawnSheet = createRef<ActionSheetProviderRef>()

/** Stands once near the root: Android's sheet is drawn inside it. */
export function ActionSheetProvider({ children }: { children: ReactElement }) {
  return <DrawnSheetProvider ref={drawnSheet}>{children}</DrawnSheetProvider>
}

/** The callback gets the index of the chosen option, or the cancel index when the sheet was dismissed. */
export function showActionSheetWithOptions(options: ActionSheetOptions, callback: (index?: number) => void) {
  // In a window of its own, or Android would draw it below an open modal.
  drawnSheet.current?.showActionSheetWithOptions({ useModal: true, ...options }, callback)
}
