/*
 * Draws the large entry at the top of a block: picture, live badge, title, date line, description,
 * buttons and a list of times. `FeaturedItem` is given finished values and leaves out the parts
 * that are missing, while `EpisodeTimes` and `EpisodeTimeWatchBadge` draw one row for each time.
 * It holds no state; buttons propose a visit to their own address, and the picture calls
 * `onPress`.
 */
import { Badge, Heading, Image, space, Text, useTheme } from 'brindo'
import { datetime } from 'datetime-fmt'
import { Pressable, StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { BlockButton } from '../blocks/block_button'
import type { FeaturedButton } from './featured_details'
import type { EpisodeTime } from './sermon_api'
import { type DateValue, dateLine } from './sermon_dates'

interface FeaturedItemProps {
  title: string | null | undefined
  description: string | null | undefined
  imageUrl: string | null | undefined
  dateValue: DateValue | null | undefined
  isLive?: boolean | undefined
  upcomingTimes?: readonly EpisodeTime[]
  /**
   * The text serves as React key, so no two buttons of one item may have the same text.
   */
  buttons?: readonly FeaturedButton[]
  speaker?: string | null | undefined
  /** Of the picture. */
  onPress: (() => void) | undefined
}

/** An episode or a series that a block puts first. */
export function FeaturedItem({
  title,
  description,
  imageUrl,
  dateValue,
  isLive = false,
  upcomingTimes = [],
  buttons = [],
  speaker,
  onPress,
}: FeaturedItemProps) {
  // Date and speaker are joined into one line, which is empty when both are missing; its `Text` is
  // then left out, so that no gap remains.
  const line = dateLine(dateValue, speaker, isLive)
  // Without `onPress` the picture is disabled and announced as an image instead of a link. Its
  // label is the title, since the picture itself has no text for a screen reader.
  return (
    <View style={styles.item}>
      {imageUrl && (
        <Pressable
          disabled={!onPress}
          onPress={onPress}
          accessibilityRole={onPress ? 'link' : 'image'}
          accessibilityLabel={title ?? ''}
        >
          <Image source={{ uri: imageUrl }} style={styles.picture} />
        </Pressable>
      )}
      <View style={styles.information}>
        {isLive && <Badge theme="success" label="Live" style={styles.badge} />}
        <Heading level={2}>{title}</Heading>
        {line !== '' && <Text tertiary>{line}</Text>}
        {description && <Text>{description}</Text>}
        {buttons.length > 0 && (
          <View style={styles.buttons}>
            {buttons.map(({ text, address, secondary }) => (
              <BlockButton
                key={text}
                text={text}
                look={{ style: secondary ? 'outline' : undefined }}
                onPress={() => proposeVisit(address)}
              />
            ))}
          </View>
        )}
      </View>
      {upcomingTimes.length > 0 && <EpisodeTimes times={upcomingTimes} isBelowLive={isLive} />}
    </View>
  )
}

/**
 * Below a live episode a thin line separates these times from what is on now. Otherwise they
 * follow without one.
 */
function EpisodeTimes({ times, isBelowLive }: { times: readonly EpisodeTime[]; isBelowLive: boolean }) {
  const { borderContrastLow } = useTheme()
  return (
    <View style={isBelowLive && [styles.timesBelowLive, { borderColor: borderContrastLow }]}>
      {times.map((episodeTime) => (
        <View key={episodeTime.id} style={styles.time}>
          <View style={styles.state}>
            <EpisodeTimeWatchBadge episodeTime={episodeTime} />
          </View>
          <Text tertiary style={styles.start}>
            {datetime(episodeTime.attributes.starts_at, { style: 'long' })}
          </Text>
        </View>
      ))}
    </View>
  )
}

/**
 * Keyed by plain strings because the service may send states other than these three.
 */
const badges: Record<string, { label: string; theme?: 'success' }> = {
  over: { label: 'Over' },
  active: { label: 'Live', theme: 'success' },
  upcoming: { label: 'Upcoming' },
}

function EpisodeTimeWatchBadge({ episodeTime }: { episodeTime: EpisodeTime }) {
  const { current_state } = episodeTime.attributes
  // `Object.hasOwn` keeps a state such as "constructor" from finding a member that each object
  // inherits.
  const badge = Object.hasOwn(badges, current_state) ? badges[current_state] : undefined
  // An unknown state, such as "postponed", gets no badge, but its row still shows the start. The
  // minimum width of `state` keeps that start in line with the other rows.
  return badge ? <Badge {...badge} style={styles.badge} /> : null
}

const styles = StyleSheet.create({
  item: { gap: space(2) },
  picture: { width: '100%', aspectRatio: 16 / 9, borderRadius: 8 },
  information: { gap: space(1) },
  badge: { alignSelf: 'flex-start' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1) },
  timesBelowLive: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: space(2) },
  time: { flexDirection: 'row', alignItems: 'center', paddingVertical: space(0.5) },
  state: { minWidth: '25%', paddingRight: space(1) },
  start: { flex: 1 },
})
