import { until } from '@/core-services/testing/until'
import { Alert } from '@/platform/windows/alert'
import { subscribeICS } from './subscribe_ics'

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names begin with "mock". The getter reads the value anew, so a test can switch systems midway.
 */
let mockPhone = 'ios'
jest.mock('@/platform/device/operating_system', () => ({
  get operatingSystem() {
    return mockPhone
  },
}))

const link = 'https://calendar.example/ann.ics'
const alerts = jest.spyOn(Alert, 'alert').mockImplementation(() => {})
const opened = () => globalThis.kirkwayTest?.openedLinks ?? []

beforeEach(() => void opened().splice(0))

async function offeredButtons() {
  // Earlier alerts are dropped, so the first call found is the one this link caused.
  alerts.mockClear()
  subscribeICS(link)
  await until(() => alerts.mock.calls.length > 0)
  return alerts.mock.calls[0]?.[2] ?? []
}

test('an iPhone opens a feed at once, if it can', async () => {
  subscribeICS('unknown://calendar.example/ann.ics')
  subscribeICS(link)
  await until(() => opened().length > 0)
  expect(opened()).toEqual([link])
})

test('Android asks first, and offers to subscribe only where Google Calendar would not take the link', async () => {
  mockPhone = 'android'
  const buttons = await offeredButtons()
  expect(buttons.map(({ text }) => text)).toEqual(['Copy Link', 'Cancel', 'Subscribe'])
  expect(opened()).toEqual([])
  buttons[2]?.onPress?.()
  await until(() => opened().includes(link))

  // Comes last, since an installed app takes "Subscribe" away.
  globalThis.kirkwayTest?.installApp('com.google.android.calendar')
  expect((await offeredButtons()).map(({ text }) => text)).toEqual(['Copy Link', 'Cancel'])
})
