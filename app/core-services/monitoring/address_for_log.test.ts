import { redactAddress } from './address_for_log'

test.each([
  ['https://grace.kirkway.test/impersonate/abc?x=1', 'https://grace.kirkway.test/impersonate/…?x=1'],
  ['kirkway://groups/join/abc', 'kirkway://groups/join/…'],
  ['services/scheduling_request/accept/abc', 'services/scheduling_request/accept/…'],
  ['/login?token=abc&redirect=groups', '/login?token=…&redirect=groups'],
  [
    'kirkway://pay?setup_intent=1&setup_intent_client_secret=abc#x',
    'kirkway://pay?setup_intent=1&setup_intent_client_secret=…#x',
  ],
  ['/login?return=%2Fgroups%2Fjoin%2Fabc%3Faccess_code%3D12', '/login?return=/groups/join/…?access_code=…'],
  ['/login?return=50%&code=12', '/login?return=50%&code=…'],
  ['https://grace.kirkway.test/groups?q=a%20b', 'https://grace.kirkway.test/groups?q=a%20b'],
])('%s is logged as %s', (address, expected) => {
  expect(redactAddress(address)).toBe(expected)
})
