import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { whilePatient } from '@/core-services/requests/patience'
import type { PersonRecord } from '@/core-services/session/person_record'
import {
  createHousehold,
  createHouseholdMember,
  setupPersonForEditing,
  trackHousehold,
  updatePerson,
} from '../data/person_requests'
import { NotSent } from '../data/saving'
import { ContactList } from '../editor/contact/contact_list'
import { type PersonChanges, PersonDraft } from '../editor/person_draft'
import { confirmNamesake } from './household_alerts'
import { refreshHouseholdData } from './household_api'
import type { HouseholdPerson } from './household_data'
import { isMadeOf, isNamesake } from './household_rules'

export interface MemberTemplate {
  attributes: { child?: true }
}

/** One new member, from the empty form to the stored person. Another try sends only what is still missing. */
export class MemberAddition {
  readonly draft: PersonDraft
  readonly email = new ContactList('Email')
  readonly phoneNumber = new ContactList('PhoneNumber')
  readonly isChild: boolean
  householdId: string | undefined
  personId: string | undefined

  private readonly owner: PersonRecord
  private membersBefore: string[] | undefined
  private unanswered: PersonChanges | undefined
  private isNamesakeWanted = false

  /** Whoever adds is the owner. Without an id, their household is found or created. */
  constructor({ attributes }: MemberTemplate, owner: PersonRecord, householdId: string | undefined) {
    this.owner = owner
    this.householdId = householdId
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
    const members = this.personId ? [] : await this.readMembers()
    this.personId ??= await this.findUnanswered(members)
    if (this.personId) await this.sendLaterEdits(this.personId)
    else this.personId = await this.createMember(members)
    await this.email.updateListItems(this.personId)
    await this.phoneNumber.updateListItems(this.personId)
    trackHousehold('Add', this.draft.person.attributes)
  }

  /** The household may have come meanwhile: by a try whose answer was lost, from another phone or from the office. */
  private async readMembers(): Promise<HouseholdPerson[]> {
    const { id, attributes } = this.owner
    const { households, membersByHousehold } = await refreshHouseholdData(id)
    this.householdId ??= households[0]?.id
    this.householdId ??= await createHousehold(id, `${attributes.last_name || attributes.first_name} Household`)
    const members = membersByHousehold[this.householdId] ?? []
    this.membersBefore ??= [id, ...members.map((member) => member.id)]
    return members
  }

  private async findUnanswered(members: HouseholdPerson[]): Promise<string | undefined> {
    const { unanswered, membersBefore } = this
    if (!unanswered) return undefined
    const isOurs = (member: PersonRecord) => isMadeOf(unanswered.attributes, member)
    const made = members.find((member) => !membersBefore?.includes(member.id) && isOurs(member))
    // The list of members may leave their allergies out.
    if (!made || !isOurs(await setupPersonForEditing(made.id))) return undefined
    this.draft.markStored(unanswered)
    return made.id
  }

  private async createMember(members: HouseholdPerson[]): Promise<string> {
    await this.confirmNamesake(members)
    const { changes, original } = this.draft
    const choices = Object.entries(changes.relationships).flatMap(([name, { data }]) =>
      data ? [[`${name}_id`, data.id]] : [],
    )
    const attributes = { ...original.attributes, ...changes.attributes, ...Object.fromEntries(choices) }
    const personId = await createHouseholdMember(this.owner.id, this.householdId ?? '', attributes).catch((failure) => {
      this.unanswered = isPassingFailure(failure) ? changes : undefined
      throw failure
    })
    this.draft.markStored(changes)
    return personId
  }

  /** The other parent may have added the child, or an earlier form of which nobody knew whether it had worked. */
  private async confirmNamesake(members: HouseholdPerson[]): Promise<void> {
    const { attributes } = this.draft.person
    if (this.isNamesakeWanted || !members.some((member) => isNamesake(member.attributes, attributes))) return
    this.isNamesakeWanted = await whilePatient(confirmNamesake(attributes))
    if (!this.isNamesakeWanted) throw new NotSent()
  }

  private async sendLaterEdits(id: string): Promise<void> {
    const { changes, person } = this.draft
    if (Object.keys({ ...changes.attributes, ...changes.relationships }).length === 0) return
    await updatePerson({ ...person, id }, changes, false)
    this.draft.markStored(changes)
  }
}
