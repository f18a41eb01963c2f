import { Heading, Image, space } from 'brindo'
import { Suspense, useLayoutEffect } from 'react'
import { LayoutAnimation, StyleSheet, View } from 'react-native'
import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { ReadAhead } from '@/core-services/query-cache/read_ahead'
import { ofType, type Resource, relatedId } from '@/core-services/requests/json_api'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { ItemSeparator } from '@/ui-foundation/lists/item_separator'
import { GroupMapView } from '@/ui-foundation/places/group_map_view'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { alertNoAccess, goBack } from '../data/leaving'
import type { Group } from '../data/records'
import { CampusBadgesList } from '../parts/badge_list'
import { GenericConfidentialGroupCallout } from '../parts/confidential_callouts'
import { GroupDetailSkeleton, PublicSectionsSkeleton } from '../parts/group_detail_skeleton'
import { GroupHighlight } from '../parts/group_highlight'
import { Screen } from '../parts/screen'
import { Joining } from './joining'
import { readsBesideGroup, readsOfGroup, useGroup } from './public_page_reads'
import { GroupLeaders, GroupTagsList, GroupTypeName, UpcomingEvents } from './sections'

export function GroupPublicPage({ route: { params } }: ScreenProps<'GroupDetailNonMember'>) {
  return (
    <>
      <ReadAhead key={`ahead ${params?.group_slug}`} hooks={readsBesideGroup(params?.group_type_slug)} />
      <Loaded key={params?.group_slug} loading={<GroupDetailSkeleton />}>
        <GroupDataWrapper slug={params?.group_slug} typeSlug={params?.group_type_slug} />
      </Loaded>
    </>
  )
}

const arrival = LayoutAnimation.create(200, 'easeInEaseOut', 'opacity')

function GroupDataWrapper({ slug, typeSlug }: { slug: string | undefined; typeSlug: string | undefined }) {
  const navigation = useNavigation()
  const { data: group, included = [] } = useGroup(slug) ?? {}
  useOnceInFront(!group, () => {
    alertNoAccess()
    goBack(navigation)
  })
  useLayoutEffect(() => {
    if (group) LayoutAnimation.configureNext(arrival)
  }, [group])

  if (!group) return <Screen />
  return (
    <GroupDetailNonMember group={group} included={included} groupType={typeSlug ?? relatedId(group, 'group_type')} />
  )
}

interface PageProps {
  group: Group
  included: Resource[]
  /** Its slug or id. */
  groupType: string | undefined
}

// Each section reads for itself, so that the requests run side by side.
function GroupDetailNonMember({ group, included, groupType }: PageProps) {
  const { name, description, schedule, members_are_confidential, kirkway_web_url } = group.attributes
  return (
    <Screen>
      <SetSystemBarsStyles scenario="default" />
      <ReadAhead hooks={readsOfGroup(group, groupType)} />
      <Joining group={group}>
        <FixedHeaderView
          name={name}
          headerVisual={<HeaderImage group={group} />}
          headerRight={<ShareButton title={name} subject={name} message="" url={kirkway_web_url} />}
        >
          <View style={styles.content}>
            <Heading level={2}>{name}</Heading>
            {/* Together, so that none pushes another one away. Joining waits for none of them. */}
            <Suspense fallback={<PublicSectionsSkeleton />}>
              <GroupTypeName groupType={groupType} />
              {members_are_confidential && (
                <View style={styles.apart}>
                  <ItemSeparator leftPadded={false} />
                  <GenericConfidentialGroupCallout />
                  <ItemSeparator leftPadded={false} />
                </View>
              )}
              <CampusBadgesList campuses={ofType(included, 'Campus')} />
              <GroupTagsList group={group} groupType={groupType} />
              {description ? (
                <View style={styles.apart}>
                  <StyledWebView html={description} />
                </View>
              ) : null}
              {schedule ? <GroupHighlight title="Schedule" description={schedule} /> : null}
              <GroupLeaders group={group} />
              <GroupMapView group={group} location={ofType(included, 'Location')[0]?.attributes} />
              <Suspense>
                <UpcomingEvents group={group} />
              </Suspense>
            </Suspense>
          </View>
        </FixedHeaderView>
      </Joining>
    </Screen>
  )
}

function HeaderImage({ group }: { group: Group }) {
  const { thumbnail, medium } = group.attributes.header_image ?? {}
  return thumbnail && medium ? <Image source={{ uri: medium }} style={StyleSheet.absoluteFill} /> : null
}

const styles = StyleSheet.create({
  content: { paddingBottom: 50 },
  apart: { marginTop: space(3) },
})
