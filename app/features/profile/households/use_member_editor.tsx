import type { PersonRecord } from '@/core-services/session/person_record'
import { Sheet, useSheet } from '@/ui-foundation/modal/sheet'
import { checkHouseholds } from '../data/shown_profiles'
import { EditProfile } from '../editor/edit_profile'
import type { EditorSection } from '../editor/profile_editing'

interface Edited {
  person: PersonRecord
  section: EditorSection
  group?: number | undefined
}

/** The sheet with the editor, and what opens it. It stays with its member, whatever a reload brings. */
export function useMemberEditor() {
  const editor = useSheet<Edited>(checkHouseholds)
  const sheet = (
    <Sheet of={editor}>{editor.subject && <EditProfile {...editor.subject} closeModalHandler={editor.close} />}</Sheet>
  )
  return { edit: editor.open, sheet }
}
