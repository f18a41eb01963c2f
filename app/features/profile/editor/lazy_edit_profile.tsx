import { TryAgain } from '@/ui-foundation/errors/try_again'
import { lazyView } from '@/ui-foundation/lazy_view'
import { Modal } from '@/ui-foundation/modal/modal'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { EditProfileProps } from './edit_profile'

const WhenLost = ({ onRetry }: { onRetry: () => void }) => (
  <Modal.Content>
    <Modal.Header />
    {/* It fills what it stands in, and the header has the way out. */}
    <OverlayView>
      <TryAgain onRetry={onRetry} />
    </OverlayView>
  </Modal.Content>
)

/** The profile editor, loaded when it is first opened. It belongs in a `Modal`. */
export const EditProfile = lazyView<EditProfileProps>(
  async () => (await import('./edit_profile')).EditProfile,
  <OverlayView isVisible />,
  WhenLost,
)
