import { platformMargin, space, useTheme } from 'brindo'
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { SectionList, StyleSheet, View } from 'react-native'
import { useNavigation } from '@/core-services/app-state/routes'
import { useWrite } from '@/core-services/query-cache/writes'
import {
  handleServicesLinking,
  isProductServices,
  MyServicesSkeleton,
  type NoBlockouts,
  noBlockoutsAnswer,
  type ServicesLinkParams,
} from '@/features/scheduling'
import { useSafeAreaInsets } from '@/platform/device/display'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { SendingModal } from '@/ui-foundation/modal/sending_form'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { unknownFeedText } from '../feed/feed_records'
import { PendingItem } from '../feed/pending_components'
import { ScheduleActionsButton } from '../feed/schedule_actions_button'
import { UpcomingActivityDate } from '../feed/upcoming_components'
import { FilterOptionsSelect } from './filter_options_select'
import { type ScheduleRow, type ScheduleSection, scheduleSections } from './schedule_sections'
import { PendingSectionHeader, UpcomingSectionHeader, useHeaderLines } from './section_headers'
import { useExcludedUpcomingComponentTypes } from './type_filter'
import { useFullFeed } from './use_full_feed'

/** "My schedule": the whole feed. Some links of the schedulers' mails land here, too. */
export function MyKirkwaySchedule({ route }: { route: { params?: ServicesLinkParams | undefined } }) {
  const { surface0 } = useTheme()
  const { bottom } = useSafeAreaInsets()
  const { feed, isPulled, pull } = useFullFeed()
  const noBlockouts = useWrite(noBlockoutsAnswer)
  const [excluded, saveExcluded] = useExcludedUpcomingComponentTypes()
  const [isFiltering, setIsFiltering] = useState(false)
  const { requestsLine, scheduleLine, watching } = useHeaderLines()
  const sections = useMemo(() => feed && scheduleSections(feed, excluded), [feed, excluded])
  // One that comes while an answer is on its way waits for its end.
  useLinking(noBlockouts.isSending ? undefined : route.params, noBlockouts.send)

  const actions = feed && !feed.loadFailed && <ScheduleActionsButton feed={feed} />
  const renderHeader = ({ section }: { section: ScheduleSection }) =>
    section.key === 'pending_section_header' ? (
      <PendingSectionHeader hasLine={requestsLine} actions={actions} />
    ) : (
      <UpcomingSectionHeader
        hasLine={scheduleLine}
        actions={actions}
        isFiltered={excluded.length > 0}
        onPress={() => setIsFiltering(true)}
      />
    )

  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      {sections ? (
        <SectionList<ScheduleRow, ScheduleSection>
          sections={sections}
          keyExtractor={({ kind }, index) => `${kind}:${index}`}
          renderItem={({ item }) => <Row row={item} />}
          renderSectionHeader={renderHeader}
          stickySectionHeadersEnabled
          windowSize={7}
          ListEmptyComponent={
            feed?.isUnknown ? (
              <BlankState iconName="general#calendar" message={unknownFeedText}>
                <BlankStateButton text="Try Again" onPress={pull} />
              </BlankState>
            ) : (
              <BlankState iconName="general#calendar" message="There are no upcoming events.">
                <View style={styles.emptyActions}>{actions}</View>
              </BlankState>
            )
          }
          refreshControl={<PullToRefresh refreshing={isPulled} onRefresh={pull} />}
          contentContainerStyle={{ flexGrow: 1, paddingBottom: bottom }}
          {...watching}
        />
      ) : (
        <MyServicesSkeleton />
      )}
      <FilterOptionsSelect
        visible={isFiltering}
        excludedComponentTypes={excluded}
        onSave={saveExcluded}
        onHide={() => setIsFiltering(false)}
      />
      <SendingModal of={noBlockouts} />
    </View>
  )
}

/** Not marked in the parameters themselves: those are copied on to the plan's screen. */
const handledLinks = new WeakSet<object>()

function useLinking(params: ServicesLinkParams | undefined, sendNoBlockouts: (answer: NoBlockouts) => void): void {
  const navigation = useNavigation()
  const send = useEffectEvent(sendNoBlockouts)
  useEffect(() => {
    if (!params || handledLinks.has(params)) return
    handledLinks.add(params)
    if (isProductServices(params)) handleServicesLinking(navigation, params, send)
  }, [navigation, params])
}

const Row = ({ row }: { row: ScheduleRow }) => (
  <View style={styles.row}>
    {row.kind === 'pending' && <PendingItem item={row.item} />}
    {row.kind === 'upcoming' && <UpcomingActivityDate activityDate={row.activityDate} />}
    {row.kind === 'upcoming_section_blank_state' && (
      <BlankState
        iconName="general#calendar"
        message="There are no upcoming events for filtered selections."
        style={styles.filteredAway}
      />
    )}
  </View>
)

const styles = StyleSheet.create({
  row: { paddingHorizontal: platformMargin },
  emptyActions: { marginTop: space(2) },
  filteredAway: { paddingBottom: space(5) },
})
