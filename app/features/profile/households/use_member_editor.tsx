import type { PersonRecord } from '@/core-services/session/person_record'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { useCustomFields } from '../data/custom_field_api'
import { EditProfile } from '../editor/edit_profile'
import type { EditorSection } from '../editor/profile_editing'

interface Edited {
  person: PersonRecord
  section: EditorSection
  group: number | undefined
}

/** The sheet with the editor, and what opens it. It stays with its member, whatever a reload brings. */
export function useMemberEditor(onClosed: () => unknown) {
  const editor = useSheet<Edited>(onClosed)
  const sheet = (
    <Sheet of={editor}>{editor.subject && <MemberEditor {...editor.subject} closeModalHandler={editor.close} />}</Sheet>
  )
  return { edit: editor.open, sheet }
}

function MemberEditor(props: Edited & { closeModalHandler: () => void }) {
  const customFieldsData = useCustomFields(props.section === 'custom_fields' ? props.person.id : '')
  return <EditProfile {...props} customFieldsData={customFieldsData} />
}
