import { NavigationContext } from '@react-navigation/native'
import { Suspense, useCallback, useEffect, useState } from 'react'
import { FeatureEnabled } from '@/app-shell/feature_flags'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { usePersonStoreOrganization } from '@/core-services/session/person_store_hooks'
import { FailedLoad } from '@/ui-foundation/errors/failed_load'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { LoaderOverlay, OverlayView } from '@/ui-foundation/overlay_view'
import { useChurchSettings } from '../data/church_settings'
import type { CustomFieldsRead } from '../data/custom_field_api'
import { setupPersonForEditing } from '../data/person_requests'
import { ContactPart } from './contact/contact_part'
import { EditCustomFields } from './custom-fields/edit_custom_fields'
import { FormPage } from './form_page'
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
  customFieldsData?: Pick<CustomFieldsRead, 'customFields' | 'isLoading'> | undefined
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

function Editor({ person, closeModalHandler, section, group = 0, customFieldsData }: EditProfileProps) {
  const { editing, failure, retry } = useEditing(person?.id, section)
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
        {!editing && !failure && <OverlayView isVisible />}
        {!!failure && (
          // The header leads back, not the stack below the sheet.
          <NavigationContext value={undefined}>
            <FailedLoad error={failure} retryable onRetry={retry} />
          </NavigationContext>
        )}
        {editing && (
          <Suspense fallback={<OverlayView isVisible />}>
            <FormPage>
              {(!section || section === 'profile') && <ProfilePart editing={editing} />}
              {(!section || section === 'contact') && <ContactPart editing={editing} />}
              {section === 'custom_fields' && customFieldsData && !customFieldsData.isLoading && (
                <FeatureEnabled name="ROLLOUT_custom_fields">
                  <EditCustomFields draft={editing.customFields} loaded={customFieldsData.customFields} group={group} />
                </FeatureEnabled>
              )}
              <LockedFieldsNote email={organization?.attributes['contact_email']} />
            </FormPage>
          </Suspense>
        )}
        {isWaiting && <LoaderOverlay />}
      </SendingForm>
    </Modal.Content>
  )
}

/** Loads a fresh copy of the person. */
function useEditing(personId: string | undefined, section: EditorSection | undefined) {
  const [{ editing, failure }, setState] = useState<{ editing?: ProfileEditing; failure?: unknown }>({})
  const isDue = !editing && !failure
  useEffect(() => {
    if (!personId || !isDue) return
    let isCurrent = true
    setupPersonForEditing(personId)
      .then((copy) => isCurrent && setState({ editing: new ProfileEditing(copy, section) }))
      .catch((failure) => isCurrent && setState({ failure }))
    return () => {
      isCurrent = false
    }
  }, [personId, section, isDue])
  return { editing, failure, retry: () => setState({}) }
}
