import { LogManager } from '@/core-services/monitoring/log_manager'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { isValidationError, RefusedInput, updatePerson } from '../data/person_requests'
import { reloadShownProfile } from '../data/shown_profiles'
import { ContactList } from './contact/contact_list'
import { CustomFieldsDraft } from './custom-fields/custom_fields_draft'
import { PersonDraft } from './person_draft'
import { PhotoDraft } from './photo_draft'

export type EditorSection = 'profile' | 'contact' | 'custom_fields'

const logFailure = (message: string) => (error: unknown) => LogManager.warn('profile', message, { error })

/** All that one opening of the editor holds. A save that has failed can be repeated: it sends only the rest. */
export class ProfileEditing {
  readonly draft: PersonDraft
  readonly photo: PhotoDraft
  readonly phones: ContactList
  readonly emails: ContactList
  readonly addresses: ContactList
  readonly customFields: CustomFieldsDraft
  readonly isOwnProfile: boolean

  private readonly section: EditorSection | undefined
  private latePhoto: PhotoDraft['upload']

  constructor(person: PersonRecord, section?: EditorSection) {
    this.section = section
    this.isOwnProfile = person.id === PersonStore.personId
    this.draft = new PersonDraft(person)
    this.photo = new PhotoDraft(this.draft)
    this.phones = new ContactList('PhoneNumber', person.phoneNumbers)
    this.emails = new ContactList('Email', person.emails)
    this.addresses = new ContactList('Address', person.addresses)
    this.customFields = new CustomFieldsDraft(person.id)
  }

  async completeUpdate(): Promise<void> {
    const { person, changes } = this.draft
    const personRequest = updatePerson(person, changes, !this.isOwnProfile)
    this.autoSavePhotoIfPostUpdate(personRequest)
    await personRequest
    this.draft.markStored(changes)

    for (const list of [this.phones, this.emails, this.addresses]) await list.updateListItems(person.id)
    if (this.section === 'custom_fields') await this.customFields.save()
    await PersonStore.updateCurrentPersonsProfile().catch(logFailure('The saved profile could not be read again'))
  }

  /** Nobody waits for a photo that is still on its way: it follows by a request of its own. */
  private autoSavePhotoIfPostUpdate(personRequest: Promise<void>): void {
    const { upload } = this.photo
    if (!upload || upload === this.latePhoto) return
    this.latePhoto = upload
    const { id } = this.draft.person
    // After the person's request, which may hold an earlier photo.
    Promise.allSettled([personRequest])
      .then(() => upload)
      .then(async (avatar) => {
        if (!avatar) return
        await PersonStore.updatePersonProfile(id, { attributes: { avatar } })
        this.draft.markStored({ attributes: { avatar }, relationships: {} })
        reloadShownProfile(id)
        await PersonStore.updateCurrentPersonsProfile()
      })
      .catch(logFailure('The photo could not be saved'))
  }
}

/** Only what the service says about the input is for people to read. */
export async function saveFailureMessage(failure: unknown): Promise<string> {
  if (failure instanceof RefusedInput) return failure.message
  return (isValidationError(failure) && (await failure.errors())) || 'Error updating person'
}
