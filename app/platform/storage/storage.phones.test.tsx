import AsyncStorage from '@react-native-async-storage/async-storage'
import * as SecureStore from 'expo-secure-store'
import { secureStorage } from './secure_storage'
import { storage } from './storage'

test('a value is read though another one, fetched with it, is too large', async () => {
  await storage.set('person', 'Ann')
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(new Error('Row too big to fit into CursorWindow'))
  storage.fetchAhead(['person', 'a page with a photo'])
  expect(await storage.get('person')).toBe('Ann')
})

test('a token is read though the keychain refuses at first', async () => {
  await secureStorage.set('session', 'token')
  const refusal = new Error('Could not decrypt the value')
  jest.spyOn(SecureStore, 'getItemAsync').mockRejectedValueOnce(refusal).mockRejectedValueOnce(refusal)
  expect(await secureStorage.get('session')).toBe('token')
})
