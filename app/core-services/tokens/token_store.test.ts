import type { TokenRecord } from './token_record'

const now = Math.floor(Date.now() / 1000)
const token = (access_token: string, more: Partial<TokenRecord> = {}): TokenRecord => ({
  access_token,
  created_at: now,
  expires_in: 7200,
  ...more,
})
const key = 'session_42_1001'

interface Phone {
  state?: string
  secure?: Record<string, string>
  readDelay?: number
  /** What the secure storage says instead of what it holds. */
  answers?: Record<string, () => Promise<string | null>>
}

/** Starts the app on a phone where these texts are stored. */
async function start({ state, secure = {}, readDelay = 0, answers = {} }: Phone = {}) {
  jest.resetModules()
  const { storage } = await import('@/platform/storage/storage')
  const { secureStorage } = await import('@/platform/storage/secure_storage')
  if (state) await storage.set('@CurrentTokenType', state)
  for (const [name, text] of Object.entries(secure)) await secureStorage.set(name, text)
  const read = secureStorage.get
  jest.spyOn(secureStorage, 'get').mockImplementation(async (name) => {
    await new Promise((resolve) => setTimeout(resolve, readDelay))
    return (answers[name] ?? read)(name)
  })
  const log = jest.spyOn((await import('@/platform/services/crash_reporter')).crashReporter, 'addBreadcrumb')
  const { tokenStore } = await import('./token_store')
  return { tokenStore, storage, secureStorage, log }
}

const stored = (state: object) => JSON.stringify({ state, version: 0 })
const ann = token('anns-token')

test.each([
  ['nothing', {}, undefined],
  ['no JSON', { state: 'access' }, undefined],
  ['a kind without a key', { state: stored({ authType: 'guest' }) }, undefined],
  ['a key whose token is gone', { state: stored({ authType: 'guest', storageId: key }) }, undefined],
  ['a bare token', { state: stored({ storageId: key }), secure: { [key]: 'bare-secret-token' } }, undefined],
  ['a number for a token', { state: stored({ storageId: key }), secure: { [key]: '7' } }, undefined],
  [
    'a session',
    { state: stored({ authType: 'guest', storageId: key }), secure: { [key]: JSON.stringify(ann) } },
    { authType: 'guest', storageId: key, authToken: ann },
  ],
])('a start with %s stored', async (_, phone: Phone, expected) => {
  const { tokenStore, storage, log } = await start(phone)
  await tokenStore.restored
  expect(tokenStore.state).toMatchObject(expected ?? { authType: 'access', storageId: undefined, authToken: undefined })
  expect(await storage.get('@CurrentTokenType')).toBe(phone.state ?? null)
  expect(log).toHaveBeenCalled()
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret')
})

test('a sign-in is not undone by what is still being read from storage', async () => {
  const state = stored({ authType: 'guest', storageId: 'session_guest' })
  const secure = { session_guest: JSON.stringify(token('guests-token')) }
  const { tokenStore } = await start({ state, secure, readDelay: 100 })
  const signIn = tokenStore.setAuth('access', ann, key)
  await Promise.all([signIn, tokenStore.restored])
  expect(tokenStore.state).toMatchObject({ authType: 'access', storageId: key, authToken: ann })
})

test.each([
  ['is missing', 'written', async () => null],
  ['can’t be read', 'left alone', () => Promise.reject(new Error('locked'))],
])('a session goes on where the stored key %s, which is %s', async (_, outcome, answer) => {
  const { tokenStore, secureStorage } = await start({
    state: stored({ storageId: key }),
    secure: { [key]: JSON.stringify(ann) },
    answers: { 'com.kirkway.access_key': answer },
  })
  const write = jest.spyOn(secureStorage, 'set')
  await tokenStore.restored
  expect(tokenStore.authToken).toEqual(ann)
  const written = [['com.kirkway.access_key', JSON.stringify(ann)]]
  expect(write.mock.calls).toEqual(outcome === 'written' ? written : [])
})

test('a token is stored for its session and for the older way to sign requests, and stays after the logout', async () => {
  const { tokenStore, storage, secureStorage } = await start()
  await tokenStore.setAuth('access', ann, key)
  const texts = () => Promise.all([secureStorage.get(key), secureStorage.get('com.kirkway.access_key')])
  expect(await texts()).toEqual([JSON.stringify(ann), JSON.stringify(ann)])
  expect(await storage.get('@CurrentTokenType')).toBe(stored({ authType: 'access', storageId: key }))

  await tokenStore.clearAuth()
  expect(tokenStore.authToken).toBeUndefined()
  expect(await texts()).toEqual([JSON.stringify(ann), JSON.stringify(ann)])
})

test('of two sign-ins that overlap the later one holds, and a logout holds against both', async () => {
  const { tokenStore, secureStorage } = await start()
  const write = secureStorage.set
  jest.spyOn(secureStorage, 'set').mockImplementation(async (name, text) => {
    if (name === key) await new Promise((resolve) => setTimeout(resolve, 100))
    await write(name, text)
  })
  const slow = tokenStore.setAuth('access', ann, key)
  await Promise.all([slow, tokenStore.setAuth('access', token('others'), 'session_12_2001')])
  expect(tokenStore.storageId).toBe('session_12_2001')

  const late = tokenStore.setAuth('access', ann, key)
  await Promise.all([late, tokenStore.clearAuth()])
  expect(tokenStore.authToken).toBeUndefined()
})

