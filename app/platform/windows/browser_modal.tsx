import { type RefObject, useEffect, useInsertionEffect, useRef, useState } from 'react'
import { type ModalProps, StyleSheet, Modal as SystemModal, View, type ViewStyle } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { useOpenWindow } from './browser_windows'

/** It comes in by an animation of its own: the toolkit's would keep it deaf to the back button until it ends. */
export function BrowserModal({
  presentationStyle,
  animationType = 'none',
  children,
  onRequestClose,
  ...props
}: ModalProps) {
  const requestClose = () => onRequestClose?.(null as never)
  const isOpen = props.visible !== false
  useOpenWindow(isOpen, requestClose)
  const focusReturn = useFocusReturn(isOpen)
  const isSheet = operatingSystem === 'ios' && /Sheet$/.test(presentationStyle ?? '') && !props.transparent
  const entrance = entrances[animationType]
  const [content, name] = useFirstHeading()
  if (!isSheet) {
    return (
      <SystemModal aria-label={name} {...props} animationType="none">
        <View ref={content} style={[styles.fill, entrance]}>
          {children}
          {focusReturn}
        </View>
      </SystemModal>
    )
  }
  return (
    <SystemModal aria-label={name} {...props} animationType="none" transparent>
      {/* Not a button: it would be the first to get the focus. */}
      <View
        aria-hidden
        onStartShouldSetResponder={() => true}
        onResponderRelease={requestClose}
        style={[styles.outside, entrance && entrances.fade]}
      />
      <View ref={content} style={[styles.sheet, entrance]}>
        {children}
        {focusReturn}
      </View>
    </SystemModal>
  )
}

/**
 * The toolkit gives the focus back to what had it when the window was there: to a field in it, where that has taken it
 * at once.
 */
function useFocusReturn(isOpen: boolean) {
  const opener = useRef<Element>(null)
  // Before anything is drawn in the window.
  useInsertionEffect(() => {
    if (isOpen) opener.current = document.activeElement
  }, [isOpen])
  return <FocusReturn to={opener} />
}

function FocusReturn({ to }: { to: RefObject<Element | null> }) {
  useEffect(
    () => () => {
      if (document.activeElement === document.body && to.current instanceof HTMLElement) to.current.focus()
    },
    [to],
  )
  return null
}

/** A screen reader announces a window by its title, which may come later than the window. */
function useFirstHeading() {
  const [content, setContent] = useState<unknown>()
  const [text, setText] = useState<string>()
  useEffect(() => {
    if (!(content instanceof HTMLElement)) return
    const read = () => {
      const heading = content.querySelector('[role="heading"]')
      setText(heading?.textContent || heading?.ariaLabel || undefined)
    }
    const observer = new MutationObserver(read)
    observer.observe(content, { childList: true, characterData: true, subtree: true })
    read()
    return () => observer.disconnect()
  }, [content])
  return [setContent, text] as const
}

// React Native has no names for these.
const entranceFrom = (start: object, end: object) =>
  ({
    animationKeyframes: { from: start, to: end },
    animationDuration: '250ms',
    animationTimingFunction: 'ease-out',
  }) as ViewStyle

const entrances = {
  none: undefined,
  fade: entranceFrom({ opacity: 0 }, { opacity: 1 }),
  slide: entranceFrom({ transform: 'translateY(100%)' }, { transform: 'none' }),
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  outside: { position: 'absolute', inset: 0, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  sheet: {
    flex: 1,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    marginTop: 48,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
})
