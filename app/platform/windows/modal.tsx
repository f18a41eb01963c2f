import { createContext, useContext, useEffect, useState } from 'react'
import { type ModalProps, Modal as SystemModal } from 'react-native'
import { operatingSystem } from '../device/operating_system'
import { useOpenBelowCovers } from './covers'

/** The window around this one: whether it is to close, and how it hears of the windows above it. */
const WindowBelow = createContext({ isClosing: false, countAbove: (_change: 1 | -1) => {} })

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal({ onDismiss, ...props }: ModalProps) {
  const below = useContext(WindowBelow)
  const isWanted = useOpenBelowCovers(props.visible !== false) && !below.isClosing
  const [windowsAbove, setWindowsAbove] = useState(0)
  const [countAbove] = useState(() => (change: 1 | -1) => setWindowsAbove((count) => count + change))

  // An iPhone that is told to close two windows at once closes the upper one, and leaves the other there, empty, for
  // good. So the lower one waits until it hears that the upper one has gone. Android closes both, and tells nobody.
  const [isThere, setIsThere] = useState(isWanted)
  if (isWanted && !isThere) setIsThere(true)
  const { countAbove: countThis } = below
  useEffect(() => {
    if (!isThere || operatingSystem !== 'ios') return undefined
    countThis(1)
    return () => countThis(-1)
  }, [isThere, countThis])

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
