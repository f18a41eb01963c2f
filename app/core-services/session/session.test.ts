import { inspect } from 'node:util'
import { cast } from 'stand-in/src/samples/cast.ts'
import { grace, harbor, riverside } from 'stand-in/src/samples/sample_churches.ts'
import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { browserStore, securePrefix } from '@/platform/storage/browser_store'
import { secureStorage } from '@/platform/storage/secure_storage'
import { storage } from '@/platform/storage/storage'
import { type RunningApp, startApp } from '../testing/app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { shortenPauses } from '../testing/shorten_pauses'
import { until } from '../testing/until'

const atGrace = `session_${grace}_${ann.atGrace}`
const atRiverside = `session_${riverside}_${ann.atRiverside}`
const atHarbor = `session_${harbor}_${ann.atHarbor}`
const accessKey = 'com.kirkway.access_key'

let service: StandIn
let app: RunningApp
let alerts: jest.SpyInstance

async function start() {
  app = await startApp()
  alerts = jest.spyOn(app.Alert, 'alert').mockImplementation(() => {})
}

async function restart() {
  app.close()
  await start()
}

beforeAll(async () => {
  shortenPauses(1000)
  service = await startServiceForTests('rich')
})
beforeEach(async () => {
  service.control.reset()
  await storage.multiRemove(await storage.keys())
  for (const key of [atGrace, atRiverside, atHarbor, accessKey]) await secureStorage.remove(key)
  await start()
})
afterEach(async () => {
  app.close()
  jest.useRealTimers()
  await expectNoTokenInLogs()
})
afterAll(() => service.close())

async function expectNoTokenInLogs(): Promise<void> {
  const log = inspect(globalThis.kirkwayTest?.serviceCalls, { depth: 12, maxArrayLength: null, maxStringLength: null })
  expect(log).toContain('Auth v2')
  const stored = await Promise.all([atGrace, atRiverside, atHarbor].map((key) => secureStorage.get(key)))
  for (const text of stored.filter((one) => one !== null)) {
    const { access_token, refresh_token } = JSON.parse(text)
    for (const token of [access_token, refresh_token]) expect(log).not.toContain(token.slice(-7))
  }
}

const received = (path: string) => service.control.requests({ path })
const storedJson = async (key: string) => JSON.parse((await storage.get(key)) ?? 'null')
const disturb = async (path: string, how: object) => service.control.disturb({ path, ...how })

/** Church, campus and person, as the screens see them. */
async function expectOnScreen(...ids: string[]): Promise<void> {
  const shown = () => {
    const { currentOrganization, currentCampus, currentPerson } = app.screen()
    return [currentOrganization, currentCampus, currentPerson].flatMap((record) => record?.id ?? [])
  }
  await until(() => `${shown()}` === `${ids}`).catch(() => expect(shown()).toEqual(ids))
}

/** The way through the sign-in screens, without them. */
async function signInByCode(): Promise<void> {
  const { data: campus, included } = await app.Request.get('/global/v2/campuses/421?include=organization')
  const [org] = included
  const contact = await app.verifyEmailAddress(ann.email, org)
  const [message] = service.control.messages({ to: ann.email })
  const code = message?.text.slice(0, 6)
  await app.Request.post(`/global/v2/verified_contacts/${contact.data.id}/verify`, { data: { attributes: { code } } })
  const key = await app.screen().signIn(contact.data.id, ann.atGrace, grace)
  await app.LoginManager.setSession({ key, person: { type: 'Profile', id: ann.atGrace, attributes: {} }, campus, org })
}

async function signIn(person: string): Promise<void> {
  const { token, organization, campus, person: record } = service.control.signIn({ person })
  await app.LoginManager.setSession({
    key: token as never,
    org: organization as never,
    campus: campus as never,
    person: record as never,
  })
}

/** The last one is the current one. */
async function signInToTwoChurches(): Promise<void> {
  await signIn(ann.atHarbor)
  await app.LoginManager.logoutCurrentPerson()
  await signIn(ann.atRiverside)
}

