import { remoteConfiguration } from './remote_configuration'

test('new values are announced at once, and count after they were activated', async () => {
  await remoteConfiguration.setDefaults({ is_auth_v2_enabled: '{"release":true}', rate: 5, crashes: true })
  await remoteConfiguration.activate()
  const updates: string[][] = []
  const stop = remoteConfiguration.onUpdate(({ updatedKeys }) => updates.push(updatedKeys))

  globalThis.kirkwayTest?.publishConfiguration({ is_auth_v2_enabled: 'false', crashes: 'false' })
  expect(updates).toEqual([['is_auth_v2_enabled', 'crashes']])
  expect(remoteConfiguration.getBoolean('crashes')).toBe(true)

  await remoteConfiguration.activate()
  expect(remoteConfiguration.getText('is_auth_v2_enabled')).toBe('false')
  expect(remoteConfiguration.getBoolean('crashes')).toBe(false)
  expect(remoteConfiguration.getNumber('rate')).toBe(5)
  stop()
})
