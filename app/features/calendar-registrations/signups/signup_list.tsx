import { platformMargin, useTheme } from 'brindo'
import { type ReactElement, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { OverlayView } from '@/ui-foundation/overlay_view'
import { EndlessList, whollyVisible } from '../lists/endless_list'
import type { Filters } from '../lists/filters'
import { EventListItem } from './event_list_item'
import { useRegistrationsEvents } from './registrations_api'

interface SignupListProps {
  filters: Filters
  timeZone: string
  whenEmpty: ReactElement
}

export function SignupList({ filters, timeZone, whenEmpty }: SignupListProps) {
  const { borderContrastLow } = useTheme()
  const feed = useRegistrationsEvents(filters)
  const [opacity] = useState(() => new Animated.Value(0))
  const showHairline = (isShown: boolean) =>
    Animated.timing(opacity, { toValue: isShown ? 1 : 0, duration: 50, useNativeDriver: false }).start()
  // In an outage it is asked for again by itself, and may be read and pressed meanwhile.
  const isRepeat = !!feed.rereadFailure && !feed.isPulled && !feed.isLoadingMore
  return (
    <OverlayView isVisible={feed.isFetching && !isRepeat}>
      <Animated.View testID="signups-hairline" style={[styles.hairline, { opacity, borderColor: borderContrastLow }]} />
      <EndlessList
        testID="signups-list"
        data={feed.records}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <EventListItem event={item} timeZone={timeZone} />}
        feed={feed}
        // The overlay tells of it.
        refreshing={false}
        onRefresh={feed.pull}
        viewabilityConfig={whollyVisible}
        onViewableItemsChanged={({ viewableItems: [first] }) => showHairline(first?.index !== 0)}
        ListEmptyComponent={whenEmpty}
        contentContainerStyle={styles.content}
      />
    </OverlayView>
  )
}

const styles = StyleSheet.create({
  hairline: { borderBottomWidth: StyleSheet.hairlineWidth },
  content: { paddingHorizontal: platformMargin, paddingBottom: platformMargin },
})
