// Part of the page and no window of its own, so that every modal and alert lies above it, whenever it was opened.
import { StackActions, useTheme } from '@react-navigation/native'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from '../device/display'
import { operatingSystem } from '../device/operating_system'
import { type StackScreen, titleOf } from './browser_header'
import { ClearOfStatusBar } from './browser_screen'

interface FormSheetProps {
  screen: StackScreen
  isOnTop: boolean
  children: ReactNode
}

/** A panel at the bottom of its stack, as high as the largest detent. The back button reaches it as any screen. */
export function BrowserFormSheet({ screen, isOnTop, children }: FormSheetProps) {
  const { navigation, options } = screen
  const { sheetAllowedDetents = [1], sheetCornerRadius: radius = 10, sheetGrabberVisible } = options
  const { colors } = useTheme()
  const { top } = useSafeAreaInsets()
  const content = useFocusInside(isOnTop)
  // Aimed at this very route: it passes a stack inside the sheet by, and a second one finds nothing to close.
  const close = () => navigation.dispatch({ ...StackActions.pop(), target: navigation.getState().key })
  useEscape(isOnTop, () => navigation.isFocused() && close())
  useDeafToOpeningFinger()

  const fits = sheetAllowedDetents === 'fitToContents'
  const size = fits ? styles.fitted : { height: `${Math.max(...sheetAllowedDetents) * 100}%` as const }
  const look = { backgroundColor: colors.card, borderTopLeftRadius: radius, borderTopRightRadius: radius }
  return (
    <View style={[styles.room, { paddingTop: top + 10 }]}>
      {/* On the click, not when the finger lifts: the click that follows would hit the screen below. */}
      <div aria-hidden onClick={close} style={outside} />
      <View role="dialog" aria-label={titleOf(screen)} style={[styles.panel, size, look]}>
        <div ref={content} tabIndex={-1} style={inside}>
          <ClearOfStatusBar value>{children}</ClearOfStatusBar>
        </div>
        {/* Android has none of its own. */}
        {sheetGrabberVisible && operatingSystem === 'ios' && <View style={styles.grabber} />}
      </View>
    </View>
  )
}

/** Takes the focus unless a field of the sheet has it, and in the end gives it back. */
function useFocusInside(isOnTop: boolean) {
  const content = useRef<HTMLDivElement>(null)
  const [opener] = useState(() => document.activeElement as HTMLElement | null)
  useEffect(() => {
    if (isOnTop && !content.current?.contains(document.activeElement)) content.current?.focus({ preventScroll: true })
  }, [isOnTop])
  useEffect(() => () => opener?.focus({ preventScroll: true }), [opener])
  return content
}

/** A sheet that a long press opens comes up under the finger, whose lifting the browser would take for a click on it. */
function useDeafToOpeningFinger() {
  useEffect(() => {
    const ended = new AbortController()
    const options = { capture: true, signal: ended.signal }
    window.addEventListener('pointerdown', () => ended.abort(), options)
    window.addEventListener('touchend', (event) => event.cancelable && event.preventDefault(), options)
    return () => ended.abort()
  }, [])
}

function useEscape(isListening: boolean, onEscape: () => void) {
  const onKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key === 'Escape' && !document.querySelector('dialog[open], [aria-modal="true"]')) onEscape()
  })
  useEffect(() => {
    if (!isListening) return
    // Before anybody else: a window above that closes on this key must still be seen.
    window.addEventListener('keyup', onKey, true)
    return () => window.removeEventListener('keyup', onKey, true)
  }, [isListening])
}

const outside = { position: 'absolute', inset: 0, background: 'rgba(0, 0, 0, 0.4)' } as const
const inside = { display: 'flex', flexDirection: 'column', flex: 'auto', minHeight: 0, outline: 'none' } as const

const styles = StyleSheet.create({
  room: { flex: 1, justifyContent: 'flex-end' },
  panel: { width: '100%', maxWidth: 640, alignSelf: 'center', overflow: 'hidden' },
  fitted: { maxHeight: '100%' },
  grabber: {
    position: 'absolute',
    zIndex: 2,
    top: 5,
    alignSelf: 'center',
    width: 36,
    height: 5,
    borderRadius: 3,
    backgroundColor: 'rgba(127, 127, 127, 0.5)',
  },
})
