import { type ModalProps, Modal as SystemModal } from 'react-native'
import { useOpenBelowCovers } from './covers'

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal(props: ModalProps) {
  const isOpen = useOpenBelowCovers(props.visible !== false)
  return <SystemModal statusBarTranslucent navigationBarTranslucent {...props} visible={isOpen} />
}
