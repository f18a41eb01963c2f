import { LogManager } from '@/core-services/monitoring/log_manager'
import { changeHeldData, readAgain, readUnlessUnderWay } from '@/core-services/query-cache/held_answers'
import { useRead } from '@/core-services/query-cache/reads'
import type { PersonRecord } from '@/core-services/session/person_record'
import { PersonStore } from '@/core-services/session/person_store'
import { reloadCustomFields } from './custom_field_api'
import { setupPersonForEditing } from './person_requests'

export const householdsRoot = 'profileHouseholds'

const memberKey = (personId: string) => ['householdMember', personId]

/** The whole record of one member. */
export const useMemberRecord = (personId: string) =>
  useRead<PersonRecord>({ key: memberKey(personId), function: () => setupPersonForEditing(personId) }).data

export const showSavedProfile = (person: PersonRecord) => changeHeldData(memberKey(person.id), () => person)

/** The next screen may be the first that shows them, and takes what is held. */
export const reloadHouseholds = () => readAgain([householdsRoot], { refetchType: 'all' })

/** For an editor that closes: a save reads them already. */
export const checkHouseholds = () => readUnlessUnderWay([householdsRoot])

/** Wherever a changed profile shows, the session included. */
export async function reloadShownProfile(personId: string): Promise<void> {
  await Promise.all([
    readAgain(memberKey(personId)),
    reloadHouseholds(),
    reloadCustomFields(personId),
    PersonStore.updateCurrentPersonsProfile().catch((error) =>
      LogManager.warn('profile', 'The saved profile could not be read again', { error }),
    ),
  ])
}
