/*
 * Checks the way to change the read state without a swipe: the row offers an accessibility action,
 * which calls the same handler and then announces the outcome.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { AccessibilityInfo } from 'react-native'
import { GestureRoot } from '@/platform/gestures/gesture_root'
import type { NotificationRecord } from './notification_record'
import { SwipeableNotification } from './swipeable_notification'

test('a screen reader turns the read state by an action, and doesn’t read what a swipe uncovers', async () => {
  // The alert is required, as a row without one draws nothing. Having no read_at makes the record
  // unread, hence the label "Mark as read" below.
  const payload = { content: {}, alert: { title: 'Hello' } }
  const notification = { type: 'Notification', id: '7', attributes: {}, payload } as NotificationRecord
  // Resolves to true, as for a change that the service accepted.
  const toggle = jest.fn(async () => true)
  await render(
    <GestureRoot>
      <SwipeableNotification notification={notification} handleToggleReadStatus={toggle} />
    </GestureRoot>,
  )
  expect(screen.queryByText('Mark as read')).toBeNull()
  const row = screen.getByRole('button')
  expect(row.props.accessibilityActions).toEqual([{ name: 'toggleRead', label: 'Mark as read' }])
  await fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: 'toggleRead' } })
  // The handler takes a group, so the single record arrives in an array.
  expect(toggle).toHaveBeenCalledWith([notification])
  expect(AccessibilityInfo.announceForAccessibilityWithOptions).toHaveBeenCalledWith('Marked as read', { queue: true })
})
