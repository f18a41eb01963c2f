import { withValue } from './return_address'

test.each([
  ['/groups', undefined, '/groups'],
  ['/groups', 'ann@example.com', '/groups?value=ann@example.com'],
  ['/groups?order=name', 'ann+kids@example.com', '/groups?order=name&value=ann%2Bkids@example.com'],
  ['/groups#new', 'a&b=c', '/groups?value=a%26b%3Dc#new'],
])('%s with %s', (address, value, expected) => {
  expect(withValue(address, value)).toBe(expected)
})
