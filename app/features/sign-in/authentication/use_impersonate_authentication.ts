import { useContext } from 'react'
import { EnvironmentManager } from '@/core-services/live/environment_manager'
import { Configs } from '@/core-services/monitoring/config_manager'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import type { PersonRecord } from '@/core-services/session/person_record'
import { useToken } from '@/core-services/session/token_facade'
import { loadChurchBySubdomain } from '@/core-services/signed-requests/outside_churches'
import { getImpersonationToken } from '@/core-services/tokens/impersonation_token'
import { requireForeground } from './require_foreground'

export interface ImpersonationParameters {
  environment: string
  subdomain: string
  /** The link's one-time code. */
  uuid: string
}

/** Signs a church's staff in as somebody else. */
export function useImpersonateAuthentication(parameters: ImpersonationParameters): () => Promise<void> {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const impersonationToken = useToken('impersonation')
  const { environment, subdomain, uuid } = parameters
  const organizationId = globals.auth.selectedOrg?.id

  const obtainKey = () =>
    Configs.is_auth_v2_enabled
      ? impersonationToken.init(subdomain, uuid, organizationId)
      : getImpersonationToken(subdomain, uuid)

  const signIn = async () => {
    const [{ campus, organization }, { person, ...key }] = await Promise.all([
      loadChurchBySubdomain(subdomain),
      obtainKey(),
    ])
    requireForeground()
    // A reference for now: the session loads the whole record.
    await LoginManager.setSession({ key, person: (person as PersonRecord) ?? null, campus, org: organization })
    setGlobal('auth', 'forceLogin', false)
    setGlobal('auth', 'isInGuestMode', false)
  }

  return async () => {
    const formerEnvironment = EnvironmentManager.environment
    try {
      await EnvironmentManager.waitablySetEnvironment(environment)
      await signIn()
    } catch (error) {
      await EnvironmentManager.waitablySetEnvironment(formerEnvironment)
      throw error
    }
  }
}
