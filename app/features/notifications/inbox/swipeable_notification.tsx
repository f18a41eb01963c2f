import { platformMargin, useTheme } from 'brindo'
import { memo, useEffect, useRef, useState } from 'react'
import { useDateFormats } from '@/date-formatting/use_date_formats'
import { useWindowDimensions } from '@/platform/device/display'
import { SwipeRow, type SwipeRowHandle } from '@/platform/gestures/swipe_row'
import { haptics } from '@/ui-foundation/haptics'
import { HiddenItem, SWIPE_BUTTON_WIDTH } from './hidden_item'
import { Notification, type NotificationProps } from './notification'
import type { NotificationRecord } from './notification_record'

/** The finger feels it when it passes the point from which letting go counts, in either direction. */
function useThresholdTick() {
  const drag = useRef<{ isBeyond: boolean }>(undefined)
  return {
    onBegin() {
      drag.current = { isBeyond: false }
    },
    onRelease() {
      drag.current = undefined
    },
    onOffset(offset: number) {
      const isBeyond = Math.abs(offset) > SWIPE_BUTTON_WIDTH
      if (!drag.current || Math.abs(offset) === SWIPE_BUTTON_WIDTH || isBeyond === drag.current.isBeyond) return
      drag.current = { isBeyond }
      haptics.impactMedium()
    },
  }
}

type SwipeableNotificationProps = Omit<NotificationProps, 'notifications'> & { notification: NotificationRecord }

/** A row whose read state a swipe to the right turns. It spins until the service has answered, and then closes. */
export const SwipeableNotification = memo(function SwipeableNotification({
  notification,
  ...props
}: SwipeableNotificationProps) {
  const { id } = notification
  const { buttonSuccess, surface0 } = useTheme()
  const { width } = useWindowDimensions()
  const tick = useThresholdTick()
  useDateFormats()
  const row = useRef<SwipeRowHandle>(null)
  const [swipedId, setSwipedId] = useState<string>()

  // A list hands its rows on to other records.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another id is the reason to close
  useEffect(() => {
    row.current?.close()
  }, [id])

  async function toggle() {
    if (swipedId === id) return
    setSwipedId(id)
    await props.handleToggleReadStatus([notification])
    setSwipedId((latest) => (latest === id ? undefined : latest))
    row.current?.close()
  }

  if (!notification.payload?.alert) return null
  return (
    <SwipeRow
      ref={row}
      leftActions={<HiddenItem data={{ item: notification }} swipeBarLoading={swipedId === id} />}
      threshold={SWIPE_BUTTON_WIDTH}
      overshootFriction={1}
      farthest={props.compact ? width - 4 * platformMargin : width}
      onOpened={toggle}
      {...tick}
      backStyle={{ backgroundColor: buttonSuccess }}
      faceStyle={{ backgroundColor: surface0 }}
    >
      <Notification notifications={[notification]} {...props} />
    </SwipeRow>
  )
})