test('a person signs in with a code, and is still signed in after a restart', async () => {
  expect(app.screen()).toMatchObject({ appLaunch: { ready: true }, currentPerson: null })
  await signInByCode()

  expect(await storedJson('@savedSessionsv2')).toEqual({ [atGrace]: `org_${grace}_person_${ann.atGrace}` })
  const token = await secureStorage.get(atGrace)
  expect(JSON.parse(token ?? '')).toMatchObject({ access_token: expect.any(String), refresh_token: expect.any(String) })
  expect(await secureStorage.get(accessKey)).toBe(token)
  expect((await storedJson('@CurrentTokenType')).state).toEqual({ authType: 'access', storageId: atGrace })
  expect(received('/people/v2/active_apps')[0]?.headers).toMatchObject({
    authorization: `Bearer ${JSON.parse(token ?? '').access_token}`,
    'x-kirkway-build': expect.any(String),
    'x-unique-device-id': expect.any(String),
  })
  expect(app.PersonStore.person?.emails).toHaveLength(2)
  await until(() => app.screen().currentPerson?.emails)

  await restart()
  await expectOnScreen(grace, '421', ann.atGrace)
  expect(app.PersonStore.isLoggedIn).toBe(true)
  expect(app.LoginManager.isFirstLogin).toBe(true)
  expect(app.screen().appLaunch.ready).toBe(false)
})

test('within four days of the last start a session comes back without the network', async () => {
  await signIn(ann.atGrace)
  await restart()
  const hour = 3_600_000
  const lastStart = Date.now()
  const restartAfter = async (hours: number) => {
    const timers = ['setTimeout', 'clearTimeout', 'setImmediate', 'clearImmediate', 'setInterval', 'clearInterval']
    const real = [...timers, 'queueMicrotask', 'nextTick', 'performance', 'hrtime'] as never[]
    jest.useFakeTimers({ doNotFake: real, now: lastStart + hours * hour })
    await restart()
  }
  service.control.disturb({ path: '*', cut: true, times: 1000 })
  await restartAfter(92)
  expect(app.PersonStore.isLoggedIn).toBe(true)
  await expectOnScreen(grace, '421', ann.atGrace)

  const before = service.control.requests().length
  const start = restartAfter(92 + 96)
  await until(() => service.control.requests().length > before)
  // Nobody has to sign in again: the start waits for the network.
  service.control.settle()
  await start
  expect(app.PersonStore.isLoggedIn).toBe(true)
})

test('after a start that failed half-way, the next sign-in is answered by the service alone', async () => {
  await signIn(ann.atGrace)
  await restart()
  await storage.remove('startupCache:_updatePerson')
  service.control.disturb({ path: `/people/v2/people/${ann.atGrace}`, status: 404, times: 9 })
  await restart()
  expect(app.PersonStore.isLoggedIn).toBe(false)
  service.control.settle()
  service.control.change({ type: 'Organization', id: grace, attributes: { name: 'Grace & Peace' } })
  await signIn(ann.atGrace)
  expect(app.PersonStore.churchName).toBe('Grace & Peace')
})

