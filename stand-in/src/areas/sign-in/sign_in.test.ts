/*
 * Walks through signing in over real HTTP against one running service: contact and code, profile,
 * tokens, refreshing, guest sessions, login links and web logins. Before each test the control
 * resets the data to the "rich" scenario and a new app token is fetched, which requests use unless
 * they name another. The control also stands in for what a test cannot do by request, such as
 * moving the clock, reading sent messages or ending tokens. Tests that need a verified contact go
 * through verifyContact, which checks the refusals on its way.
 */
import '../../localhost_names.ts'
import { localClients, refreshRefusals, refusalHints, tokenPrefixes } from 'service-contract'
import { grace } from '../../samples/sample_churches.ts'
import { ann, contacts } from '../../samples/sample_people.ts'
import { type StandIn, startStandIn } from '../../stand_in.ts'

let service: StandIn
let appToken: string

beforeAll(async () => {
  service = await startStandIn({ quiet: true })
})
beforeEach(async () => {
  service.control.reset({ scenario: 'rich' })
  // Comes after the reset, so the token belongs to the state in which the test will run.
  const answer = await oauth({ grant_type: 'client_credentials', scope: 'kirkway' })
  appToken = answer.access_token
})
afterAll(() => service.close())

const at = (host: string, path: string) => `http://${host}.kirkway.localhost:${service.port}${path}`
const hours = (count: number) => count * 3_600_000

/**
 * The default token is read at each call, so it is the one from the latest beforeEach. Giving data
 * makes the request a POST, and an empty object is enough for that.
 */
async function ask(path: string, { token = appToken, data }: { token?: string; data?: object } = {}) {
  const answer = await fetch(at('api', path), {
    headers: { authorization: `Bearer ${token}` },
    ...(data && { method: 'POST', body: JSON.stringify({ data }) }),
  })
  const text = await answer.text()
  return { status: answer.status, ...(text && JSON.parse(text)) }
}

async function oauth(body: object) {
  // The client's credentials are sent with every grant; the body given by the test adds the grant
  // type and what belongs to it.
  const { id, secret } = localClients.development
  const answer = await fetch(at('api', '/oauth/token'), {
    method: 'POST',
    body: JSON.stringify({ client_id: id, client_secret: secret, ...body }),
  })
  return { status: answer.status, ...(await answer.json()) }
}

/** Enters a contact and the code that was sent to it. */
async function verifyContact(contact: string) {
  const kind = contact.includes('@') ? 'email_address' : 'phone_number'
  const relationships = { organization: { data: { id: grace } } }
  const made = await ask('/global/v2/verified_contacts', { data: { attributes: { [kind]: contact }, relationships } })
  const path = `/global/v2/verified_contacts/${made.data.id}`
  // A contact without a matching profile is not sent a code by itself, so it has to be asked for.
  // The others already have one.
  if (!made.data.attributes.code_sent_at) await ask(`${path}/resend`, { data: {} })
  // Takes the newest message to this contact, as an older one could be from an earlier request.
  const code = /\d{6}/.exec(service.control.messages({ to: contact }).at(-1)?.text ?? '')?.[0]
  // Three checks in a fixed order: letters never equal a six-digit code, the profiles stay closed
  // after that failure, and only then is the right code entered.
  expect((await ask(`${path}/verify`, { data: { attributes: { code: 'wrong' } } })).status).toBe(422)
  expect((await ask(`${path}/people`)).status).toBe(403)
  expect((await ask(`${path}/verify`, { data: { attributes: { code } } })).status).toBe(200)
  return path
}

// Each profile is listed as first name, of login age, and whether an address is present. Dan is
// found although he has none, since a phone number can match too.
test.each([
  [contacts.noMatch, []],
  [contacts.oneMatch, [['Ann', true, true]]],
  [
    contacts.threeMatches,
    [
      ['Ben', true, true],
      ['Cleo', false, true],
      ['Dan', true, false],
    ],
  ],
  [
    contacts.onlyChildren,
    [
      ['Eli', false, false],
      ['Fay', false, false],
    ],
  ],
])('the contact %s leads to its profiles', async (contact, profiles) => {
  const { data } = await ask(`${await verifyContact(contact)}/people?include=organization`)
  const shown = data.map(({ attributes }: { attributes: Record<string, unknown> }) => [
    attributes['first_name'],
    attributes['of_login_age'],
    attributes['email_present'],
  ])
  expect(shown).toEqual(profiles)
})

test('a profile of login age signs in, a child does not', async () => {
  const path = await verifyContact(contacts.threeMatches)
  // 1003 matches the contact but is too young, hence 451; Ann is old enough but does not match,
  // hence 404.
  expect((await ask(`${path}/people/1003/authenticate`, { data: {} })).status).toBe(451)
  expect((await ask(`${path}/people/${ann.atGrace}/authenticate`, { data: {} })).status).toBe(404)
  const { data } = await ask(`${path}/people/1002/authenticate`, { data: {} })
  expect(data.relationships.person.data).toEqual({ type: 'Person', id: '1002' })
  expect((await ask('/people/v2/me', { token: data.attributes.token })).data.id).toBe('1002')
  expect((await ask('/people/v2/', { token: data.attributes.token })).data.id).toBe(grace)
})

