import { useNavigation } from '@/core-services/app-state/routes'
import { Modal } from '@/ui-foundation/modal/modal'
import { type OptInSource, reloadSessionPerson } from '../directory_helper'
import { outdateDirectory } from '../directory_queries'
import { hasJoined } from '../directory_records'
import { DirectoryOptInView } from '../opt-in/directory_opt_in_view'

interface OptInEditorProps {
  visible: boolean
  source: OptInSource
  onClose: () => void
}

/** "My Directory Profile" over a profile. A save leads to the listing: the profile may be gone by it. */
export function OptInEditor({ visible, source, onClose }: OptInEditorProps) {
  const navigation = useNavigation()

  function refreshDirectoryHandler() {
    outdateDirectory()
    reloadSessionPerson()
    onClose()
    navigation.reset({ index: 0, routes: [{ name: 'Directory' }] })
  }

  return (
    <Modal visible={visible} onRequestClose={onClose}>
      <DirectoryOptInView
        {...source}
        hasJoined={hasJoined(source.person)}
        refreshDirectoryHandler={refreshDirectoryHandler}
        closeModalHandler={onClose}
      />
    </Modal>
  )
}
