import { Alert } from '@/platform/windows/alert'
import { ConfigManager, Configs } from './config_manager'

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const publish = async (values: Record<string, string>) => {
  globalThis.kirkwayTest?.publishConfiguration(values)
  await new Promise(setImmediate)
}

test('values of the service count from the next start on; session tokens always begin switched on', async () => {
  await publish({
    datadog_session_sampling_rate: '30',
    is_datadog_enabled: 'true',
    remote_debug: 'not JSON',
    is_auth_v2_enabled: 'false',
  })
  await ConfigManager.fetch()
  expect(Configs).toMatchObject({ datadog_session_sampling_rate: 5, is_datadog_enabled: false, remote_debug: [] })
  await ConfigManager.activate()
  expect(Configs).toMatchObject({
    datadog_session_sampling_rate: 30,
    datadog_trace_sampling_rate: 20,
    is_datadog_enabled: true,
    remote_debug: 'not JSON',
    is_auth_v2_enabled: true,
    is_app_v2_enabled: true,
  })
})

test('a live roll-back switches session tokens off, once, and reloads the content', async () => {
  const reload = jest.fn()
  ConfigManager.setOnRefreshAppCallback(reload)
  const stop = ConfigManager.setUpRealtimeListener()
  await publish({ is_datadog_enabled: 'false' })
  await publish({ is_auth_v2_enabled: '{"dev": false}' })
  expect(Configs.is_auth_v2_enabled).toBe(true)
  expect(alert).not.toHaveBeenCalled()

  await publish({ is_auth_v2_enabled: '{"dev": true, "release": false}' })
  await publish({ is_auth_v2_enabled: 'false' })
  stop()
  expect(Configs.is_auth_v2_enabled).toBe(false)
  expect(alert).toHaveBeenCalledTimes(1)
  const [title, , buttons] = alert.mock.calls[0] ?? []
  expect(title).toBe('Quick update needed')
  buttons?.[0]?.onPress?.()
  expect(reload).toHaveBeenCalledTimes(1)
})
