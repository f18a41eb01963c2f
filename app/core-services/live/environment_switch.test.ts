import { ann } from 'stand-in/src/samples/sample_people.ts'
import type { StandIn } from 'stand-in/src/stand_in.ts'
import { Alert } from '@/platform/windows/alert'
import { LoginManager } from '../session/login_manager'
import { PersonStore } from '../session/person_store'
import { Request } from '../signed-requests/request'
import { drawHook } from '../testing/draw_hook'
import { enterChurch, showLiveApp } from '../testing/live_app_for_tests'
import { startServiceForTests } from '../testing/service_for_tests'
import { until } from '../testing/until'
import { EnvironmentManager, useEnvironment } from './environment_manager'

const campuses = '/global/v2/campuses'

let service: StandIn
let close: () => void

beforeAll(async () => {
  service = await startServiceForTests('rich')
  close = (await showLiveApp()).close
})
afterAll(async () => {
  await LoginManager.logoutCurrentPerson()
  close()
  await service.close()
})

const searches = () =>
  service.control
    .requests({ path: campuses })
    .map(({ url, headers }) => ({ host: new URL(url).hostname, token: headers['authorization'] }))

test('another environment is another service: other tokens, and other live data', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
  const screen = drawHook(useEnvironment)
  await until(() => screen.value)
  function choose(text: string) {
    screen.value?.showSwitchPrompt()
    alert.mock.lastCall?.[2]?.find((button) => button.text === text)?.onPress?.()
  }
  const { staging, production } = service.environments
  await Request.get(campuses)
  await enterChurch(service, { person: ann.atGrace })

  choose('Staging')
  await until(() => EnvironmentManager.environment === 'staging')
  expect([PersonStore.isLoggedIn, PersonStore.person]).toEqual([false, null])
  await Request.get(campuses)
  const [before, after] = searches()
  expect([before?.host, after?.host]).toEqual(['api.kirkway.localhost', 'api.staging.kirkway.localhost'])
  expect(after?.token).not.toBe(before?.token)

  await enterChurch({ ...service, control: staging.control }, { person: ann.atGrace })
  await until(() => staging.control.listeners().pushStream.length === 1)
  choose('Production')
  await until(() => production.control.listeners().pushStream.length === 1)
  await until(() => staging.control.listeners().pushStream.length === 0)
  expect(PersonStore.isLoggedIn).toBe(true)
  expect((await Request.get('/people/v2/me')).data.id).toBe(ann.atGrace)
  screen.close()
})
