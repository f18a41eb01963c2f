import {
  type ActionSheetOptions,
  type ActionSheetProviderRef,
  ActionSheetProvider as DrawnSheetProvider,
} from '@expo/react-native-action-sheet'
import { useFontScale } from 'brindo/host'
import { createRef, type ReactElement, useImperativeHandle, useRef } from 'react'
import { ActionSheetIOS } from 'react-native'
import { useSafeAreaInsets } from '../device/display'
import { operatingSystem } from '../device/operating_system'
import { pageChanged, systemAnswered } from '../gestures/second_taps'
import { drawnTheme } from './drawn_theme'
import { inSystemWindow } from './window_order'

export type { ActionSheetOptions }

type ShowActionSheet = ActionSheetProviderRef['showActionSheetWithOptions']

/** Its rows have one height, which holds two lines of such letters. */
const LARGEST_LETTERS = 1.5

const showSheet = createRef<ShowActionSheet>()

/** Stands once near the root: Android's sheet is drawn inside it. */
export function ActionSheetProvider({ children }: { children: ReactElement }) {
  const drawnSheet = useRef<ActionSheetProviderRef>(null)
  const { bottom } = useSafeAreaInsets()
  const fontSize = 16 * Math.min(1, LARGEST_LETTERS / useFontScale())
  useImperativeHandle<ShowActionSheet, ShowActionSheet>(showSheet, () => (options, callback) => {
    // In a window of its own, or Android would draw it below an open modal. That reaches below the phone's buttons.
    const { surface0, text1, text3 } = drawnTheme.current
    const androidOnly = {
      useModal: true,
      containerStyle: { paddingBottom: bottom, backgroundColor: surface0 },
      textStyle: { color: text1, fontSize, flexShrink: 1 },
      titleTextStyle: { color: text3 },
      messageTextStyle: { color: text3 },
    }
    drawnSheet.current?.showActionSheetWithOptions({ ...androidOnly, ...options }, callback)
  })
  return <DrawnSheetProvider ref={drawnSheet}>{children}</DrawnSheetProvider>
}

/** The callback gets the index of the chosen option, or the cancel index when the sheet was dismissed. */
export function showActionSheetWithOptions(options: ActionSheetOptions, callback: (index?: number) => void) {
  if (!showSheet.current) throw new Error('Choices were offered outside of ActionSheetProvider.')
  const show = showSheet.current
  const ask = () => new Promise<number | undefined>((resolve) => show(options, resolve))
  // It has gone when it answers.
  inSystemWindow(ask, 0, ActionSheetIOS.dismissActionSheet).then((index) => {
    if (operatingSystem === 'ios') systemAnswered()
    else pageChanged()
    callback(index)
  })
}
