import { useWrite } from '@/core-services/query-cache/writes'
import { Alert } from '@/platform/windows/alert'
import { FormPage } from '@/ui-foundation/inputs/form_elements'
import { Modal } from '@/ui-foundation/modal/modal'
import { SendingForm } from '@/ui-foundation/modal/sending_form'
import { useUnsavedChanges } from '@/ui-foundation/modal/unsaved_changes'
import { reloadHouseholds } from '../data/shown_profiles'
import type { ContactList } from '../editor/contact/contact_list'
import { EditEmailItem, EditPhoneItem } from '../editor/contact/edit_text_items'
import { EditMaritalSection } from '../editor/fields/edit_marital_section'
import { EditMedicalSection } from '../editor/fields/edit_medical_section'
import { EditName } from '../editor/fields/edit_name'
import { EditPersonalSection } from '../editor/fields/edit_personal_section'
import { EditSchoolSection } from '../editor/fields/edit_school_section'
import { SectionWrapper } from '../editor/section_wrapper'
import { useDraft } from '../editor/use_draft'
import { tellOfFailure } from './household_alerts'
import type { MemberAddition } from './member_addition'

interface NewProfileProps {
  addition: MemberAddition
  failureMessage: string
  onAdded: () => void
}

/** The form for a new member, for a `Modal`. */
export function NewProfile({ addition, failureMessage, onAdded }: NewProfileProps) {
  const { draft, isChild } = addition
  useUnsavedChanges(useDraft(() => addition.hasChanges))
  const adding = useWrite(
    {
      name: 'add household member',
      send: () => addition.addPersonToHousehold(),
      ifLost: 'sendAgain',
      failure: tellOfFailure(failureMessage),
      thenRead: reloadHouseholds,
    },
    onAdded,
  )

  function handleCreate() {
    const missing = addition.missingInformation()
    if (missing) Alert.alert('Missing information', missing)
    else adding.send()
  }

  return (
    <Modal.Content>
      <Modal.Header
        title={isChild ? 'Add child' : 'Add adult'}
        headerRight={<Modal.HeaderDoneButton onPress={handleCreate}>Add</Modal.HeaderDoneButton>}
      />
      <SendingForm of={adding}>
        <FormPage>
          <SectionWrapper title="Name (Required)">
            <EditName draft={draft} />
          </SectionWrapper>
          {!isChild && <ContactItem title="Email (Required)" list={addition.email} />}
          {!isChild && <ContactItem title="Phone number" list={addition.phoneNumber} />}
          <SectionWrapper title="Profile information">
            <EditPersonalSection draft={draft} hideName />
            {isChild && <EditSchoolSection draft={draft} />}
            {isChild && <EditMedicalSection draft={draft} />}
            <EditMaritalSection draft={draft} />
          </SectionWrapper>
        </FormPage>
      </SendingForm>
    </Modal.Content>
  )
}

function ContactItem({ title, list }: { title: string; list: ContactList }) {
  const [item] = useDraft(() => list.items)
  const Item = list.kind === 'Email' ? EditEmailItem : EditPhoneItem
  // The first name has the focus.
  return <SectionWrapper title={title}>{item && <Item list={list} item={item} autoFocus={false} />}</SectionWrapper>
}
