import { useOneAtATime } from '@/app-shell/hooks/use_one_at_a_time'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { Alert } from '@/platform/windows/alert'
import { Modal } from '@/ui-foundation/modal/modal'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { ContactList } from '../editor/contact/contact_list'
import { EditEmailItem, EditPhoneItem } from '../editor/contact/edit_text_items'
import { EditMaritalSection } from '../editor/fields/edit_marital_section'
import { EditMedicalSection } from '../editor/fields/edit_medical_section'
import { EditName } from '../editor/fields/edit_name'
import { EditPersonalSection } from '../editor/fields/edit_personal_section'
import { EditSchoolSection } from '../editor/fields/edit_school_section'
import { FormPage } from '../editor/form_page'
import { SectionWrapper } from '../editor/section_wrapper'
import { useDraft } from '../editor/use_draft'
import type { MemberAddition } from './member_addition'

interface NewProfileProps {
  addition: MemberAddition
  /** Tells of its own failures. */
  saveHandler: (addition: MemberAddition) => Promise<void>
}

/** The form for a new member, for a `Modal`. */
export function NewProfile({ addition, saveHandler }: NewProfileProps) {
  const { draft, isChild } = addition
  const { isRunning: isSaving, run } = useOneAtATime()

  async function handleCreate() {
    const missing = addition.missingInformation()
    if (missing) return Alert.alert('Missing information', missing)
    dismissKeyboard()
    await run(async () => saveHandler(addition))
  }

  return (
    <Modal.Content>
      <Modal.Header
        title={isChild ? 'Add child' : 'Add adult'}
        headerRight={<Modal.HeaderDoneButton onPress={handleCreate}>Add</Modal.HeaderDoneButton>}
      />
      <OverlayView isVisible={isSaving}>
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
      </OverlayView>
    </Modal.Content>
  )
}

function ContactItem({ title, list }: { title: string; list: ContactList }) {
  const [item] = useDraft(() => list.items)
  const Item = list.kind === 'Email' ? EditEmailItem : EditPhoneItem
  // The first name has the focus.
  return <SectionWrapper title={title}>{item && <Item list={list} item={item} autoFocus={false} />}</SectionWrapper>
}
