import { ScrollView, space } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { usePendo } from '@/features/scheduling'
import { BlankStateCard } from '@/ui-foundation/empty-states/blank_state_card'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { type Feed, type FeedPendingItem, unknownFeedText } from '../feed/feed_records'
import { PendingItem } from '../feed/pending_components'
import { ScheduleActionsButton } from '../feed/schedule_actions_button'
import { UpcomingActivityDate } from '../feed/upcoming_components'
import { useFeed } from '../feed/use_feed'
import { edgeToEdge, ViewAllFooter } from './card_parts'
import { LateSection } from './late_section'
import { useReloadOnPull } from './refresh_context'
import { blankScheduleText, datesOnCard } from './schedule_card_rules'
import { useScheduleProducingAppsStatus } from './schedule_producing_apps'

/** What waits for an answer, and the next few dates. */
export function ScheduleSection() {
  const { feed, refresh } = useFeed()
  const reloadAll = useReloadOnPull(refresh)
  return (
    <LateSection name="schedule" usualHeight={264} isAwaited={!feed}>
      {feed && <Schedule feed={feed} reloadAll={reloadAll} />}
    </LateSection>
  )
}

function Schedule({ feed, reloadAll }: { feed: Feed; reloadAll: () => void }) {
  const blankText = blankScheduleText(useScheduleProducingAppsStatus())
  const hasItems = feed.pendingItems.length > 0 || feed.activityDates.length > 0
  if (!hasItems && !blankText) return null
  return (
    <>
      <ListSegment
        variant="card-top"
        heading="Schedule"
        renderHeadingRight={() => <ScheduleActionsButton feed={feed} />}
      />
      <ListSegment variant="card-middle">
        <PendingItems items={feed.pendingItems} />
        {datesOnCard(feed).map((activityDate, index) => (
          <UpcomingActivityDate key={activityDate.id ?? index} activityDate={activityDate} />
        ))}
      </ListSegment>
      {hasItems ? (
        <MyScheduleViewAllSection />
      ) : (
        <ListSegment variant="card-bottom">
          {feed.isUnknown ? (
            <BlankStateCard text={unknownFeedText} exploreButtonText="Try Again" onPressExploreButton={reloadAll} />
          ) : (
            <MyScheduleBlankState text={blankText} />
          )}
        </ListSegment>
      )}
    </>
  )
}

function PendingItems({ items }: { items: FeedPendingItem[] }) {
  const compact = items.length > 1
  const cards = items.map((item) => <PendingItem key={`${item.type}:${item.id}`} item={item} compact={compact} />)
  if (!compact) return cards
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={edgeToEdge.scroller}
      contentContainerStyle={[edgeToEdge.content, { gap: space(2) }]}
    >
      {cards}
    </ScrollView>
  )
}

function MyScheduleViewAllSection() {
  const navigation = useNavigation()
  const { track } = usePendo()
  function viewAll() {
    track('View all')
    navigation.navigate('MyKirkwaySchedule')
  }
  return <ViewAllFooter accessibilityLabel="View full schedule" onPress={viewAll} />
}

function MyScheduleBlankState({ text }: { text: string }) {
  const navigation = useNavigation()
  const { hasCalendar, hasRegistrations } = useScheduleProducingAppsStatus()
  return (
    <BlankStateCard
      text={text}
      exploreButtonText={hasCalendar || hasRegistrations ? 'Explore upcoming events' : undefined}
      onPressExploreButton={() => navigation.navigate(hasCalendar ? 'Calendar' : 'Registrations')}
    />
  )
}
