import { createContext, type ReactNode, useContext, useEffect, useState } from 'react'
import { type ModalProps, Modal as SystemModal } from 'react-native'
import { liveValue } from '../device/live_value'
import { operatingSystem } from '../device/operating_system'
import { useOpenBelowCovers } from './covers'

const sheetsAboveApp = liveValue(0)
let screensAboveApp = 0

/** An iPhone shows no window beside an open one, only inside it. */
export const isWindowOpen = () => sheetsAboveApp.get() + screensAboveApp > 0

/** By then the slowest window has gone. */
const SLIDING_AWAY = 2000
/** Two sheets, one above the other, slide away in a second. One may stay open. */
const PATIENCE = 3000

/**
 * For what takes screens away or brings new ones, once their sheets have been told to close. An iPhone shows no sheet of
 * the new screen before the old one has gone, and of two that go with their screen it leaves one, empty, for good.
 */
export function afterSheets(run: () => void): void {
  if (sheetsAboveApp.get() === 0) {
    run()
    return
  }
  const end = () => {
    clearTimeout(timer)
    stopListening()
    run()
  }
  const stopListening = sheetsAboveApp.listen((count) => count === 0 && end())
  const timer = setTimeout(end, PATIENCE)
}

/** The window around this one: whether it is to close, and how it hears of the windows above it. */
const WindowBelow = createContext({
  isClosing: false,
  countAbove: (change: 1 | -1) => sheetsAboveApp.set(sheetsAboveApp.get() + change),
})

/** Android knows no such order, and tells nobody when a window has gone. */
function useCounted(isThere: boolean) {
  const { countAbove } = useContext(WindowBelow)
  useEffect(() => {
    if (!isThere || operatingSystem !== 'ios') return undefined
    countAbove(1)
    return () => countAbove(-1)
  }, [isThere, countAbove])
}

const ownPlace = { isClosing: false, countAbove() {} }

/** Around a screen that slides up over the others: to the phone that is a window, too. */
export function WindowScreen({ children }: { children: ReactNode }) {
  useEffect(() => {
    if (operatingSystem !== 'ios') return undefined
    screensAboveApp += 1
    return () => {
      screensAboveApp -= 1
    }
  }, [])
  return <WindowBelow value={ownPlace}>{children}</WindowBelow>
}

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal({ onDismiss, ...props }: ModalProps) {
  const { isClosing } = useContext(WindowBelow)
  const isWanted = useOpenBelowCovers(props.visible !== false) && !isClosing
  const [windowsAbove, setWindowsAbove] = useState(0)
  const [countAbove] = useState(() => (change: 1 | -1) => setWindowsAbove((count) => count + change))

  // An iPhone that is told to close two windows at once closes the upper one, and leaves the other there, empty, for
  // good. So the lower one waits until it hears that the upper one has gone.
  const [isThere, setIsThere] = useState(isWanted)
  if (isWanted && !isThere) setIsThere(true)
  useCounted(isThere)

  const isLeaving = isThere && !isWanted && windowsAbove === 0
  useEffect(() => {
    if (!isLeaving) return undefined
    // One that was called off before it came is never reported.
    const timer = setTimeout(() => setIsThere(false), SLIDING_AWAY)
    return () => clearTimeout(timer)
  }, [isLeaving])

  return (
    <WindowBelow value={{ isClosing: !isWanted, countAbove }}>
      <SystemModal
        statusBarTranslucent
        navigationBarTranslucent
        // Else an iPhone's window stands upright, however the phone is held.
        supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
        {...props}
        visible={isWanted || windowsAbove > 0}
        onDismiss={() => {
          setIsThere(false)
          onDismiss?.()
        }}
      />
    </WindowBelow>
  )
}
