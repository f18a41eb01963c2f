import { NavigationStore } from '@/app-shell/navigation_store'
import { linkingAdapter } from './linking_adapter'

test.each([
  ['https://grace.kirkway.localhost/groups', true],
  ['https://grace.kirkway.localhost/impersonate/abc', false],
  ['https://anywhere.example/opt/qaenvir/enabled', false],
])('a link in a message to %s is followed: %s', async (address, isFollowed) => {
  const evaluate = jest.spyOn(NavigationStore, 'evaluateDeepLinkURL').mockClear().mockResolvedValue()
  await linkingAdapter.openURL(address)
  expect(evaluate).toHaveBeenCalledTimes(Number(isFollowed))
})
