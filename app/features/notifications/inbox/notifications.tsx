/*
 * Draws the inbox screen in two layers. The outer component puts a preferences button in the
 * navigation header and paints the background; the inner one reads the records through
 * useNotifications, has inboxEntries turn them into one flat run of section headers and rows, and
 * gives that to a FlashList. A swipe or a tap on the mark-all button goes back through the hook's
 * handlers, whose change of state brings new entries here. Reaching the end asks the hook for the
 * next page.
 */
import { FlashList } from '@shopify/flash-list'
import { useColorToEdges, useTheme } from 'brindo'
import { useLayoutEffect, useMemo } from 'react'
import { View } from 'react-native'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { HeaderIconButton } from '@/ui-foundation/headers/header_icon_button'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { type InboxEntry, inboxEntries, isSection } from './inbox_entries'
import { PageSpinner } from './page_spinner'
import { InboxSectionHeader } from './section_header'
import { SwipeableNotification } from './swipeable_notification'
import { useNotifications } from './use_notifications'

/** The inbox: what is unread first, then the rest. */
export function Notifications({ navigation }: ScreenProps<'Notifications'>) {
  const { legacySurface0 } = useTheme()

  // A layout effect sets the button before the screen is painted, so the header doesn't first
  // appear without it.
  useLayoutEffect(() => {
    LogManager.debug('Notifications', 'Starting Notifications Inbox')
    navigation.setOptions({
      headerRight: () => (
        <HeaderIconButton
          accessibilityLabel="Notification preferences"
          iconProps={{ name: 'general#cog', size: 22 }}
          onPress={() => navigation.navigate('NotificationPreferencesList')}
        />
      ),
    })
  }, [navigation])

  return (
    <View style={[{ flex: 1, backgroundColor: legacySurface0 }, useColorToEdges()]}>
      <SetSystemBarsStyles scenario="light" />
      <Inbox />
    </View>
  )
}

/**
 * The prefix keeps a record's id apart from a section's title: record 7 has the key "row-7".
 * Section titles must differ from each other.
 */
const keyOf = (entry: InboxEntry) => (isSection(entry) ? entry.title : `row-${entry.id}`)
/**
 * FlashList reuses a view for entries of the same type, so a header's view isn't rebuilt into a
 * row.
 */
const typeOf = (entry: InboxEntry) => (isSection(entry) ? 'header' : 'row')

/** The list would follow a row that moves to the other section. */
const stayInPlace = { disabled: true }

function Inbox() {
  const { surface0 } = useTheme()
  const { notifications, handleToggleReadStatus, handleMarkAllAsRead, ...list } = useNotifications()
  const entries = useMemo(() => inboxEntries(notifications), [notifications])

  // Both checks come before the list, since an empty list would otherwise say that there is
  // nothing to read. A retry leaves TryAgain in place until its answer is in, as refetch changes
  // no state before then.
  if (list.initialLoading) return <PageSpinner style={{ backgroundColor: surface0 }} />
  if (list.firstLoadFailed) {
    return <TryAgain what="your notifications" onRetry={list.refetch} />
  }

  function drawEntry({ item }: { item: InboxEntry }) {
    if (!isSection(item)) {
      return <SwipeableNotification notification={item} handleToggleReadStatus={handleToggleReadStatus} />
    }
    // The title is what tells the sections apart here, so it must match the one inboxEntries
    // gives.
    const isNew = item.title === 'New'
    return (
      <InboxSectionHeader
        section={item}
        secondary={!isNew}
        handleMarkAllAsRead={isNew ? handleMarkAllAsRead : undefined}
      />
    )
  }

  return (
    <FlashList
      data={entries}
      renderItem={drawEntry}
      keyExtractor={keyOf}
      getItemType={typeOf}
      maintainVisibleContentPosition={stayInPlace}
      onEndReached={list.loadNextPage}
      ListFooterComponent={list.loading ? <PageSpinner style={{ height: 90 }} /> : null}
    />
  )
}