describe('a switch to another church', () => {
  test("shows each church's own records, and finds its saved session by its whole id", async () => {
    await signInToTwoChurches()
    await expectOnScreen(riverside, '121', ann.atRiverside)
    expect(await app.LoginManager.getSavedSessionKeyForOrg({ id: riverside })).toBe(atRiverside)
    expect(Object.keys(await storedJson('@savedSessionsv2'))).toEqual([atHarbor, atRiverside])

    await app.switchToSession(atHarbor)
    await expectOnScreen(harbor, '1231', ann.atHarbor)
    expect(app.PersonStore.activeApps?.map(({ attributes }) => attributes['name'])).toEqual(['Groups'])
    expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atHarbor)

    await app.switchToSession(atRiverside)
    await expectOnScreen(riverside, '121', ann.atRiverside)
    expect(app.PersonStore.organizationCurrencyCode).toBe('GBP')
    expect(Object.keys(await storedJson('@savedSessionsv2'))).toEqual([atHarbor, atRiverside])
  })

  test.each([
    ['during an outage', { status: 500 }],
    ['without a connection', { cut: true }],
  ])('%s ends in the former church', async (_, disturbance) => {
    await signInToTwoChurches()
    disturb('*', { ...disturbance, times: Infinity })
    await app.switchToSession(atHarbor)
    expect(alerts.mock.calls).toEqual([
      ['Oops!', 'There was an error switching to the selected church. Please try again.'],
    ])
    await expectOnScreen(riverside, '121', ann.atRiverside)
    expect(app.PersonStore.isLoggedIn).toBe(true)
    expect(app.PersonStore.activeApps).not.toEqual([])

    service.control.settle()
    expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atRiverside)
    await app.switchToSession(atHarbor)
    await expectOnScreen(harbor, '1231', ann.atHarbor)
  })

  test('that takes too long can be given up for the former church', async () => {
    await signInToTwoChurches()
    disturb(`/people/v2/people/${ann.atHarbor}`, { hold: true })
    const change = app.switchToSession(atHarbor)
    await until(() => received(`/people/v2/people/${ann.atHarbor}`).length === 2)
    app.stopSwitching()
    await change
    service.control.settle()
    await expectOnScreen(riverside, '121', ann.atRiverside)
    expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atRiverside)
    expect(alerts).not.toHaveBeenCalled()
  })

  test('can be given up while the former church is still being left', async () => {
    await signInToTwoChurches()
    const left = Promise.withResolvers<void>()
    app.fillLogoutSteps({ pushToken: () => left.promise })
    const change = app.switchToSession(atHarbor)
    await until(() => !app.PersonStore.isLoggedIn)
    app.stopSwitching()
    // Some phones take the first token only at the second try.
    const { secureStorage: keychain } = await import('@/platform/storage/secure_storage')
    jest.spyOn(keychain, 'set').mockImplementationOnce(async (key, token) => {
      await new Promise((resolve) => setTimeout(resolve, 200))
      await secureStorage.set(key, token)
    })
    left.resolve()
    await change
    await expectOnScreen(riverside, '121', ann.atRiverside)
    await restart()
    expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atRiverside)
  })

  test.each([
    ['whose token is gone', () => secureStorage.remove(atHarbor)],
    ['whose person is gone', () => disturb(`/people/v2/people/${ann.atHarbor}`, { status: 404 })],
  ])('%s ends in the sign-in screens', async (_, prepare) => {
    await signInToTwoChurches()
    await prepare()
    await app.switchToSession(atHarbor)
    expect(alerts.mock.calls).toEqual([
      ['Oops!', 'There was an error switching to the selected church. Please log in again.'],
    ])
    await expectOnScreen()
    expect(app.PersonStore.isLoggedIn).toBe(false)
    expect(Object.keys(await storedJson('@savedSessionsv2'))).toEqual([atRiverside])
  })

  test('that the app’s end breaks off goes on at the next start', async () => {
    await signInToTwoChurches()
    app.fillLogoutSteps({ pushToken: () => new Promise(() => {}) })
    app.switchToSession(atHarbor)
    await until(() => !app.PersonStore.isLoggedIn)
    disturb('/people/v2/active_apps', { status: 500, times: 2 })
    await restart()
    await expectOnScreen(harbor, '1231', ann.atHarbor)
    await until(() => app.PersonStore.activeApps)
    await restart()
    await expectOnScreen(harbor, '1231', ann.atHarbor)
    expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atHarbor)
  })

  test('to a session that was never saved changes nothing', async () => {
    await signIn(ann.atGrace)
    await app.switchToSession(atHarbor)
    await expectOnScreen(grace, '421', ann.atGrace)
  })

  test('that is asked for twice at once, or overtaken by another one, ends in the last church', async () => {
    await signInToTwoChurches()
    for (const key of [atHarbor, atHarbor, atRiverside]) app.appEvents.emit(app.SWITCH_SESSION_EVENT, key)
    await until(() => app.screen().switchingSession)
    await until(() => !app.screen().switchingSession)
    await expectOnScreen(riverside, '121', ann.atRiverside)
    expect(received('/people/v2/people/3001')).toHaveLength(2)
  })
})

