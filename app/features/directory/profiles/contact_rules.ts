import type { Resource } from '@/core-services/requests/json_api'
import type { DirectoryPersonRecord } from '../directory_records'

/** By the church's choice or the person's own. The service may send the details all the same. */
export const hidesContactInfo = ({ attributes }: DirectoryPersonRecord, isChurchPrivate: boolean): boolean =>
  isChurchPrivate || Boolean(attributes.directory_privacy_mode_enabled)

export const takesMailThroughApp = (person: DirectoryPersonRecord, isChurchPrivate: boolean): boolean =>
  hidesContactInfo(person, isChurchPrivate) &&
  person.attributes.directory_private_contact_mode === 'enabled' &&
  person.attributes.has_email_address === true

/** Where replies go. */
export const getContactEmail = (emails: Resource[] = []): string | undefined =>
  (emails.find(({ attributes }) => attributes['primary']) ?? emails[0])?.attributes['address']
