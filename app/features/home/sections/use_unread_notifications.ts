import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { useNotifications } from '@/features/notifications'
import { useReloadOnPull } from './refresh_context'

/** The newest few that are unread. The service may have more: those move up as these are marked. */
export function useUnreadNotifications() {
  const [isStarting, setIsStarting] = useState(true)
  const [isKnown, setIsKnown] = useState(false)
  const [runningMarks, setRunningMarks] = useState(0)
  const reloadAfterMark = useRef(Promise.resolve(true))
  const { notifications, refetch, handleToggleReadStatus, handleMarkAllAsRead } = useNotifications({
    pageLength: 3,
    filterRead: true,
    autoLoad: false,
    onUpdateComplete: () => {
      reloadAfterMark.current = reload()
    },
  })

  const reload = useCallback(async (): Promise<boolean> => {
    const succeeded = await refetch()
    setIsStarting(false)
    if (succeeded) setIsKnown(true)
    return succeeded
  }, [refetch])
  useFocusEffect(useCallback(() => void reload(), [reload]))
  useReloadOnPull(reload)

  const markRead: typeof handleToggleReadStatus = async (group) => {
    setRunningMarks((count) => count + 1)
    const before = reloadAfterMark.current
    await handleToggleReadStatus(group)
    if (reloadAfterMark.current !== before && !(await reloadAfterMark.current)) setIsKnown(false)
    setRunningMarks((count) => count - 1)
  }

  const isCaughtUp = notifications.length === 0 && isKnown && runningMarks === 0
  return { notifications, isStarting, isCaughtUp, markRead, handleMarkAllAsRead }
}
