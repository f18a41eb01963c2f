import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { useNotifications } from '@/features/notifications'
import { useReloadOnPull } from './refresh_context'

/** What is known of the unread ones: after a mark nothing, until a load has told what moves up. */
type Knowledge = 'starting' | 'marking' | 'known' | 'unknown'

/** The newest few that are unread. The service may have more: those move up as these are marked. */
export function useUnreadNotifications() {
  const [knowledge, setKnowledge] = useState<Knowledge>('starting')
  const begin = useNewestLoad()
  const { notifications, refetch, handleToggleReadStatus, handleMarkAllAsRead } = useNotifications({
    pageLength: 3,
    filterRead: true,
    autoLoad: false,
    onUpdateComplete: () => void reload(),
  })

  const reload = useCallback(async () => {
    const isNewest = begin()
    const hasSucceeded = await refetch()
    if (isNewest()) setKnowledge((before) => (hasSucceeded || before === 'known' ? 'known' : 'unknown'))
  }, [refetch, begin])
  useFocusEffect(useCallback(() => void reload(), [reload]))
  const reloadAll = useReloadOnPull(reload)

  const markRead: typeof handleToggleReadStatus = async (group) => {
    const isNewest = begin()
    setKnowledge('marking')
    const isDone = await handleToggleReadStatus(group)
    // A mark that has failed is followed by no load, and leaves its row.
    if (isNewest()) setKnowledge('known')
    return isDone
  }
  return {
    notifications,
    isStarting: knowledge === 'starting',
    isCaughtUp: notifications.length === 0 && knowledge === 'known',
    hasFailed: notifications.length === 0 && knowledge === 'unknown',
    reloadAll,
    markRead,
    handleMarkAllAsRead,
  }
}
