import { secureStorage } from './secure_storage'
import { storage } from './storage'

beforeEach(async () => storage.multiRemove(await storage.keys()))

test('a value is read though another one, fetched with it, is too large', async () => {
  await storage.set('person', 'Ann')
  await storage.set('a page with a photo', 'é'.repeat(1_500_000))
  storage.fetchAhead(['person', 'a page with a photo'])
  expect(await storage.get('person')).toBe('Ann')
})

test('a page with many photos leaves room for everything else', async () => {
  await storage.set('a page with photos', 'x'.repeat(5_900_000)).catch(() => {})
  await storage.set('a draft', 'x'.repeat(500_000))
  expect(await storage.get('a draft')).toHaveLength(500_000)
})

test('a token is read though the keychain refuses at first', async () => {
  await secureStorage.set('session', 'token')
  testPhone.refuseSecrets(3)
  expect(await secureStorage.get('session')).toBe('token')
})
