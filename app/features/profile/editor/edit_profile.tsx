import { useCallback, useState } from 'react'
import { FeatureEnabled } from '@/app-shell/feature_flags'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { usePersonStoreOrganization } from '@/core-services/session/person_store_hooks'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FormPage } from '@/ui-foundation/inputs/form_elements'
import { FormStart } from '@/ui-foundation/modal/form_start'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useChurchSettings } from '../data/church_settings'
import { setupPersonForEditing } from '../data/person_requests'
import { ContactPart } from './contact/contact_part'
import { EditCustomFields } from './custom-fields/edit_custom_fields'
import { LockedFieldsNote } from './locked_fields_note'
import { type EditorSection, ProfileEditing } from './profile_editing'
import { ProfilePart } from './profile_part'
import { useDraft } from './use_draft'
import { useUpdate } from './use_update'

export interface EditProfileProps {
  /** Only the id is read. */
  person: { id?: string | undefined } | null
  closeModalHandler: () => void
  /** Without one: profile and contact information. */
  section?: EditorSection | undefined
  /** Which group of the custom fields. */
  group?: number | undefined
}

const titles = {
  profile: 'Edit profile information',
  contact: 'Edit contact information',
  custom_fields: 'Edit additional information',
}

/** The editor of one person's profile, for a `Modal` of the caller's. Nothing is sent before "Update". */
export function EditProfile(props: EditProfileProps) {
  return <Editor key={`${props.person?.id} ${props.section}`} {...props} />
}

function Editor({ person, closeModalHandler, section, group = 0 }: EditProfileProps) {
  const personId = person?.id
  const [editing, setEditing] = useState<ProfileEditing>()
  const { isWaiting, saving, onUpdate } = useUpdate(editing, closeModalHandler)
  useUnsavedChanges(useDraft(useCallback(() => editing?.hasChanges === true, [editing])))
  const organization = usePersonStoreOrganization()
  return (
    <Modal.Content>
      <ReadAhead hooks={[useChurchSettings]} />
      <Modal.Header
        title={titles[section ?? 'profile']}
        headerRight={<Modal.HeaderDoneButton onPress={onUpdate}>Update</Modal.HeaderDoneButton>}
      />
      <SendingForm of={saving}>
        {!editing && personId && (
          <FormStart
            read={() => setupPersonForEditing(personId)}
            onRead={(copy) => setEditing(new ProfileEditing(copy, section))}
          />
        )}
        {editing && (
          <OverlayView isVisible={isWaiting}>
            <Loaded what="this profile">
              <FormPage>
                {(!section || section === 'profile') && <ProfilePart editing={editing} />}
                {(!section || section === 'contact') && <ContactPart editing={editing} />}
                {section === 'custom_fields' && (
                  <FeatureEnabled name="ROLLOUT_custom_fields">
                    <EditCustomFields draft={editing.customFields} group={group} />
                  </FeatureEnabled>
                )}
                <LockedFieldsNote email={organization?.attributes['contact_email']} />
              </FormPage>
            </Loaded>
          </OverlayView>
        )}
      </SendingForm>
    </Modal.Content>
  )
}
