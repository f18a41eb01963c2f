import { Heading, platformMargin, ScrollView, space } from 'brindo'
import { Suspense } from 'react'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { useRead } from '@/core-services/query-cache/reads'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import type { LocationAttributes } from '@/ui-foundation/places/group_location'
import { GroupMapView } from '@/ui-foundation/places/group_map_view'
import { groupsRequest } from '../data/groups_requests'
import { type Group, handedRecord } from '../data/records'
import { GroupDetailSkeleton } from '../parts/group_detail_skeleton'
import { GroupHighlight } from '../parts/group_highlight'
import { GroupNotFound } from '../parts/group_not_found'
import { Screen } from '../parts/screen'

export function FullGroupAbout({ route }: ScreenProps<'FullGroupAbout'>) {
  const group = handedRecord(route.params?.group)
  useTitle(group?.attributes['name'] ?? '')
  if (!group) return <GroupNotFound />
  return (
    <Suspense fallback={<GroupDetailSkeleton member />}>
      <About group={group} />
    </Suspense>
  )
}

function useLocation({ id, links }: Group) {
  const address = links?.['location']
  return useRead<LocationAttributes | null>(
    {
      key: ['groupLocation', id],
      function: async () =>
        address &&
        (await groupsRequest(`${address}?fields=name,strategy,latitude,longitude,full_formatted_address`)).data
          ?.attributes,
    },
    { failed: null },
  ).data
}

function About({ group }: { group: Group }) {
  const { name, description, schedule } = group.attributes
  const location = useLocation(group)
  return (
    <Screen>
      <ScrollView contentContainerStyle={{ padding: platformMargin, paddingBottom: 80 }}>
        <Heading level={3} style={{ marginBottom: space(1) }}>
          About {name}
        </Heading>
        <StyledWebView html={description} />
        {schedule ? <GroupHighlight title="Schedule" description={schedule} /> : null}
        <GroupMapView attributes={group.attributes} location={location} />
      </ScrollView>
    </Screen>
  )
}
