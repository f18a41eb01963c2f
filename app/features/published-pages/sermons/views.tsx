/*
 * The views a sermon block can show, each reading its data through a hook of `sermon_api` and
 * passing it on to be drawn. Episodes go through `featuredDetails` into `FeaturedItem`; a series
 * goes there directly, and lists go to the card grids. Where nothing is found, most views show a
 * message.
 */
import { space } from 'brindo'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { proposeVisit } from '@/core-services/app-state/visit_port'
import { ErrorState } from '../blocks/error_state'
import { EpisodeList, SeriesList } from './card_grid'
import { ChannelSchedule } from './channel_schedule'
import { episodeProps, type FeaturedEpisodeProps, featuredDetails, heroProps } from './featured_details'
import { FeaturedItem } from './featured_item'
import {
  type EpisodeWithChannel,
  type HeroResource,
  type Series,
  useChannel,
  useEpisode,
  useMostRecentEpisode,
  useSeries,
  useSeriesList,
} from './sermon_api'
import { channelParts, type SermonAttributes } from './sermon_views'

/**
 * `LayoutComponent` makes sure of the channel's id before it draws one of these views.
 */
type ViewProps = SermonAttributes & { channel_id: string }

/**
 * Gives undefined instead of a function that does nothing, since `FeaturedItem` tells by this
 * whether its picture is a link.
 */
const visitor = (address: string | null | undefined) => (address ? () => proposeVisit(address) : undefined)

/**
 * Date and speaker have to come from `featuredDetails`, which holds them back before the episode
 * begins; taken from `episode` they would show too early.
 */
function FeaturedEpisode(episode: FeaturedEpisodeProps) {
  const { url, title, description, image, isLive } = episode
  return (
    <FeaturedItem
      {...featuredDetails(episode)}
      title={title}
      description={description}
      imageUrl={image}
      isLive={isLive}
      onPress={visitor(url)}
    />
  )
}

function FeaturedSeries({ series: { attributes } }: { series: Series }) {
  const { title, description, started_at, ended_at, art, kirkway_url } = attributes
  // Two dates become a range and a start alone a single day. An end without a start shows no date.
  return (
    <FeaturedItem
      title={title}
      description={description}
      imageUrl={art?.attributes.variants?.['medium']}
      dateValue={started_at && ended_at ? [started_at, ended_at] : started_at}
      onPress={visitor(kirkway_url)}
    />
  )
}

export function ChannelView(attributes: ViewProps) {
  const { included } = useChannel(attributes.channel_id)
  const hero = included?.find(({ type }) => type === 'HeroResource') as HeroResource | undefined
  // Unlike the other views, a channel without a hero shows nothing at all, not even a message.
  if (!hero) return null
  const { schedule, showsHero, cards } = channelParts(hero, attributes)
  return (
    <View style={styles.parts}>
      <ChannelSchedule times={schedule} />
      {showsHero && <FeaturedEpisode {...heroProps(hero)} />}
      {cards.length > 0 && <EpisodeList episodes={cards} />}
    </View>
  )
}

/**
 * Takes what a hook has returned and calls none itself, so the hooks below run on each render,
 * whether or not an episode was found.
 */
const episodeOrMessage = (found: EpisodeWithChannel): ReactNode =>
  found.episode ? <FeaturedEpisode {...episodeProps(found)} /> : <ErrorState message="Episode not found" />

export const EpisodeView = ({ resource_id }: { resource_id: string }) => episodeOrMessage(useEpisode(resource_id))

export const MostRecentEpisodeView = ({ channel_id }: ViewProps) => episodeOrMessage(useMostRecentEpisode(channel_id))

export function SingleSeriesView({ channel_id, display, resource_id }: ViewProps) {
  // A `resource_id` counts just when the block asks for a specific resource. Otherwise, or when
  // that id is missing, `useSeries` picks the series that ended last.
  const series = useSeries(channel_id, display === 'specific_resource' ? resource_id : undefined)
  return series ? <FeaturedSeries series={series} /> : <ErrorState message="Series not found" />
}

export function SeriesGalleryView({ channel_id, resource_maximum }: ViewProps) {
  // Without a maximum, or with 0, up to six series are listed.
  const series = useSeriesList(channel_id, resource_maximum)
  return series.length > 0 ? <SeriesList series={series} /> : <ErrorState message="No series found" />
}

const styles = StyleSheet.create({ parts: { gap: space(2) } })