test('a token that cannot be stored does not become the current one', async () => {
  const { tokenStore, secureStorage } = await start()
  await tokenStore.setAuth('access', ann, key)
  jest.spyOn(secureStorage, 'set').mockRejectedValue(new Error('locked'))
  await expect(tokenStore.setAuth('access', token('next'), key)).rejects.toMatchObject({
    name: 'FailedToSaveRefreshTokenError',
    message: `Failed to write token for key ${key}: locked`,
  })
  expect(tokenStore.authToken).toEqual(ann)
})

test('whoever signs in or renews the login on a phone without any room is signed in', async () => {
  const { tokenStore, storage } = await start({ state: stored({ authType: 'guest', storageId: 'session_guest' }) })
  jest.spyOn(storage, 'set').mockRejectedValue(new Error('database or disk is full'))
  const renewed = token('renewed', { created_at: now + 7000 })
  await tokenStore.setAuth('access', ann, key)
  await tokenStore.renew(key, renewed)
  expect(tokenStore.state).toMatchObject({ authType: 'access', storageId: key, authToken: renewed })
  // The next start doesn't go on as the guest.
  expect(await storage.get('@CurrentTokenType')).toBeNull()
})

test('a renewed token goes to its own session, whoever is signed in by then', async () => {
  const { tokenStore, secureStorage } = await start()
  const renewed = token('renewed', { created_at: now + 7000 })
  const current = token('others')
  await tokenStore.setAuth('access', ann, key)

  await tokenStore.renew(key, renewed)
  await tokenStore.resumeAuth('access', ann, key)
  expect(tokenStore.authToken).toEqual(renewed)

  const signIn = tokenStore.setAuth('access', current, 'session_12_2001')
  const again = token('renewed again', { created_at: now + 14_000 })
  await tokenStore.renew(key, again)
  await tokenStore.renew('session_123_3001', again)
  await signIn
  expect(tokenStore.authToken).toEqual(current)
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(JSON.parse((await secureStorage.get(key)) ?? '')).toEqual(again)
  expect(JSON.parse((await secureStorage.get('com.kirkway.access_key')) ?? '')).toEqual(current)
  expect(await secureStorage.get('session_123_3001')).toBeNull()
})

test('a renewed login is used only once the keychain has it, since the app may end right then', async () => {
  const { tokenStore, secureStorage } = await start()
  await tokenStore.setAuth('access', ann, key)
  const write = secureStorage.set
  jest.spyOn(secureStorage, 'set').mockImplementation(async (name, text) => {
    await new Promise((resolve) => setTimeout(resolve, 50))
    await write(name, text)
  })
  const renewed = token('renewed', { created_at: now + 7000 })
  const renewal = tokenStore.renew(key, renewed)
  expect(tokenStore.authToken).toEqual(ann)
  await renewal
  expect(tokenStore.authToken).toEqual(renewed)
  expect(await secureStorage.get(key)).toBe(JSON.stringify(renewed))
})

test('a guest who changes churches while the login is renewed has the new church at the next start', async () => {
  const { tokenStore, secureStorage } = await start()
  const guestOf = (subdomain: string) => token(`guest of ${subdomain}`, { subdomain })
  await tokenStore.setAuth('guest', guestOf('grace'), 'session_guest')
  const write = secureStorage.set
  const { promise: isWriting, resolve: begin } = Promise.withResolvers<void>()
  let last = Promise.resolve()
  // As on phones, one after the other.
  jest.spyOn(secureStorage, 'set').mockImplementation((name, text) => {
    if (name === 'session_guest') begin()
    last = last.then(() => new Promise((resolve) => setTimeout(resolve, 20))).then(() => write(name, text))
    return last
  })
  const change = tokenStore.setAuth('guest', guestOf('hope'), 'session_guest')
  await isWriting
  await Promise.all([change, tokenStore.renew('session_guest', guestOf('grace'))])
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(await secureStorage.get('session_guest')).toBe(JSON.stringify(guestOf('hope')))
})

test('a renewed login goes on though the keychain refuses, which is asked again later, but not over a newer login', async () => {
  const { tokenStore, secureStorage } = await start()
  await tokenStore.setAuth('access', ann, key)
  const renewed = token('renewed', { created_at: now + 7000 })
  const newer = token('newer', { created_at: now + 7001 })
  const write = jest.spyOn(secureStorage, 'set')
  const refuseTwice = () => [1, 2].map(() => write.mockRejectedValueOnce(new Error('locked')))
  refuseTwice()
  jest.useFakeTimers()
  await tokenStore.renew(key, renewed)
  expect(tokenStore.authToken).toEqual(renewed)
  await jest.advanceTimersByTimeAsync(10_000)
  expect(write).toHaveBeenLastCalledWith(key, JSON.stringify(renewed))

  refuseTwice()
  await tokenStore.renew(key, renewed)
  await jest.advanceTimersByTimeAsync(100)
  await tokenStore.setAuth('access', newer, key)
  await tokenStore.setAuth('access', newer, 'session_12_2001')
  await jest.advanceTimersByTimeAsync(10_000)
  jest.useRealTimers()
  expect(await secureStorage.get(key)).toBe(JSON.stringify(newer))
})
