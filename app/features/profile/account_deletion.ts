import { sessionGeneration, whileDeletingLogin } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { carryOut, type Write } from '@/core-services/query-cache/writes'
import { Uri } from '@/core-services/requests/uri'
import { LoginManager } from '@/core-services/session/login_manager'
import { Request } from '@/core-services/signed-requests/request'
import { pushToken, registerForPushNotifications } from '@/features/notifications'
import { Alert } from '@/platform/windows/alert'

const forget = (sessionKey: string) =>
  LoginManager.deleteSession(sessionKey).catch((error) =>
    LogManager.error(error, { message: 'The saved session could not be deleted' }),
  )

/** The logout clears the cookies of the web views too. */
export function leaveDeletedAccount(sessionKey: string): void {
  forget(sessionKey)
  LoginManager.startANewAccount()
}

/** Past the usual road, which renews refused tokens. */
async function isLoginOver(): Promise<true | undefined> {
  const response = await Request.send(Uri.api('/people/v2/me'), { headers: await Request.headers() })
  if (response.status === 401) return true
  await Request.ensureOk(response)
  return undefined
}

export const deletion: Pick<Write<void, unknown>, 'send' | 'ifLost'> = {
  // Not `post`, which takes no answer after a logout: the saved session is to go then, too.
  send: async () => Request.ensureOk(await Request.signed(Uri.api('/global/v2/destroy_sessions'), { method: 'POST' })),
  ifLost: () => isLoginOver,
}

/** Ends the login on all devices. When that fails, everything stays as it was. */
export async function deleteAccount(sessionKey: string): Promise<void> {
  const generation = sessionGeneration()
  const isSameSession = () => generation === sessionGeneration()
  // First, as it needs the token.
  await pushToken.handleDeregistration()
  if (!isSameSession()) throw new Error('The session has ended before its deletion')
  try {
    await whileDeletingLogin(() => carryOut(deletion, undefined))
  } catch (failure) {
    if (isSameSession()) registerForPushNotifications()
    throw failure
  }
  if (!isSameSession()) return forget(sessionKey)
  leaveDeletedAccount(sessionKey)
  Alert.alert('Your account has been deleted.')
}