describe('a logout', () => {
  test('that the app’s end breaks off is one all the same', async () => {
    await signIn(ann.atGrace)
    app.fillLogoutSteps({ pushToken: () => new Promise(() => {}) })
    app.LoginManager.logoutCurrentPerson()
    await restart()
    expect(app.PersonStore.isLoggedIn).toBe(false)
    await expectOnScreen()
  })

  test('goes all the way although its steps fail, and the next start signs nobody in', async () => {
    await signIn(ann.atGrace)
    app.appEvents.on(app.SCREEN_VISITED_EVENT, () => {
      throw new Error('A sheet doesn’t close')
    })
    const done: string[] = []
    app.fillLogoutSteps({
      pushToken: async () => {
        throw new Error('The service is away')
      },
      images: () => done.push('images'),
      chatCache: () => done.push('chatCache'),
    })
    const remove = jest.spyOn(browserStore, 'removeItem').mockImplementation(() => {
      throw new Error('locked')
    })
    await app.LoginManager.logoutCurrentPerson()
    remove.mockRestore()

    expect(done).toEqual(['images', 'chatCache'])
    await until(() => !app.screen().currentPerson)
    const keys = ['person', 'organization', 'campus', 'lastLoggedInOrg'].map((name) => `@PersonStore:${name}`)
    const [person, organization, campus, last] = await Promise.all(keys.map(storedJson))
    expect([person, organization, campus, last?.id]).toEqual([null, null, null, grace])
    expect(await secureStorage.get(accessKey)).not.toBeNull()

    await restart()
    expect(app.PersonStore.isLoggedIn).toBe(false)
    expect(app.screen()).toMatchObject({ appLaunch: { ready: true }, lastOrganization: { id: grace } })
    expect(await secureStorage.get(accessKey)).toBeNull()
  })

  test('that was forced takes the saved session along, without a request that would be refused again', async () => {
    await signInToTwoChurches()
    const pushToken = jest.fn()
    app.fillLogoutSteps({ pushToken })
    service.control.endTokens({ reason: 'revoked' })
    const reads = ['/people/v2/me', '/people/v2/active_apps'].map((path) => app.Request.get(path))
    await Promise.allSettled(reads)
    await expectOnScreen()
    expect(alerts).toHaveBeenCalledTimes(1)
    expect(pushToken).not.toHaveBeenCalled()
    expect(Object.keys(await storedJson('@savedSessionsv2'))).toEqual([atHarbor])
    expect(app.screen().appLaunch.loginInitialRoute).toBe('LoggedOut')
  })

  test.each([
    ['an outage', 503, true],
    ['a time-out', 408, true],
    ['a missing record with the id 15038', 404, false],
  ])('after %s (%i) the login stays: %s', async (_, status, stays) => {
    await signIn(ann.atGrace)
    service.control.disturb({ path: '/people/v2/people/15038', status, times: 2 })
    const error = await app.Request.get('/people/v2/people/15038').catch((failure) => failure)
    expect(await app.LoginManager.errorLogoutCurrentPerson(error)).toBe(!stays)
    expect(app.PersonStore.isLoggedIn).toBe(stays)
  })

  test('is not undone by answers that come after it', async () => {
    await signIn(ann.atGrace)
    service.control.disturb({ path: `/people/v2/people/${ann.atGrace}`, hold: true })
    const update = app.PersonStore.updateCurrentPersonsProfile()
    await until(() => received(`/people/v2/people/${ann.atGrace}`).length === 2)
    await app.LoginManager.logoutCurrentPerson()
    service.control.settle()
    await update
    expect(app.PersonStore.person).toBeNull()
    expect(await storage.get('startupCache:_updatePerson')).toBeNull()
  })
})

async function enterAsGuest(church: string): Promise<void> {
  const { token, organization, campus } = service.control.signIn({ guestOf: church })
  await app.LoginManager.setSession({ key: token, person: null, campus, org: organization } as never)
}

test("a guest comes back to the church, and isn't logged in", async () => {
  await enterAsGuest(grace)
  await restart()
  await expectOnScreen(grace, '421')
  expect(app.PersonStore.isLoggedIn).toBe(false)
  expect(app.screen().lastOrganization?.id).toBe(grace)
  expect(await storedJson('@savedSessionsv2')).toBeNull()
})

test('a guest who goes straight on to another church takes nothing along', async () => {
  const publishing = jest.fn()
  app.fillLogoutSteps({ publishing })
  await enterAsGuest(grace)
  app.cache.setQueryData(['/groups/v2/groups'], { data: [] })
  await storage.set('startupCache:PublishingStore.boot', '{}')
  expect(publishing).not.toHaveBeenCalled()
  await enterAsGuest(riverside)
  await expectOnScreen(riverside, '121')
  expect(publishing).toHaveBeenCalledTimes(1)
  expect(app.cache.getQueryCache().getAll()).toEqual([])
  expect(await storage.get('startupCache:PublishingStore.boot')).toBeNull()
})

