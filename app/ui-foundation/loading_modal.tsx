import type { ModalProps } from 'react-native'
import { PlatformModal } from '@/platform/windows/modal'
import { LoaderOverlay } from './overlay_view'

type LoadingModalProps = Pick<ModalProps, 'visible' | 'animationType'> & { timed?: boolean | undefined }

/** Blocks the whole app while something is saved: no request to close is heard, only the caller ends it. */
export function LoadingModal({ visible = false, animationType = 'none', timed }: LoadingModalProps) {
  return (
    <PlatformModal transparent visible={visible} animationType={animationType}>
      <LoaderOverlay timed={timed} />
    </PlatformModal>
  )
}
