import type { ActionSheetOptions } from '@expo/react-native-action-sheet'
import type { ReactElement } from 'react'
import { noButton, openDialog } from './browser_dialog'

export type { ActionSheetOptions }

export const ActionSheetProvider = ({ children }: { children: ReactElement }) => children

/** The callback gets the index of the chosen option, or the cancel index when the sheet was dismissed. */
export function showActionSheetWithOptions(options: ActionSheetOptions, callback: (index?: number) => void) {
  const { title, message, cancelButtonIndex, destructiveButtonIndex, disabledButtonIndices = [] } = options
  const destructive = [destructiveButtonIndex].flat()
  openDialog({
    kind: 'sheet',
    title,
    message,
    buttons: options.options.map((text, index) => ({
      text,
      look: destructive.includes(index) ? 'destructive' : index === cancelButtonIndex ? 'strong' : undefined,
      apart: index === cancelButtonIndex,
      disabled: disabledButtonIndices.includes(index),
    })),
    dismissedAs: noButton,
  }).then((pressed) => callback(pressed === noButton ? cancelButtonIndex : pressed))
}
