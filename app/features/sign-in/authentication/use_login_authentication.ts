import { useContext } from 'react'
import { Configs } from '@/core-services/monitoring/config_manager'
import type { Resource } from '@/core-services/requests/json_api'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnderAgeUserError, unlessGone } from '@/core-services/requests/request_errors'
import { Uri } from '@/core-services/requests/uri'
import { retry } from '@/core-services/requests/utilities'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { PersonStore } from '@/core-services/session/person_store'
import { useToken } from '@/core-services/session/token_facade'
import { Request } from '@/core-services/signed-requests/request'
import { keys } from '@/core-services/tokens/keys'
import { readTokenDocument } from '@/core-services/tokens/token_answers'
import type { TokenRecord } from '@/core-services/tokens/token_record'
import { tokenStore } from '@/core-services/tokens/token_store'

/** The service couldn't be asked for a token: nothing has begun, and the same choice may work at the next try. */
export class NoTokenYet extends Error {}

function tellWhetherItMayWorkLater(error: unknown): never {
  throw isPassingFailure(error) ? new NoTokenYet((error as Error | undefined)?.message, { cause: error }) : error
}

async function fetchAccessKey(contactId: string, personId: string): Promise<TokenRecord> {
  const contact = `/global/v2/verified_contacts/${pathSegment(contactId)}`
  const address = Uri.api(`${contact}/people/${pathSegment(personId)}/authenticate`)
  const response = await Request.signedGlobal(address, { method: 'POST' })
  UnderAgeUserError.throwOn(response)
  const key = await readTokenDocument(await Request.ensureOk(response))
  await keys.writeStoredKey(key)
  return key
}

function forgetAppToken(): void {
  if (Configs.is_auth_v2_enabled && Configs.is_app_v2_enabled) tokenStore.clearAppToken()
  else keys.clearApplicationKey()
}

/** Signs in the person who was chosen after their phone number or address had been verified. */
export function useLoginAuthentication(): () => Promise<void> {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const accessToken = useToken('access')
  const { verifiedContact, selectedPerson, selectedCampus, selectedOrg } = globals.auth

  const obtainKey = (contact: Resource, person: Resource) =>
    Configs.is_auth_v2_enabled
      ? accessToken.init(contact.id, person.id, selectedOrg?.id ?? '')
      : fetchAccessKey(contact.id, person.id)

  return async () => {
    const contact = verifiedContact?.data
    if (!contact?.id) throw new Error('Missing verified contact information')
    if (!selectedPerson?.id) throw new Error("Can't authenticate without a person")
    const key = await obtainKey(contact, selectedPerson).catch(tellWhetherItMayWorkLater)
    forgetAppToken()
    const session = { key, person: selectedPerson, campus: selectedCampus, org: selectedOrg }
    const begin = () => LoginManager.setSession(session)
    // A profile that was made a moment ago may not be found everywhere yet.
    await retry(begin, { retries: 2, delay: 1500, errorHandler: unlessGone }).catch((error) => {
      // Who is in stays in: what an outage still keeps back is read again behind the screens.
      if (!PersonStore.isLoggedIn || !isPassingFailure(error)) throw error
    })
    setGlobal('auth', 'selectedOrg', null)
    setGlobal('auth', 'forceLogin', false)
    setGlobal('auth', 'isInGuestMode', false)
  }
}
