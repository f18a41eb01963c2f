import { Button, space } from 'brindo'
import { useNavigation } from '@/core-services/app-state/routes'
import { SwipeableNotification } from '@/features/notifications'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateCard } from '@/ui-foundation/empty-states/blank_state_card'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { offerActions } from '@/ui-foundation/offer_actions'
import { ViewAllFooter } from './card_parts'
import { LateSection } from './late_section'
import { useUnreadNotifications } from './use_unread_notifications'

export function NotificationsSection() {
  const navigation = useNavigation()
  const { notifications, markRead, handleMarkAllAsRead, ...state } = useUnreadNotifications()
  return (
    <LateSection name="notifications" usualHeight={310} isAwaited={state.isStarting}>
      <NotificationsHeader markAllRead={handleMarkAllAsRead} />
      <ListSegment variant="card-middle" containerStyle={{ paddingBottom: space(1) }}>
        {notifications.map((notification) => (
          <SwipeableNotification
            key={notification.id}
            compact
            notification={notification}
            handleToggleReadStatus={markRead}
          />
        ))}
        {state.hasFailed && (
          <BlankStateCard
            text="Your notifications could not be loaded."
            exploreButtonText="Try Again"
            onPressExploreButton={state.reloadAll}
          />
        )}
        {state.isCaughtUp && (
          <BlankState
            iconName="sparkles"
            iconType="FontAwesome6Pro"
            message="You’re all caught up!"
            style={{ paddingTop: space(1), paddingBottom: space(1) }}
          />
        )}
      </ListSegment>
      <ViewAllFooter accessibilityLabel="View all notifications" onPress={() => navigation.push('Notifications')} />
    </LateSection>
  )
}

function NotificationsHeader({ markAllRead }: { markAllRead: () => void }) {
  const showActions = () => offerActions([{ label: 'Mark all read', action: markAllRead }])
  return (
    <ListSegment
      variant="card-top"
      heading="Notifications"
      renderHeadingRight={() => (
        <Button minor secondary text="Actions" accessibilityLabel="Notifications actions" onPress={showActions} />
      )}
    />
  )
}
