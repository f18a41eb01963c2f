import { useContext } from 'react'
import { guestModeSupportedForUrl } from '@/app-shell/addresses/screen_addresses'
import { appEvents, SET_POSTLOGIN_URL } from '@/core-services/app-state/app_events'
import { Configs } from '@/core-services/monitoring/config_manager'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { useToken } from '@/core-services/session/token_facade'
import { keys } from '@/core-services/tokens/keys'
import { loadCampusWithChurch } from '../church-choice/church_records'
import { requireForeground } from './require_foreground'

export interface GuestParameters {
  campus_id: string
}

/** Lets somebody look round a church without signing in. */
export function useGuestAuthentication({
  campus_id,
}: GuestParameters): (isStillWanted?: () => boolean) => Promise<void> {
  const { globals, setGlobal } = useContext(GlobalsContext)
  const guestToken = useToken('guest')
  const { postLoginUrl } = globals.postLogin

  return async (isStillWanted = () => true) => {
    const { campus, organization } = await loadCampusWithChurch(campus_id)
    if (!organization) throw new Error('The campus belongs to no church')
    const { subdomain } = organization.attributes
    const key = await (Configs.is_auth_v2_enabled ? guestToken.init(subdomain) : keys.getGuestToken(subdomain))
    if (!isStillWanted()) return
    requireForeground()
    await LoginManager.setSession({ key, person: null, campus, org: organization })
    // They may be signing in by now.
    if (!isStillWanted()) return
    // All in one turn: the first screen looks at the address as soon as the guest is let in.
    if (!guestModeSupportedForUrl(postLoginUrl)) appEvents.emit(SET_POSTLOGIN_URL, '')
    setGlobal('auth', 'forceLogin', false)
    setGlobal('auth', 'isInGuestMode', true)
  }
}
