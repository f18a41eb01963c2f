import { PageFailure } from '@/ui-foundation/errors/page_failure'
import { lazyView } from '@/ui-foundation/lazy_view'
import { Modal } from '@/ui-foundation/modal/modal'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { EditProfileProps } from './edit_profile'

const WhenLost = ({ onRetry }: { onRetry: () => void }) => (
  <Modal.Content>
    <Modal.Header />
    {/* It fills what it stands in, and the header has the way out. */}
    <OverlayView>
      <PageFailure onRetry={onRetry} />
    </OverlayView>
  </Modal.Content>
)

/** The profile editor, loaded when it is first opened. It belongs in a `Modal`. */
export const EditProfile = lazyView<EditProfileProps>(
  async () => (await import('./edit_profile')).EditProfile,
  <OverlayView isVisible />,
  WhenLost,
)