test('an expired token is refreshed once; the same refresh token never again', async () => {
  const { token } = service.control.signIn({ person: ann.atGrace })
  // Three hours are enough to outlive the access token, while the refresh token still works.
  service.control.moveClock({ by: hours(3) })
  const refused = await ask('/people/v2/me', { token: token.access_token })
  expect([refused.status, refused.errors[0].detail]).toEqual([401, expect.stringContaining(refusalHints.expired)])

  const refresh = { grant_type: 'refresh_token', refresh_token: token.refresh_token }
  const fresh = await oauth(refresh)
  expect((await ask('/people/v2/me', { token: fresh.access_token })).data.id).toBe(ann.atGrace)
  // The first refresh used the token up, so sending the very same request again has to fail as
  // revoked.
  expect(await oauth(refresh)).toEqual({ status: 401, ...refreshRefusals.revoked })

  // One hour more than 90 days, 2161 hours counted from the refresh, after which the newer refresh
  // token is refused as well.
  service.control.moveClock({ by: hours(24 * 90 + 1) })
  const late = await oauth({ grant_type: 'refresh_token', refresh_token: fresh.refresh_token })
  expect(late).toMatchObject({ status: 401, error: 'invalid_grant' })
})

test('people stay signed in when the service is started again', async () => {
  // A second service next to the shared one. It issues the tokens and is closed, and then the
  // shared service has to accept them, so they must not depend on the memory of the one that made
  // them.
  const before = await startStandIn({ quiet: true })
  const { token } = before.control.signIn({ person: ann.atGrace })
  await before.close()
  expect((await ask('/people/v2/me', { token: token.access_token })).data.id).toBe(ann.atGrace)
  expect((await oauth({ grant_type: 'refresh_token', refresh_token: token.refresh_token })).status).toBe(200)
})

test('tests can end tokens for each reason, and people who are gone are refused', async () => {
  const detailOf = async (token: string) => (await ask('/people/v2/me', { token })).errors[0].detail
  for (const reason of ['expired', 'revoked', 'personGone', 'noAccess'] as const) {
    // A new sign-in for each reason, because the previous round has ended the token before it.
    const { access_token } = service.control.signIn({ person: ann.atGrace }).token
    service.control.endTokens({ reason, person: ann.atGrace })
    expect(await detailOf(access_token)).toContain(refusalHints[reason])
  }
  const { access_token, refresh_token } = service.control.signIn({ person: '1002' }).token
  // Here the person is removed instead of the token being ended, and both the access and the
  // refresh token have to notice.
  service.control.remove({ type: 'Person', id: '1002' })
  expect(await detailOf(access_token)).toContain(refusalHints.personGone)
  expect(await oauth({ grant_type: 'refresh_token', refresh_token })).toMatchObject(refreshRefusals.personGone)
})

test('a church host hands out guest tokens; a missing church says so in its address', async () => {
  const guest = await fetch(at('grace', '/sessions/tokens'), { method: 'POST' })
  const { token } = (await guest.json()).data.attributes
  expect(token.startsWith(tokenPrefixes.guest)).toBe(true)
  expect((await ask('/people/v2/', { token })).data.id).toBe(grace)
  // A guest token names a church but no person: the church can be read, "me" is refused.
  expect((await ask('/people/v2/me', { token })).errors[0].detail).toContain(refusalHints.noAccess)

  const missing = await fetch(at('nowhere', '/sessions/tokens'), { method: 'POST' })
  // fetch follows redirects, so url is the address where the request ended up, and that is where
  // the reason is found.
  expect([missing.status, missing.url]).toEqual([406, expect.stringContaining('missing_organization')])
})

test('a one-time login link acts as the person, once', async () => {
  const link = service.control.loginLink({ person: '1002' })
  const page = await (await fetch(link)).text()
  // The page behind the link carries a form token in its head; posting it back is what turns the
  // visit into a session token.
  const form = /^<meta name="csrf-token" content="([^"]+)" \/>$/m.exec(page)?.[1] ?? ''
  const answer = await fetch(at('grace', '/sessions/tokens'), { method: 'POST', headers: { 'x-csrf-token': form } })
  const { attributes, relationships } = (await answer.json()).data
  expect(attributes.token.startsWith(tokenPrefixes.impersonation)).toBe(true)
  expect(relationships.person.data.id).toBe('1002')
  // Opening the link a second time ends at the login page after the redirects.
  expect(new URL((await fetch(link)).url).pathname).toBe('/login')
})

test('a web login goes to a page of its own church and nowhere else', async () => {
  const { access_token } = service.control.signIn({ person: ann.atGrace }).token
  const target = async (wanted: string, token = access_token) => {
    const search = new URLSearchParams({ token, redirect: wanted })
    // Redirects are not followed, so the location header itself can be read; an answer without one
    // yields its status instead.
    const answer = await fetch(at('api', `/login?${search}`), { redirect: 'manual' })
    return answer.headers.get('location') ?? answer.status
  }
  expect(await target('giving/history?source=kwa&year=2026')).toBe(at('grace', '/giving/history?source=kwa&year=2026'))
  // An address on another host is replaced by the church's front page, while the relative path
  // above is kept with its query.
  expect(await target('https://elsewhere.example/page')).toBe(at('grace', '/'))
  expect(await target('giving', 'rubbish')).toBe(401)
})
