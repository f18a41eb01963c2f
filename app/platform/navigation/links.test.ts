import { canOpenURL, getInitialURL, onURL, openURL } from './links'

test.each([
  ['https://grace.kirkway.test/home', true],
  ['HTTP://example.com', true],
  ['mailto:office@grace.example', true],
  ['tel:+1%20555', true],
  ['sms:555', true],
  ['kirkway://groups', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['data:text/html,hello', false],
  ['otherapp://plans/1', false],
  ['/home', false],
])('%s can be opened: %s', async (address, expected) => {
  expect(await canOpenURL(address)).toBe(expected)
  if (!expected) await expect(openURL(address)).rejects.toThrow('No app opens links')
})

test('an app that a test has installed answers for its links', async () => {
  globalThis.kirkwayTest?.installApp('companion')
  expect(await canOpenURL('companion://plans/1')).toBe(true)
})

test("the app's own links come back to it, until the listener goes", async () => {
  const received: string[] = []
  const stop = onURL((address) => received.push(address))
  await openURL(' KIRKWAY://groups/12')
  globalThis.kirkwayTest?.openLink('app.kirkway://giving')
  globalThis.kirkwayTest?.openLink('https://grace.kirkway.test/giving')
  stop()
  await openURL('kirkway://me')
  expect(received).toEqual(['kirkway://groups/12', 'kirkway://giving', 'https://grace.kirkway.test/giving'])
  expect(await getInitialURL()).toBeNull()
})
