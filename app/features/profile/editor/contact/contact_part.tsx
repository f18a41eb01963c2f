import { Banner } from 'brindo'
import { EditAddressItem } from '../address/edit_address_item'
import type { ProfileEditing } from '../profile_editing'
import { EditEmailItem, EditPhoneItem } from './edit_text_items'
import { EditableList } from './editable_list'

export function ContactPart({ editing }: { editing: ProfileEditing }) {
  const { id, attributes } = editing.draft.original
  const isProtected = !editing.isOwnProfile && attributes['contact_info_editable_by_household'] !== true
  return (
    <>
      {isProtected && (
        <Banner type="warning">
          Because this person has administrative rights in Corvane, only they can edit their phone and email in Kirkway.
        </Banner>
      )}
      <EditableList list={editing.phones} EditableItem={EditPhoneItem} personId={id} disabled={isProtected} />
      <EditableList list={editing.emails} EditableItem={EditEmailItem} personId={id} disabled={isProtected} />
      <EditableList list={editing.addresses} EditableItem={EditAddressItem} personId={id} />
    </>
  )
}
