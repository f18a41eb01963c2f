// The bodies of a save. The service replaces all that each named person shares by what it is sent.
import type { OptInFieldItem, OptInPersonData } from './opt_in_records'
import { isOrgPrivacyEnabled } from './org_privacy'

function makeAttributePatchData({ fieldType, displayableType, itemId }: OptInFieldItem) {
  if (['avatar', 'birthday', 'anniversary'].includes(fieldType)) return { field_type: fieldType }
  return { field_type: fieldType, displayable_type: displayableType, displayable_id: itemId }
}

const makePersonAttributePatchData = ({ personId, includePerson, items }: OptInPersonData) => ({
  person_id: personId,
  directory_field_data: includePerson
    ? [{ field_type: 'person_name' }, ...items.filter(({ value }) => value).map(makeAttributePatchData)]
    : [],
})

function makePersonPreferencesPatchData(person: OptInPersonData) {
  const { personId, directory_privacy_mode_enabled, directory_private_contact_mode } = person
  const isPrivate = isOrgPrivacyEnabled() || directory_privacy_mode_enabled
  return {
    person_id: personId,
    directory_privacy_preferences: {
      directory_privacy_mode_enabled,
      directory_private_contact_mode: isPrivate ? directory_private_contact_mode : null,
    },
  }
}

export const makePatchPayload = (people: OptInPersonData[]) => ({
  data: {
    attributes: {
      bulk_directory_field_data_attributes: people.map(makePersonAttributePatchData),
      bulk_directory_privacy_preferences: people
        .filter(({ includePerson }) => includePerson)
        .map(makePersonPreferencesPatchData),
    },
  },
})

export const makeRemoveProfilePatchPayload = (people: OptInPersonData[]) => ({
  data: {
    attributes: {
      bulk_directory_field_data_attributes: people.map(({ personId }) => ({
        person_id: personId,
        directory_field_data: [],
      })),
    },
  },
})

export type DirectoryPayload = ReturnType<typeof makePatchPayload | typeof makeRemoveProfilePatchPayload>
