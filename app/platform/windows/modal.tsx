import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react'
import { type ModalProps, Modal as SystemModal } from 'react-native'
import { liveValue } from '../device/live_value'
import { operatingSystem } from '../device/operating_system'
import { useOpenBelowCovers } from './covers'
import { useSystemWindow } from './system_window'

// An iPhone's windows lie one above the other, and each bears one. It is asked only once: what comes beside another, or
// before that one has slid away, never shows; and what is to go below another stays, empty, for good. So each waits for
// its turn. Android knows no such order, and tells nobody when a window has gone.

/** What lies above the app, or above a window. */
const emptyPlace = () => liveValue<object | undefined>(undefined)

const aboveApp = emptyPlace()
const screens = new WeakSet<object>()

/** An iPhone shows no window beside an open one, only inside it. */
export const isWindowOpen = () => aboveApp.get() !== undefined

const isSheetOpen = (window = aboveApp.get()) => window !== undefined && !screens.has(window)

/** By then a window that goes with its screen, and reports nothing, has gone. */
const SLIDING_AWAY = 600
/** One that was called off before it came is never reported either. */
const NOT_REPORTED = 2000
/** Two sheets, one above the other, slide away in a second. One may stay open. */
const PATIENCE = 3000

function leave(place: typeof aboveApp, window: object) {
  if (place.get() === window) place.set(undefined)
}

/**
 * For what takes screens away or brings new ones, once their sheets have been told to close. Of two that go with their
 * screen, an iPhone leaves one, empty, for good.
 */
export function afterSheets(run: () => void): void {
  if (!isSheetOpen()) {
    run()
    return
  }
  const end = () => {
    clearTimeout(timer)
    stopListening()
    run()
  }
  const stopListening = aboveApp.listen((window) => !isSheetOpen(window) && end())
  const timer = setTimeout(end, PATIENCE)
}

const WindowBelow = createContext({ isClosing: false, place: aboveApp })

/** Around a screen that slides up over the others: to the phone that is a window, too. */
export function WindowScreen({ children }: { children: ReactNode }) {
  const [value] = useState(() => ({ isClosing: false, place: emptyPlace() }))
  useEffect(() => {
    if (operatingSystem !== 'ios') return undefined
    const screen = {}
    screens.add(screen)
    aboveApp.set(screen)
    return () => void setTimeout(() => leave(aboveApp, screen), SLIDING_AWAY)
  }, [])
  return <WindowBelow value={value}>{children}</WindowBelow>
}

/** Whether a window that is wanted may be open, and what to do when it has gone. `above` is its own place. */
function useTurn(isWanted: boolean, above: typeof aboveApp) {
  const { place } = useContext(WindowBelow)
  const holder = useSyncExternalStore(place.listen, place.get)
  const isBelowOurs = useSyncExternalStore(above.listen, above.get) !== undefined
  const isBelowSystems = useSystemWindow()

  const mayCome = isWanted && !holder && !isBelowSystems
  useLayoutEffect(() => {
    // Another may have come in the same moment.
    if (mayCome && !place.get()) place.set(above)
  }, [mayCome, place, above])

  // What has begun to go doesn't turn round for a window that comes meanwhile.
  const [wasLeaving, setWasLeaving] = useState(false)
  const isLeaving = holder === above && !isWanted && (wasLeaving || !(isBelowOurs || isBelowSystems))
  if (isLeaving !== wasLeaving) setWasLeaving(isLeaving)
  useEffect(() => {
    if (!isLeaving) return undefined
    const timer = setTimeout(() => leave(place, above), NOT_REPORTED)
    return () => clearTimeout(timer)
  }, [isLeaving, place, above])
  useEffect(() => () => void setTimeout(() => leave(place, above), SLIDING_AWAY), [place, above])

  return { isOpen: holder === above && !isLeaving, hasGone: () => leave(place, above) }
}

const useNoOrder = (isWanted: boolean) => ({ isOpen: isWanted, hasGone() {} })

const useOrder = operatingSystem === 'ios' ? useTurn : useNoOrder

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal({ onDismiss, ...props }: ModalProps) {
  const { isClosing } = useContext(WindowBelow)
  const isWanted = useOpenBelowCovers(props.visible !== false) && !isClosing
  const [place] = useState(emptyPlace)
  const { isOpen, hasGone } = useOrder(isWanted, place)
  return (
    <WindowBelow value={{ isClosing: !isWanted, place }}>
      <SystemModal
        statusBarTranslucent
        navigationBarTranslucent
        // Else an iPhone's window stands upright, however the phone is held.
        supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
        {...props}
        visible={isOpen}
        onDismiss={() => {
          hasGone()
          onDismiss?.()
        }}
      />
    </WindowBelow>
  )
}
