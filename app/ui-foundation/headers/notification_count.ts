import { useContext, useEffect } from 'react'
import { VexoContext } from '@/core-services/live/vexo_context'
import { readAgain, readKey } from '@/core-services/query-cache/held_answers'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { pathSegment } from '@/core-services/requests/path_segment'
import { useCurrentPerson } from '@/core-services/session/session_context'

/** What a person's channel tells. */
export const notificationEvents = {
  created: 'notifications.kirkway.v2.events.notification.created',
  updated: 'notifications.kirkway.v2.events.notification.updated',
  destroyed: 'notifications.kirkway.v2.events.notification.destroyed',
}

/** Only the number is asked for, no notification. */
const unreadPath = (personId: string) =>
  `/notifications/v2/people/${pathSegment(personId)}/notifications?where[read_at]=&per_page=0`

let pending: ReturnType<typeof setTimeout> | undefined

/** Every header hears of every change, and a list that is read brings one an entry: one request answers them all. */
function countAgainSoon(path: string) {
  clearTimeout(pending)
  pending = setTimeout(() => readAgain(readKey(path)), 50)
}

/** How many notifications the signed-in person hasn't read. */
export function useNotificationCount(): number {
  const { id } = useCurrentPerson()
  const path = id ? unreadPath(id) : ''
  const { meta } = useReadBehind(path, { enabled: Boolean(id), staleTime: 300_000 })

  const { vexo, notificationsChannel } = useContext(VexoContext)
  useEffect(() => {
    if (!path || !notificationsChannel) return
    const unbind = Object.values(notificationEvents).map((change) =>
      notificationsChannel.bind(change, () => countAgainSoon(path)),
    )
    return () => {
      for (const release of unbind) release()
    }
  }, [path, notificationsChannel])

  // What happened before the connection stood is not repeated.
  useEffect(() => (path ? vexo?.onConnection(() => countAgainSoon(path)) : undefined), [path, vexo])

  return meta?.['total_count'] ?? 0
}
