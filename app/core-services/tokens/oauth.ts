import { currentEnvironment } from '../app-state/environment'
import { oauthClient } from '../app-state/settings'
import { send } from '../requests/send'
import { Uri } from '../requests/uri'

type Credential = 'clientId' | 'clientSecret' | 'scopes'

export function getCredential(name: Credential): string {
  const { id, secret } = oauthClient(currentEnvironment())
  return { clientId: id, clientSecret: secret, scopes: 'kirkway' }[name]
}

type Grant =
  { grant_type: 'client_credentials'; scope: string } | { grant_type: 'refresh_token'; refresh_token: string }

/** Asks the OAuth endpoint for a token. */
export const requestToken = (grant: Grant): Promise<Response> =>
  send(Uri.api('/oauth/token'), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      ...grant,
      client_id: getCredential('clientId'),
      client_secret: getCredential('clientSecret'),
    }),
  })
