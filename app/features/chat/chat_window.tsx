import type { ModalProps } from 'react-native'
import { PlatformModal } from '@/platform/windows/modal'
import { useArrival } from '@/ui-foundation/use_arrival'

/** The chat draws its own sheets and its viewer: they, too, leave no second tap to what lies below them. */
export function ChatWindow(props: ModalProps) {
  useArrival(props.visible !== false)
  return <PlatformModal {...props} />
}
