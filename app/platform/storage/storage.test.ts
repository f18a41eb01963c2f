import { secureStorage } from './secure_storage'
import { storage } from './storage'

test('a saved session and its token lie under one key without touching each other', async () => {
  await storage.set('session_42_1001', 'session')
  await secureStorage.set('session_42_1001', 'token')
  expect(await storage.keys()).toEqual(['session_42_1001'])

  await storage.multiRemove(['session_42_1001', 'missing'])
  expect(await storage.get('session_42_1001')).toBeNull()
  expect(await secureStorage.get('session_42_1001')).toBe('token')
})