test('a login that was left for another church is found there, until anybody signs in', async () => {
  const left = (id: string) => app.LoginManager.getLeftSessionKeyForOrg({ id })
  await signIn(cast.ben)
  await app.LoginManager.logoutCurrentPerson()
  await signIn(ann.atGrace)
  await app.LoginManager.leaveCurrentChurch()
  expect([await left(grace), await left(riverside)]).toEqual([atGrace, undefined])
  await signIn(cast.ben)
  await app.LoginManager.endCurrentLogin()
  expect(await left(grace)).toBeUndefined()
  expect(Object.keys(await storedJson('@savedSessionsv2'))).toEqual([atGrace])
})

test('a campus that the church has removed ends no login by itself', async () => {
  await signIn(ann.atGrace)
  disturb('/people/v2/campuses/421', { status: 404, times: 9 })
  await restart()
  await expectOnScreen(grace, '421', ann.atGrace)
})

test('a church’s subdomain is the one of its addresses, however it is written', async () => {
  await signIn(ann.atGrace)
  app.PersonStore.organization = { type: 'Organization', id: grace, attributes: { subdomain: 'Grace ' } }
  expect(app.PersonStore.orgSubdomain).toBe('grace')
})

test('a token that ends as soon as it is renewed ends no login', async () => {
  await signIn(ann.atGrace)
  service.control.endTokens({ reason: 'expired' })
  disturb('/oauth/token', { afterWork: true, hold: true })
  disturb('/people/v2/me', { refuse: 'revoked', delay: 100 })
  const reads = Promise.all(['/people/v2/', '/people/v2/me'].map((path) => app.Request.get(path)))
  await until(() => received('/people/v2/me')[0]?.status === 401)
  setTimeout(() => service.control.settle(), 100)
  expect((await reads)[1].data.id).toBe(ann.atGrace)
  expect(app.PersonStore.isLoggedIn).toBe(true)
})

test('a renewal whose answer is lost ends no login, though the service counts the former token as revoked', async () => {
  await signIn(ann.atGrace)
  service.control.endTokens({ kind: 'person', reason: 'expired' })
  disturb('/oauth/token', { cut: true, times: 2 })
  await expect(app.Request.get('/people/v2/me')).rejects.toThrow()
  service.control.endTokens({ kind: 'person', reason: 'revoked' })
  expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atGrace)
  expect(app.PersonStore.isLoggedIn).toBe(true)
})

test('a revoked login of which the renewal is refused in other words ends, and that is told once', async () => {
  await signIn(ann.atGrace)
  service.control.endTokens({ kind: 'person', reason: 'revoked' })
  disturb('/oauth/token', { status: 400, body: { error: 'invalid_grant' }, times: 99 })
  await expect(app.Request.get('/people/v2/me')).rejects.toThrow('TokenRevokedError')
  expect(app.PersonStore.isLoggedIn).toBe(false)
  expect(alerts).toHaveBeenCalledTimes(1)
  expect(received('/oauth/token')).toHaveLength(1)
})

test('a new account begins without the former church', async () => {
  await signIn(ann.atGrace)
  app.LoginManager.startANewAccount(undefined, 'riverside')
  await expectOnScreen()
  await until(() => app.screen().appLaunch.loginInitialRoute === 'FindChurch')
  expect(app.LoginManager.autoSelectedSubdomain).toBe('riverside')
  expect(app.screen().lastOrganization).toBeNull()
  // Whoever is quick with the sign-in isn't caught by the logout.
  await signIn(ann.atRiverside)
  await expectOnScreen(riverside, '121', ann.atRiverside)
  expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atRiverside)
})

