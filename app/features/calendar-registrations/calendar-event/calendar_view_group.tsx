import { Suspense, useEffect } from 'react'
import { AVPlayerAwareActionBar } from '@/app-shell/audio-player/av_player_aware_action_bar'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'
import { relatedId } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import type { EventSource } from '../calendar/calendar_records'
import { isUsableId } from '../records'

const NoBar = () => null

/** The bar of an event that a group has shared. Whatever goes wrong with it, the event stays. */
export function CalendarViewGroup({ eventSource }: { eventSource: EventSource }) {
  const hasId = isUsableId(eventSource.id)
  useEffect(() => {
    if (!hasId) LogManager.error('Event source ID is missing', { eventSource })
  }, [hasId, eventSource])

  if (!hasId) return null
  return (
    <ErrorBoundary fallback={NoBar}>
      <Suspense>
        <GroupBar eventSource={eventSource} />
      </Suspense>
    </ErrorBoundary>
  )
}

/** Members come to the group's events, all others to its public page. Nothing, for a group that can't be read. */
function useGroupPath(groupId: string): string | undefined {
  const { data: ownGroup } = useRead<Resource | null>(`/groups/v2/me/groups/${pathSegment(groupId)}`, { failed: null })
  const { data: group } = useRead<Resource | null>(`/groups/v2/groups/${pathSegment(groupId)}`, { failed: null })
  if (!group) return undefined
  if (ownGroup) return `my/groups/${pathSegment(group.id)}/events`
  return `groups/${pathSegment(relatedId(group, 'group_type') ?? '')}/${pathSegment(group.id)}`
}

function GroupBar({ eventSource: { id, attributes } }: { eventSource: EventSource }) {
  const path = useGroupPath(id)
  if (!path) return null
  return (
    <AVPlayerAwareActionBar
      message={attributes.source_description}
      buttonText={attributes.source_link_text || undefined}
      buttonOnPress={() => proposeVisit(path)}
    />
  )
}
