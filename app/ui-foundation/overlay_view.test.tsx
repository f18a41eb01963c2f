/*
 * Renders a text under the loader, covered and then uncovered, and checks what a screen reader can
 * find and what it is told.
 */
import { act, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo, Text } from 'react-native'
import { OverlayView } from './overlay_view'

const view = (isVisible: boolean) => (
  <OverlayView isVisible={isVisible}>
    <Text>Name</Text>
  </OverlayView>
)

test('a screen reader doesn’t reach what a loader covers, and tells of one that stays', async () => {
  jest.useFakeTimers()
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReturnValue(undefined)
  await render(view(true))
  expect(screen.queryByText('Name')).toBeNull()
  // The announcement hangs on a timer, so the faked clock is moved on by 2000 ms instead of
  // waiting.
  await act(() => jest.advanceTimersByTime(2000))
  expect(announce.mock.calls.map(([text]) => text)).toEqual(['Loading'])
  await screen.rerender(view(false))
  expect(screen.getByText('Name')).toBeVisible()
  jest.useRealTimers()
})