describe('rubbish with status 200', () => {
  const hotelPage = '<html>Welcome to our network</html>'

  /** The service has no way to answer what isn't JSON. Returns the function that ends it. */
  function answerWith(path: string, body: string) {
    const real = globalThis.fetch
    globalThis.fetch = async (address, options) =>
      new URL(String(address)).pathname === path ? new Response(body) : real(address, options)
    return () => {
      globalThis.fetch = real
    }
  }

  test.each([
    ['/people/v2/', hotelPage],
    ['/people/v2/', '{"data":null}'],
    ['/people/v2/active_apps', '{"data":{"id":[],"attributes":7}}'],
    [`/people/v2/people/${ann.atHarbor}`, '{"data":{"id":"1","attributes":{}},"included":7}'],
  ])('for %s during a switch (%s) leaves the saved session', async (path, body) => {
    await signInToTwoChurches()
    await app.switchToSession(atHarbor).finally(answerWith(path, body))
    expect(app.PersonStore.organizationId).toBe(riverside)
    await app.switchToSession(atHarbor)
    await expectOnScreen(harbor, '1231', ann.atHarbor)
  })

  test.each([hotelPage, '{"data":null}', '{"access_token":7}'])('for a token (%s) is not kept', async (body) => {
    await signIn(ann.atGrace)
    const token = await secureStorage.get(atGrace)
    service.control.endTokens({ reason: 'expired' })
    const reads = ['/people/v2/me', '/global/v2/campuses/421']
    const end = answerWith('/oauth/token', body)
    const outcomes = await Promise.allSettled(reads.map((path) => app.Request.get(path))).finally(end)
    expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected'])
    expect(await secureStorage.get(atGrace)).toBe(token)
    await Promise.all(reads.map((path) => app.Request.get(path)))
    expect(app.PersonStore.isLoggedIn).toBe(true)
  })
})

test.each([
  ['startupCache:_updateActiveApps', '{"value":{"data":{"id":[],"attributes":7}}}'],
  ['@PersonStore:organization', '{}'],
  ['@PersonStore:campus', 'null'],
  ['@CurrentTokenType', `{"state":{"authType":"nobody","storageId":"${atGrace}"}}`],
])('with %s damaged (%s) the same person is there at the next start', async (key, text) => {
  await signIn(ann.atGrace)
  await restart()
  app.close()
  await storage.set(key, text)
  await start()
  await expectOnScreen(grace, '421', ann.atGrace)
  expect(app.PersonStore.appIsActive('Groups')).toBeTruthy()
  expect((await app.Request.get('/people/v2/me')).data.id).toBe(ann.atGrace)
})

test.each([
  ['gives no records back', 'getItem'],
  ['has no room left', 'setItem'],
] as const)('a start at which the storage %s signs nobody out', async (_, operation) => {
  await signIn(ann.atGrace)
  await storage.remove('@StartupCache:version')
  app.close()
  const work = browserStore[operation]
  const refusal = jest.spyOn(browserStore, operation).mockImplementation((key: string, text = '') => {
    if (key.startsWith('@PersonStore:') || operation === 'setItem') throw new Error('The database is locked')
    return work(key, text)
  })
  await start()
  await expectOnScreen(grace, '421', ann.atGrace)
  await until(() => app.PersonStore.isLoggedIn)
  refusal.mockRestore()
  await restart()
  await expectOnScreen(grace, '421', ann.atGrace)
})

test('a keychain that refuses at a start costs nobody their login', async () => {
  await signIn(ann.atGrace)
  app.close()
  const read = browserStore.getItem
  let refusals = 6
  const refusal = jest.spyOn(browserStore, 'getItem').mockImplementation((key) => {
    if (key.startsWith(securePrefix) && refusals > 0) {
      refusals -= 1
      throw new Error('Keystore busy')
    }
    return read(key)
  })
  await start()
  await expectOnScreen(grace, '421', ann.atGrace)
  await expect(app.Request.get('/people/v2/')).resolves.toMatchObject({ data: { id: grace } })
  refusal.mockRestore()
  await restart()
  await expectOnScreen(grace, '421', ann.atGrace)
})

test('a guest stays one with a damaged key and campus, and after rubbish for the next token', async () => {
  await enterAsGuest(grace)
  await expectOnScreen(grace, '421')
  app.close()
  await secureStorage.set(accessKey, '{}')
  await storage.remove('@PersonStore:campus')
  await start()
  await expectOnScreen(grace, '421')
  expect(await secureStorage.get(accessKey)).toBe(await secureStorage.get('session_guest'))

  service.control.endTokens({ reason: 'expired' })
  service.control.disturb({ path: '/sessions/tokens', body: { data: null } })
  await expect(app.Request.get('/people/v2/')).rejects.toThrow('could not be read')
  expect((await app.Request.get('/people/v2/')).data.id).toBe(grace)
})
