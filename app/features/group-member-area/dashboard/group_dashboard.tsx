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
  return (
    <OverlayView isVisible={isLeaving} style={[{ backgroundColor: surface2 }, toEdges]}>
      <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
        <GroupConfidentialCard group={group} />
        {/* Each part comes when those above it have their height: nothing moves away from under a finger. */}
        <Suspense fallback={<GroupDashboardCardLoader />}>
          <GroupsEventsCard group={group} />
          <Suspense fallback={<GroupDashboardCardLoader />}>
            {group.attributes.abilities?.conversations?.can_read && <GroupsChatCard group={group} />}
            <DashboardActions group={group} onLeave={askToLeave} />
          </Suspense>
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
