/*
 * Draws a sermon block: an optional headline and below it the view that fits the block's settings.
 * `Sermons` gets the type from `getViewType`, and `LayoutComponent` turns it into a component and
 * hands over the ids. The views read their own data, so they have to stay inside the `Suspense`
 * boundary; the headline is outside and stays visible meanwhile.
 */
import { Heading, space } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { blockMargin } from '../blocks/block_looks'
import { ErrorState } from '../blocks/error_state'
import { LoadingView } from '../blocks/loading_view'
import { getViewType, type SermonAttributes, type SermonViewType } from './sermon_views'
import { ChannelView, EpisodeView, MostRecentEpisodeView, SeriesGalleryView, SingleSeriesView } from './views'

export { dayOfWeekAndTimeOfDay } from './sermon_dates'

/** What a church has recorded: a channel, an episode or series. */
export function Sermons({ attributes }: { attributes: SermonAttributes }) {
  const { headline, headline_enabled, headline_alignment } = attributes
  return (
    <View style={styles.block}>
      {headline_enabled && headline && (
        <Heading level={1} style={{ textAlign: headline_alignment ?? 'left' }}>
          {headline}
        </Heading>
      )}
      <Suspense fallback={<LoadingView />}>
        <LayoutComponent viewType={getViewType(attributes)} attributes={attributes} />
      </Suspense>
    </View>
  )
}

/**
 * The views that need a channel's id. "episode" isn't among them, as it is read by `resource_id`
 * alone. A new view type needs an entry here or a branch of its own in `LayoutComponent`.
 */
const channelViews = {
  'most-recent-episode': MostRecentEpisodeView,
  channel: ChannelView,
  'single-series': SingleSeriesView,
  'series-gallery': SeriesGalleryView,
}

/** Decides before anything is read whether the block names what to read. */
function LayoutComponent({ viewType, attributes }: { viewType: SermonViewType; attributes: SermonAttributes }) {
  const { resource_id, channel_id } = attributes
  if (viewType === 'episode') {
    return resource_id ? <EpisodeView resource_id={resource_id} /> : <ErrorState message="Episode ID is required" />
  }
  const ChosenView = channelViews[viewType]
  // `channel_id` is passed again after the spread because the check has narrowed it to a string,
  // which the views require.
  return channel_id ? (
    <ChosenView {...attributes} channel_id={channel_id} />
  ) : (
    <ErrorState message="Channel ID is required" />
  )
}

const styles = StyleSheet.create({ block: { gap: space(2), marginBottom: blockMargin } })
