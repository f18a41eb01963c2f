import { inSession } from '@/core-services/app-state/late_answers'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { isValidationError, RefusedInput, setupPersonForEditing, updatePerson } from '../data/person_requests'
import { ContactList } from './contact/contact_list'
import { CustomFieldsDraft } from './custom-fields/custom_fields_draft'
import { PersonDraft } from './person_draft'
import { PhotoDraft } from './photo_draft'
import { refuseForOthers } from './texts_of_others'

export type EditorSection = 'profile' | 'contact' | 'custom_fields'

/** All that one opening of the editor holds. A save that has failed can be repeated: it sends only the rest. */
export class ProfileEditing {
  readonly draft: PersonDraft
  readonly photo: PhotoDraft
  readonly phones: ContactList
  readonly emails: ContactList
  readonly addresses: ContactList
  readonly customFields: CustomFieldsDraft
  readonly isOwnProfile: boolean

  /** The person is asked once for each day. */
  confirmedBirthdate: unknown

  private readonly section: EditorSection | undefined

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

  /** Observed through the values that it reads. */
  get hasChanges(): boolean {
    const { person, original } = this.draft
    const others = [this.phones, this.emails, this.addresses, this.customFields]
    return person !== original || others.some(({ isEdited }) => isEdited)
  }

  /** The person as the service has them after a save. */
  get saved(): PersonRecord {
    const [phoneNumbers, emails, addresses] = [this.phones, this.emails, this.addresses].map((list) => list.storedItems)
    return { ...this.draft.person, phoneNumbers, emails, addresses } as PersonRecord
  }

  /** What was chosen may still be on its way. Without it nothing is saved. */
  async isComplete(): Promise<boolean> {
    await this.photo.picked
    const { upload } = this.photo
    if (upload && !(await upload)) return false
    await this.addresses.areFilledIn()
    return this.customFields.uploadsSucceed()
  }

  async completeUpdate(): Promise<void> {
    const { person, changes } = this.draft
    if ('medical_notes' in changes.attributes) await this.compareNotes()
    await updatePerson(person, changes, !this.isOwnProfile)
    this.draft.markStored(changes)
    const campusId = changes.relationships.primary_campus?.data?.id
    if (this.isOwnProfile && campusId) await inSession(() => moveToCampus(campusId))

    for (const list of [this.phones, this.emails, this.addresses]) await list.updateListItems(person.id)
    if (this.section === 'custom_fields') await this.customFields.save()
  }

  private async compareNotes(): Promise<void> {
    const notesOf = ({ attributes }: PersonRecord): string => attributes['medical_notes'] ?? ''
    const { original, person, textsOfOthers } = this.draft
    const stored = notesOf(await setupPersonForEditing(person.id))
    const texts = { before: notesOf(original), typed: notesOf(person), stored }
    if (textsOfOthers.areInTheWay('medical_notes', texts)) refuseForOthers('Medical Notes')
  }
}

/** At the next sign-in the campus of the session would undo the choice. The profile has been saved, whatever comes of this. */
const moveToCampus = (campusId: string) =>
  PersonStore.moveToCampus(campusId).catch((error) =>
    LogManager.warn('profile', 'The session could not follow the chosen campus', { error }),
  )

/** Only what the service says about the input is for people to read. */
export async function saveFailureMessage(failure: unknown): Promise<string> {
  if (failure instanceof RefusedInput) return failure.message
  return (isValidationError(failure) && (await failure.errors())) || 'Error updating person'
}
