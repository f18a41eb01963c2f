import { useRef, useState } from 'react'
import type { PersonRecord } from '@/core-services/session/person_record'
import { Modal } from '@/ui-foundation/modal/modal'
import { useCustomFields } from '../data/custom_field_api'
import { EditProfile } from '../editor/edit_profile'
import type { EditorSection } from '../editor/profile_editing'

interface Edited {
  person: PersonRecord
  section: EditorSection
  group: number | undefined
}

/** The sheet with the editor, and what opens it. It stays with its member, whatever a reload brings. */
export function useMemberEditor(onClosed: () => void) {
  const [edited, setEdited] = useState<Edited>()
  const [isOpen, setIsOpen] = useState(false)
  const isAwaited = useRef(false)

  const edit = (wanted: Edited) => {
    isAwaited.current = true
    setEdited(wanted)
    setIsOpen(true)
  }
  const close = () => {
    setIsOpen(false)
    // A sheet tells of its closing twice.
    if (isAwaited.current) onClosed()
    isAwaited.current = false
  }
  const sheet = (
    <Modal visible={isOpen} onClose={close}>
      {edited && <MemberEditor {...edited} closeModalHandler={close} />}
    </Modal>
  )
  return { edit, sheet }
}

function MemberEditor(props: Edited & { closeModalHandler: () => void }) {
  const customFieldsData = useCustomFields(props.section === 'custom_fields' ? props.person.id : '')
  return <EditProfile {...props} customFieldsData={customFieldsData} />
}
