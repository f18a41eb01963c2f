import { secureStorage } from './secure_storage'
import { storage } from './storage'

test('a value is read though another one, fetched with it, is too large', async () => {
  await storage.set('person', 'Ann')
  await storage.set('a page with a photo', 'x'.repeat(3_000_000))
  storage.fetchAhead(['person', 'a page with a photo'])
  expect(await storage.get('person')).toBe('Ann')
})

test('a token is read though the keychain refuses at first', async () => {
  await secureStorage.set('session', 'token')
  testPhone.refuseSecrets(2)
  expect(await secureStorage.get('session')).toBe('token')
})
