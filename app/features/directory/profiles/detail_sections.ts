// What a profile tells of a person, and what can be done with each detail.
import { copyText } from '@/platform/device/clipboard'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { placePhoneCall, sendEmail, sendTextMessage } from '@/ui-foundation/contact/contact_links'
import { type Action, offerActions } from '@/ui-foundation/offer_actions'
import { launchInMap } from '@/ui-foundation/places/launch_in_map'
import { spelled } from '@/ui-foundation/spelled'
import { addressTextLine1, addressTextLine2, addressTextLine3 } from '../address_text'
import { dateText } from '../date_text'
import type { Address, DirectoryPersonRecord, Email, PhoneNumber } from '../directory_records'
import { hidesContactInfo } from './contact_rules'

export interface PersonDetails {
  person: DirectoryPersonRecord
  emails: Email[]
  phoneNumbers: PhoneNumber[]
  addresses: Address[]
}

export interface DetailItem {
  id: string
  label: string | undefined
  /** May have several lines. */
  text: string
  /** Where the voice would say it otherwise. */
  spoken?: string
  onPress: () => void
}

export interface DetailSection {
  header: string
  items: DetailItem[]
  wrapText?: boolean
}

function showOptions(title: string, kind: string, value: string, extraActions: Action[] = []): void {
  const actions = [
    ...extraActions,
    { label: operatingSystem === 'android' ? 'Copy to clipboard' : 'Copy', action: () => copyText(value) },
    { label: 'Share', action: () => share({ title, message: value }) },
  ]
  offerActions(actions, title, `${kind}: ${value}`)
}

const getAddressLines = ({ attributes }: Address): string[] =>
  [addressTextLine1, addressTextLine2, addressTextLine3].map((line) => line(attributes).trim()).filter(Boolean)

function emailItem(name: string, { id, attributes: { location, address } }: Email): DetailItem {
  const actions = [{ label: 'Send email', action: () => sendEmail(address) }]
  return { id, label: location, text: address, onPress: () => showOptions(name, 'Email address', address, actions) }
}

function phoneItem(name: string, { id, attributes: { location, number } }: PhoneNumber): DetailItem {
  const actions = [
    { label: 'Phone call', action: () => placePhoneCall(number) },
    { label: 'Text message', action: () => sendTextMessage(number) },
  ]
  const onPress = () => showOptions(name, 'Phone number', number, actions)
  return { id, label: location, text: number, spoken: spelled(number), onPress }
}

function addressItem(name: string, address: Address): DetailItem {
  const lines = getAddressLines(address)
  const text = lines.join('\n')
  const actions = [{ label: 'Open in maps', action: () => launchInMap(lines.slice(0, 2).join(' , ')) }]
  const onPress = () => showOptions(name, 'Address', text, actions)
  return { id: address.id, label: address.attributes.location, text, onPress }
}

const dateKinds = [
  { id: 'birthday', label: 'Birthdate', kind: 'Birthday' },
  { id: 'anniversary', label: 'Anniversary', kind: 'Anniversary' },
] as const

const dateItems = ({ attributes }: DirectoryPersonRecord): DetailItem[] =>
  dateKinds.flatMap(({ id, label, kind }) => {
    const { name, [id]: day } = attributes
    if (!day) return []
    const text = dateText(day)
    return [{ id, label, text, onPress: () => showOptions(name, kind, `${name} ${id} ${text}`) }]
  })

/** Those that have something to show. */
export function detailSections(details: PersonDetails, isChurchPrivate: boolean): DetailSection[] {
  const { person, emails, phoneNumbers, addresses } = details
  const { name } = person.attributes
  const contactSections = [
    { header: 'Email', items: emails.map((email) => emailItem(name, email)) },
    { header: 'Phone', items: phoneNumbers.map((phone) => phoneItem(name, phone)) },
  ]
  return [
    ...(hidesContactInfo(person, isChurchPrivate) ? [] : contactSections),
    { header: 'Address', items: addresses.map((address) => addressItem(name, address)), wrapText: true },
    { header: 'Personal Information', items: dateItems(person) },
  ].filter(({ items }) => items.length > 0)
}
