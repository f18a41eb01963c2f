import { kindOfToken, type TokenRecord } from '../../tokens/token_record'
import { tokenStore } from '../../tokens/token_store'
import { PersonStore } from '../person_store'
import { loadSession } from '../saved_sessions'
import { clearStartupCache } from './startup_cache'
import { fillSession } from './stored_session'

/** A guest has no saved session, but the church that was used last is the same one. */
function guestRecords() {
  const { organizationId, campus, lastLoggedInOrg: org, lastLoggedInCampus } = PersonStore
  const isSame = organizationId ? organizationId === org?.id : campus?.id === lastLoggedInCampus?.id
  return isSame ? { org, campus: lastLoggedInCampus, person: null } : undefined
}

/** Where storage has lost one of the session's records, takes them from their copies. Fails when there are none. */
export async function recoverLostRecords(token: TokenRecord): Promise<void> {
  const { organization, campus, person } = PersonStore
  const isGuest = kindOfToken(token) === 'guest'
  if (organization && campus && (person || isGuest)) return
  const { storageId } = tokenStore
  const copies = isGuest ? guestRecords() : storageId ? await loadSession(storageId) : undefined
  if (!copies?.org || !copies.campus) throw new Error('The records of the session are lost')
  // Its entries bear no ids, so they can't be told to be this session's.
  clearStartupCache()
  fillSession(copies.person, copies.org, copies.campus)
}
