import type { PersonRecord } from '@/core-services/session/person_record'
import { createHousehold, createHouseholdMember, trackHousehold, updatePerson } from '../data/person_requests'
import { LostAnswers } from '../data/saving'
import { ContactList } from '../editor/contact/contact_list'
import { type PersonChanges, PersonDraft } from '../editor/person_draft'
import { refreshHouseholdData } from './household_api'

export interface MemberTemplate {
  attributes: { child?: true }
}

interface Surroundings {
  /** Whoever adds. */
  owner: PersonRecord
  /** Without one, a household is created. */
  householdId: string | undefined
  memberIds: string[]
}

/** One new member, from the empty form to the stored person. Another try sends only what is still missing. */
export class MemberAddition {
  readonly draft: PersonDraft
  readonly email = new ContactList('Email')
  readonly phoneNumber = new ContactList('PhoneNumber')
  readonly isChild: boolean
  householdId: string | undefined
  personId: string | undefined

  private readonly surroundings: Surroundings
  private readonly lostAnswers = new LostAnswers()

  constructor({ attributes }: MemberTemplate, surroundings: Surroundings) {
    this.surroundings = surroundings
    this.householdId = surroundings.householdId
    this.isChild = !!attributes.child
    this.draft = new PersonDraft({ type: 'Person', id: '', attributes })
    this.email.add()
    this.phoneNumber.add()
  }

  get hasChanges(): boolean {
    return this.draft.person !== this.draft.original || this.email.isEdited || this.phoneNumber.isEdited
  }

  missingInformation(): string | undefined {
    const { first_name, last_name } = this.draft.person.attributes
    if (!first_name) return 'Please enter a first name.'
    if (!last_name) return 'Please enter a last name.'
    const hasEmail = this.email.items.some((item) => this.email.textOf(item).trim())
    return this.isChild || hasEmail ? undefined : 'Please enter an email.'
  }

  async addPersonToHousehold(): Promise<void> {
    await this.lostAnswers.lookUp()
    this.householdId ??= await this.createHousehold()
    if (this.personId) await this.sendLaterEdits(this.personId)
    else this.personId = await this.createMember(this.householdId)
    await this.email.updateListItems(this.personId)
    await this.phoneNumber.updateListItems(this.personId)
    trackHousehold('Add', this.draft.person.attributes)
  }

  private createHousehold(): Promise<string> {
    const { owner } = this.surroundings
    const name = `${owner.attributes.last_name || owner.attributes.first_name} Household`
    return this.lostAnswers.create(createHousehold(owner.id, name), async () => {
      const { households } = await refreshHouseholdData(owner.id)
      this.householdId = households.find(({ attributes }) => attributes.name === name)?.id
    })
  }

  private async createMember(householdId: string): Promise<string> {
    const { changes, original } = this.draft
    const choices = Object.entries(changes.relationships).flatMap(([name, { data }]) =>
      data ? [[`${name}_id`, data.id]] : [],
    )
    const attributes = { ...original.attributes, ...changes.attributes, ...Object.fromEntries(choices) }
    const request = createHouseholdMember(this.surroundings.owner.id, householdId, attributes)
    const personId = await this.lostAnswers.create(request, () => this.findMember(householdId, changes))
    this.draft.markStored(changes)
    return personId
  }

  private async findMember(householdId: string, sent: PersonChanges): Promise<void> {
    const { owner, memberIds } = this.surroundings
    const { membersByHousehold } = await refreshHouseholdData(owner.id)
    const isNamedAlike = (attributes: PersonChanges['attributes']) =>
      ['first_name', 'last_name'].every((name) => attributes[name]?.trim() === sent.attributes[name]?.trim())
    this.personId = membersByHousehold[householdId]?.find(
      ({ id, attributes }) => id !== owner.id && !memberIds.includes(id) && isNamedAlike(attributes),
    )?.id
    if (this.personId) this.draft.markStored(sent)
  }

  private async sendLaterEdits(id: string): Promise<void> {
    const { changes, person } = this.draft
    if (Object.keys({ ...changes.attributes, ...changes.relationships }).length === 0) return
    await updatePerson({ ...person, id }, changes, false)
    this.draft.markStored(changes)
  }
}
