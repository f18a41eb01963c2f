/*
 * Ties a NotificationList to a component's life. The list is created once, read through
 * useSyncExternalStore, loaded on mount if autoLoad is set, and kept current by following the live
 * channel. The handlers pass a person's actions on to the list and report back through
 * onUpdateComplete, while the list itself holds the records and puts back what the service
 * refuses.
 */
import { useCallback, useContext, useEffect, useMemo, useState, useSyncExternalStore } from 'react'
import { VexoContext } from '@/core-services/live/vexo_context'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useCurrentPerson } from '@/core-services/session/session_context'
import { announce } from '@/platform/device/announce'
import { Alert } from '@/platform/windows/alert'
import { type ListOptions, NotificationList } from './notification_list'
import { isUnread, type NotificationGroup } from './notification_record'

interface NotificationsOptions extends Partial<ListOptions> {
  /** After each change of a read state that the service has accepted. */
  onUpdateComplete?: () => void
}

/**
 * One shared function, so that the handlers keep their identity between renders and the memoised
 * rows aren't redrawn for nothing.
 */
const doNothing = () => {}

/** The signed-in person's notifications, newest first and kept current. Each use holds its own copy. */
export function useNotifications({
  onUpdateComplete = doNothing,
  pageLength = 100,
  filterRead = false,
  autoLoad = true,
}: NotificationsOptions = {}) {
  const { id: personId = '' } = useCurrentPerson()
  // The initialiser runs on the first render alone, so the list keeps the person and the options
  // of that moment.
  const [list] = useState(() => new NotificationList(personId, { pageLength, filterRead, autoLoad }))
  const { held, ...progress } = useSyncExternalStore(list.subscribe, list.state)

  useEffect(() => {
    if (autoLoad) list.refetch()
  }, [list, autoLoad])

  const { notificationsChannel } = useContext(VexoContext)
  // follow returns the function that unbinds, which serves as the effect's cleanup. When the
  // channel is exchanged, the list remembers having followed one and catches up once the new one
  // is joined.
  useEffect(() => notificationsChannel && list.follow(notificationsChannel), [list, notificationsChannel])

  const handleToggleReadStatus = useCallback(
    async ([first]: NotificationGroup) => {
      // A refusal resolves to false and doesn't throw, so the caller can tell it from success.
      const isDone = await list.toggleRead(first)
      if (isDone) onUpdateComplete()
      return isDone
    },
    [list, onUpdateComplete],
  )

  const handleMarkAllAsRead = useCallback(() => {
    async function handleExecuteMarkAllAsRead() {
      try {
        // Throws only after taking marks back. If the channel has already told of the change and
        // just the answer was lost, it returns normally, and the announcement still holds.
        await list.markAllRead()
        announce('All notifications are marked as read')
        onUpdateComplete()
      } catch (error) {
        const message = 'There was an error marking your notifications as read. Please try again.'
        uILogAlert({ type: 'error', error, title: 'Error', message })
      }
    }
    Alert.alert('Mark all read', 'Are you sure you want to mark all notifications as read?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Ok', onPress: handleExecuteMarkAllAsRead },
    ])
  }, [list, onUpdateComplete])

  // With filterRead, a record marked as read stays in the list's own copy until the next answer,
  // so it is filtered out here.
  return {
    ...progress,
    notifications: useMemo(() => (filterRead ? held.filter(isUnread) : held), [held, filterRead]),
    refetch: list.refetch,
    loadNextPage: list.loadNextPage,
    handleToggleReadStatus,
    handleMarkAllAsRead,
    onUpdateComplete,
  }
}
