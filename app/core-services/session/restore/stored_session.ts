import { runInAction } from 'mobx'
import { LogManager } from '../../monitoring/log_manager'
import { isResource, type Resource } from '../../requests/json_api'
import { readAhead } from '../../stored-values/use_async_storage'
import type { PersonRecord } from '../person_record'
import { PersonStore } from '../person_store'
import { PersonStoreKeys } from '../person_store_keys'

type Stored<Record = Resource> = Record | null

/** Whoever waits for it before the provider mounts spares the screen a fallback, which React would keep for a while. */
export const readStoredSession = () =>
  readAhead([
    PersonStoreKeys.PersonStorePersonKey,
    PersonStoreKeys.PersonStoreOrganizationKey,
    PersonStoreKeys.PersonStoreCampusKey,
    PersonStoreKeys.LastLoggedInOrgKey,
    PersonStoreKeys.LastLoggedInCampusKey,
  ])

/** A damaged record counts as absent. */
export const soundRecord = (stored: unknown): Stored => (isResource(stored) ? stored : null)

const idOf = (record: Stored) => record?.id ?? 'undefined'

export function fillSession(person: Stored<PersonRecord>, organization: Stored, campus: Stored): void {
  const ids = { campusId: idOf(campus), orgId: idOf(organization), personId: idOf(person) }
  LogManager.info('session', 'Session loaded from storage', ids)
  runInAction(() => Object.assign(PersonStore, { organization, campus, person }))
}

export function fillLastSession(lastLoggedInOrg: Stored, lastLoggedInCampus: Stored): void {
  runInAction(() => Object.assign(PersonStore, { lastLoggedInCampus, lastLoggedInOrg }))
}

/** Who used the app last is known before any request. */
export async function fillPersonStore(): Promise<void> {
  const [person, organization, campus, lastOrganization, lastCampus] = (await readStoredSession()).map(soundRecord)
  fillSession(person ?? null, organization ?? null, campus ?? null)
  fillLastSession(lastOrganization ?? null, lastCampus ?? null)
}
