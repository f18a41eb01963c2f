import { type ModalProps, Modal as SystemModal } from 'react-native'

/** A window above the app, drawn under the system bars. It asks to be closed; only the caller closes it. */
export function PlatformModal(props: ModalProps) {
  return <SystemModal statusBarTranslucent navigationBarTranslucent {...props} />
}
