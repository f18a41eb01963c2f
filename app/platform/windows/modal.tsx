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
import { operatingSystem } from '../device/operating_system'
import { useOpenBelowCovers } from './covers'
import { forget, leave, type OpenWindow, open, openWindows, REPORTED_BY } from './window_order'

export { afterSheets } from './window_order'

/** An iPhone shows no window beside an open one, only inside it. */
export const isWindowOpen = () => openWindows.get().some(({ isLeaving }) => !isLeaving)

/** In which window a component lies; in none where that is the app itself. */
const WindowBelow = createContext<{ window?: OpenWindow | undefined; isClosing?: boolean }>({})

/** Around a screen that slides up over the others: to the phone that is a window, too. */
export function WindowScreen({ children }: { children: ReactNode }) {
  const [window] = useState<OpenWindow>({ kind: 'screen' })
  useEffect(() => {
    open(window)
    return () => leave(window)
  }, [window])
  return <WindowBelow value={operatingSystem === 'ios' ? { window } : {}}>{children}</WindowBelow>
}

/** The window that is wanted, from its turn on until it has gone. */
function useTurn(isWanted: boolean): OpenWindow | undefined {
  const below = useContext(WindowBelow).window
  const windows = useSyncExternalStore(openWindows.listen, openWindows.get)
  // A change of state would be lost where the first drawing of its content fails, or is given up.
  const [own] = useState<{ latest?: OpenWindow }>({})
  const window = windows.find((one) => one === own.latest)
  const top = windows.at(-1)

  const mayCome = isWanted && !window && top === below
  useLayoutEffect(() => {
    // Another may have come in the same moment.
    if (!mayCome || openWindows.get().at(-1) !== below) return
    own.latest = { kind: 'sheet' }
    open(own.latest)
  }, [mayCome, below, own])

  const mayGo = !isWanted && top === window
  useLayoutEffect(() => {
    if (mayGo && window) leave(window, REPORTED_BY)
  }, [mayGo, window])
  useEffect(() => () => own.latest && leave(own.latest), [own])

  return window
}

function WaitingModal({ visible = true, onDismiss, ...props }: ModalProps) {
  const { isClosing } = useContext(WindowBelow)
  const isWanted = visible && !isClosing
  const window = useTurn(isWanted)
  return (
    <WindowBelow value={{ window, isClosing: !isWanted }}>
      <SystemModal
        {...props}
        visible={!!window && !window.isLeaving}
        onDismiss={() => {
          if (window?.isLeaving) forget(window)
          onDismiss?.()
        }}
      />
    </WindowBelow>
  )
}

const OwnModal = operatingSystem === 'ios' ? WaitingModal : SystemModal

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal(props: ModalProps) {
  return (
    <OwnModal
      statusBarTranslucent
      navigationBarTranslucent
      // Else an iPhone's window stands upright, however the phone is held.
      supportedOrientations={['portrait', 'portrait-upside-down', 'landscape']}
      {...props}
      visible={useOpenBelowCovers(props.visible !== false)}
    />
  )
}
