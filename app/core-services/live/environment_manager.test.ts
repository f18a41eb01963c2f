import { createElement } from 'react'
import { createRoot } from 'test-renderer'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { registerSessionControl } from '../app-state/session_control'
import { Uri } from '../requests/uri'
import { EnvironmentManager, useEnvironment } from './environment_manager'

const storageKey = '@NetworkManger:environment'

beforeEach(() => EnvironmentManager.waitablySetEnvironment('development'))

test('a switch counts once it is stored, and is found again at the next start', async () => {
  EnvironmentManager.environment = 'staging'
  expect(EnvironmentManager.environment).toBe('development')
  await new Promise(setImmediate)
  expect(Uri.api('/people')).toBe('http://api.staging.kirkway.localhost/people')
  expect(await storage.get(storageKey)).toBe('"staging"')

  await storage.set(storageKey, '"production"')
  expect(await EnvironmentManager.loadEnvironmentPreference()).toBe('production')
  await storage.set(storageKey, '"nowhere"')
  expect(await EnvironmentManager.loadEnvironmentPreference()).toBe('production')
})

test.each([
  ['http://grace.staging.kirkway.localhost:4100', 'staging'],
  ['https://api-staging.corvane.test', 'staging'],
  ['http://grace.kirkway.localhost:4100', 'development'],
  ['http://grace.production.kirkway.localhost:4100', 'production'],
  ['https://api.corvane.test', 'production'],
  ['https://grace.test', 'development'],
  ['https://kirkway.localhost.evil.example', 'production'],
])('%s belongs to %s', (origin, environment) => {
  expect(EnvironmentManager.inferEnvironment(origin)).toBe(environment)
})

test('the prompt logs out on the way from or to development, before the other service is talked to', async () => {
  const logoutCurrentPerson = jest.fn(async () => expect(EnvironmentManager.environment).toBe('development'))
  registerSessionControl({ logoutCurrentPerson } as never)
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  let shown: ReturnType<typeof useEnvironment> | undefined
  const Prompt = () => {
    shown = useEnvironment()
    return null
  }
  createRoot().render(createElement(Prompt))
  const choose = async (text: string) => {
    shown?.showSwitchPrompt()
    alert.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.()
    await new Promise((resolve) => setTimeout(resolve, 10))
  }
  while (!shown) await new Promise(setImmediate)
  await choose('Staging')
  expect(EnvironmentManager.environment).toBe('staging')
  await choose('Production')
  expect([shown?.environment, EnvironmentManager.environment]).toEqual(['production', 'production'])
  expect(logoutCurrentPerson).toHaveBeenCalledTimes(1)
})
