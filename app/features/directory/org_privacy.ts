import { PublishingStore, usePublishingStore } from '@/core-services/publishing/publishing_store'

const privacyIn = (abilities: typeof PublishingStore.abilities) =>
  Boolean(abilities['people']?.['directory_privacy_mode_enabled'])

/** Whether the church hides everybody's phone numbers and e-mail addresses. */
export const isOrgPrivacyEnabled = (): boolean => privacyIn(PublishingStore.abilities)

export const useOrgPrivacyEnabled = (): boolean => privacyIn(usePublishingStore('abilities'))
