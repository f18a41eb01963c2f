import { useCurrentPerson } from '@/core-services/session/session_context'
import { EditProfile } from '@/features/profile'
import { Modal } from '@/ui-foundation/modal/modal'

/** The person's own profile, whose contact details their groups use. */
export const ProfileEditorSheet = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <Modal visible={visible} onClose={onClose}>
    <EditProfile person={useCurrentPerson()} closeModalHandler={onClose} />
  </Modal>
)
