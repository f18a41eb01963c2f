import { platformMargin, ScrollView, space, useColorToEdges, useTheme } from 'brindo'
import { Suspense } from 'react'
import { GenericConfidentialGroupCallout, type Group, LeaderConfidentialGroupCallout } from '@/features/group-discovery'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { useGroup } from '../parts/use_group'
import { DashboardActions } from './dashboard_actions'
import { GroupDashboardCard, GroupDashboardCardLoader } from './dashboard_card'
import { GroupsChatCard } from './group_chat_card'
import { GroupsEventsCard } from './group_events_card'
import type { useLeaving } from './use_leaving'

export function GroupDashboard({ isLeaving, askToLeave }: ReturnType<typeof useLeaving>) {
  const group = useGroup()
  const { surface2 } = useTheme()
  const toEdges = useColorToEdges()
  const hasChat = group.attributes.abilities?.conversations?.can_read
  const whileEventsLoad = (
    <>
      <GroupDashboardCardLoader />
      {hasChat && <GroupsChatCard group={group} isAhead />}
    </>
  )
  return (
    <OverlayView isVisible={isLeaving} style={[{ backgroundColor: surface2 }, toEdges]}>
      <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
        <GroupConfidentialCard group={group} />
        {/* The rest comes when the events have their height: nothing moves away from under a finger. */}
        <Suspense fallback={whileEventsLoad}>
          <GroupsEventsCard group={group} />
          {hasChat && <GroupsChatCard group={group} />}
          <DashboardActions group={group} onLeave={askToLeave} />
        </Suspense>
      </ScrollView>
    </OverlayView>
  )
}

function GroupConfidentialCard({ group: { attributes } }: { group: Group }) {
  if (!attributes.members_are_confidential) return null
  const Callout = attributes.abilities?.can_manage ? LeaderConfidentialGroupCallout : GenericConfidentialGroupCallout
  return (
    <GroupDashboardCard>
      <Callout style={{ paddingVertical: 0 }} />
    </GroupDashboardCard>
  )
}
