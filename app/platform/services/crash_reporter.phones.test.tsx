// The phones' crash reporter with the real SDK, whose way to the phone ends here.
import '@/core-services/testing/end_timers'
import * as Sentry from '@sentry/react-native'
import { NATIVE } from '@sentry/react-native/dist/js/wrapper'
import { Platform } from 'react-native'
import { endTimers } from '@/core-services/testing/end_timers'
import { crashReporter } from './crash_reporter'
import type { CrashReporterOptions } from './crash_reporter_types'

jest.unmock('@sentry/react-native')
jest.mock('@sentry/react-native/dist/js/wrapper', () => {
  const screenshot = { data: 'a picture', filename: 'screenshot.png' }
  const calls: Record<string | symbol, unknown> = {
    isNativeAvailable: () => true,
    initNativeSdk: jest.fn(async () => true),
    captureScreenshot: async () => [screenshot],
    sendEnvelope: jest.fn(async () => {}),
    addBreadcrumb: jest.fn(),
    primitiveProcessor: (value: unknown) => value,
  }
  return {
    NATIVE: new Proxy(calls, { get: (_calls, name) => calls[name] ?? (() => null) }),
    getRNSentryModule: () => undefined,
  }
})
jest.spyOn(console, 'error').mockImplementation(() => {})
afterAll(endTimers)

const options: CrashReporterOptions = {
  enabled: true,
  dsn: 'https://key@reports.example/1',
  tracesSampleRate: 0,
  attachScreenshot: true,
  enableAutoPerformanceTracing: false,
  appHangTimeoutInterval: 3,
  integrations: [],
  beforeSend: (event) => event,
}

async function sent(): Promise<string> {
  await Sentry.getClient()?.flush(30_000)
  return JSON.stringify(jest.mocked(NATIVE.sendEnvelope).mock.calls.splice(0))
}

test('without an address nothing is sent, and it says so', async () => {
  crashReporter.start({ ...options, dsn: '' })
  crashReporter.captureException(new Error('Lost'))
  expect(crashReporter.isConnected()).toBe(false)
  expect(await sent()).toBe('[]')
})

test('with an address errors and feedback go out, with a picture only while that is allowed', async () => {
  crashReporter.start(options)
  expect(crashReporter.isConnected()).toBe(true)
  const [native] = jest.mocked(NATIVE.initNativeSdk).mock.lastCall ?? []
  expect(native?.attachScreenshot).toBeFalsy()
  expect(native).toMatchObject({ enableNetworkBreadcrumbs: false, enableAutoBreadcrumbTracking: false })

  Sentry.addBreadcrumb({ type: 'http', data: { url: 'https://files.example/a?signature=secret' } })
  console.error(Object.assign(new Error('HTTP 404'), { response: { _bodyText: 'Ann has asked for prayer' } }))
  const event_id = crashReporter.captureException(new Error('On the home'))
  const report = await sent()
  expect(report).toContain('On the home')
  // Android's would show all texts.
  expect(report.includes('screenshot.png')).toBe(Platform.OS === 'ios')
  // The phone's own reports, of a crash, hold the notes whole.
  const notes = JSON.stringify(jest.mocked(NATIVE.addBreadcrumb).mock.calls)
  expect(report + notes).not.toMatch(/signature=|prayer/)

  crashReporter.captureFeedback({ event_id, name: 'Ann', email: 'ann@example.com', comments: 'I was giving' })
  const feedback = await sent()
  expect(feedback).toContain('"message":"I was giving"')
  expect(feedback).toContain(`"associated_event_id":"${event_id}"`)

  crashReporter.allowScreenshots(false)
  crashReporter.captureException(new Error('In the card form'))
  const withoutPicture = await sent()
  expect(withoutPicture).toContain('In the card form')
  expect(withoutPicture).not.toContain('screenshot.png')
})
