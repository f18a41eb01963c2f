// Tokens of the OAuth endpoint and of the churches' web hosts, and the web sessions that come with them.
import { randomUUID } from 'node:crypto'
import { localDomains } from 'service-contract'
import { churchPage } from '../../church-site/page.ts'
import { type Answer, json, jsonApi, Refusal, redirect } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchOrigin } from '../../frame/hosts.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { oauthAnswer, tokenDocument } from '../../frame/tokens.ts'
import type { World } from '../../frame/world.ts'
import { hostedChurch } from '../published-pages/church_pages.ts'

function oauthToken(ask: Ask): Answer {
  const { grant_type, client_id, client_secret, scope, refresh_token } = ask.json
  const { tokens, store } = ask.world
  if (client_id !== tokens.client.id || client_secret !== tokens.client.secret) {
    return json({ error: 'invalid_client', error_description: 'Client authentication failed.' }, 401)
  }
  if (grant_type === 'client_credentials') {
    if (scope === 'kirkway') return json(oauthAnswer(tokens.issue('app')))
    return json({ error: 'invalid_scope', error_description: 'The requested scope is invalid.' }, 400)
  }
  if (grant_type !== 'refresh_token') return json({ error: 'unsupported_grant_type' }, 400)
  const token = tokens.refresh(String(refresh_token), (id) => store.find('Person', id) !== undefined)
  if ('error' in token) return json(token, 401)
  return json(oauthAnswer(token, tokens.issue('refresh', { church: token.church, person: token.person })))
}

/** A link that signs its first visitor in as this person; answers its path on the church's host. */
export function addLoginLink(world: World, person: StoredRecord): string {
  const link = world.store.add({
    type: 'LoginLink',
    id: randomUUID(),
    church: person.church,
    attributes: { person: person.id, used: false },
  })
  return `/login/${link.id}`
}

function openLoginLink(ask: Ask): Answer {
  const church = hostedChurch(ask)
  const link = ask.store.find('LoginLink', ask.params['id'] ?? '')
  if (!church || !link || link.church !== church.id || link.attributes['used']) return redirect('/login')
  link.attributes['used'] = true
  const { id } = ask.store.add({
    type: 'WebForm',
    id: randomUUID(),
    church: church.id,
    attributes: { person: link.attributes['person'] },
  })
  // Away from "/login", where only refused links end.
  return redirect(`/welcome/${id}`)
}

function welcomePage(ask: Ask): Answer {
  const church = hostedChurch(ask)
  const form = church && ask.store.find('WebForm', ask.params['form'] ?? '')
  if (!form) return redirect('/login')
  return churchPage(church, { title: 'Welcome', head: `<meta name="csrf-token" content="${form.id}" />` })
}

/** The form's token alone tells whom it belongs to, so that it works where cookies are blocked. */
function sessionToken(ask: Ask): Answer {
  const church = hostedChurch(ask)
  if (!church) return redirect(`/missing_organization?subdomain=${encodeURIComponent(ask.place.subdomain)}`)
  const form = ask.headers['x-csrf-token']
  const { tokens, store } = ask.world
  if (form) {
    const person = store.find('WebForm', form)?.attributes['person']
    if (!person) throw new Refusal(422, 'The authenticity token is invalid')
    return jsonApi(tokenDocument(tokens.issue('impersonation', { church: church.id, person: String(person) })), 201)
  }
  if (!church.attributes['guest_mode_enabled']) throw new Refusal(404, 'This church has no guest mode')
  return jsonApi(tokenDocument(tokens.issue('guest', { church: church.id })), 201)
}

// The app that frames the page may come from another site, as with `npm run dev`.
const cookieScope = ({ place }: Ask) =>
  `Domain=${localDomains[place.environment]}; Path=/; HttpOnly; Secure; SameSite=None`

/** Signs a web view in and sends it on to a page of its church, and of no other host. */
function webLogin(ask: Ask): Answer {
  const token = ask.world.tokens.check(ask.url.searchParams.get('token') ?? '')
  const church = typeof token === 'string' ? undefined : ask.store.find('Organization', token.church)
  if (typeof token === 'string' || !church) return churchPage(undefined, { title: 'Please log in again' }, 401)
  const { environment } = ask.place
  const home = churchOrigin(environment, String(church.attributes['subdomain']), ask.url.port)
  const wanted = URL.parse(ask.url.searchParams.get('redirect') ?? '', `${home}/`)
  return redirect(wanted?.origin === home ? wanted.href : `${home}/`, {
    'set-cookie': `kirkway_session=${token.text}; ${cookieScope(ask)}`,
  })
}

/** What a phone does by clearing its cookie stores, the app in a browser has to ask for. */
const webLogout = (ask: Ask): Answer =>
  json({}, 200, { 'set-cookie': `kirkway_session=; Max-Age=0; ${cookieScope(ask)}` })

export const webSessions: Area = {
  routes: (on) => {
    on.post('/oauth/token', oauthToken, { token: 'none' })
    on.get('/login', webLogin, { token: 'none' })
    on.get('/logout', webLogout, { token: 'none' })
    on.post('/sessions/tokens', sessionToken, { host: 'church' })
    on.get('/login/:id', openLoginLink, { host: 'church' })
    on.get('/welcome/:form', welcomePage, { host: 'church' })
    on.get('/missing_organization', () => json({ error: 'There is no such church' }, 406), {
      host: 'church',
    })
    on.post('/global/v2/vexo_connect', (ask) =>
      jsonApi({ data: { type: 'VexoToken', id: ask.world.vexo.issueConnectToken(), attributes: {} } }, 201),
    )
  },
}
