/*
 * Tests the decisions behind the sermon blocks without drawing anything or asking the service.
 * Tables of cases cover the choice of view, the parts of a channel and the state of an episode.
 * Two further tests follow a library episode through `episodeProps` into `featuredDetails`, and
 * check dates in a fixed time zone.
 */
import { resetGlobalConfiguration, setGlobalConfiguration } from 'datetime-fmt/configuration'
import { episodeProps, featuredDetails } from './featured_details'
import type { Episode, EpisodeTime, HeroResource } from './sermon_api'
import { dateLine, dayOfWeekAndTimeOfDay } from './sermon_dates'
import { channelParts, getViewType } from './sermon_views'

test.each([
  ['episodes', 'single', 'specific_resource', undefined, 'episode'],
  ['episodes', 'single', 'most_recent', false, 'most-recent-episode'],
  // Blocks from before the choice don't say it.
  ['episodes', 'single', 'most_recent', undefined, 'channel'],
  ['episodes', 'gallery', 'specific_resource', false, 'channel'],
  ['series', 'single', 'most_recent', undefined, 'single-series'],
  ['series', 'gallery', 'most_recent', undefined, 'series-gallery'],
  ['podcasts', 'single', 'specific_resource', undefined, 'channel'],
])('%s, %s, %s, featured %s: %s', (resource_type, layout, display, featured, viewType) => {
  // An undefined `featured` is left out altogether, as in a block that lacks the setting.
  const block = { resource_type, layout, display, ...(featured !== undefined && { featured }) }
  expect(getViewType(block)).toBe(viewType)
})

const items = ['1', '2', '3', '4', '5'].map((id) => ({ id, attributes: {} }))
/**
 * The cast gets numbers past the type, which promises strings, to imitate an answer with numeric
 * ids.
 */
const numbered = items.map((item) => ({ ...item, id: Number(item.id) as unknown as string }))
const times = [{ starts_at: '2025-03-02T15:00:00Z' }]
/**
 * The id 2 is also that of the second item, so a featured hero has a duplicate among the cards to
 * leave out.
 */
const hero = (title: string | null): HeroResource => ({
  type: 'HeroResource',
  id: '2',
  attributes: { title, on_demand_resources: items, upcoming_channel_times: times },
})

// In the first case the hero uses one of four places and item 2 is skipped, which leaves 1, 3 and
// 4. The second features nothing and keeps item 2. The third has no maximum and falls back to one
// card; the last is single and shows no cards.
test.each([
  { block: { layout: 'gallery', featured: true, resource_maximum: 4 }, showsHero: true, cards: ['1', '3', '4'] },
  { block: { layout: 'gallery', resource_maximum: 3 }, showsHero: false, cards: ['1', '2', '3'] },
  { block: { layout: 'gallery' }, showsHero: false, cards: ['1'] },
  { block: { layout: 'single', resource_maximum: 4 }, showsHero: true, cards: [] },
])('a channel with $block shows the cards $cards', ({ block, showsHero, cards }) => {
  const parts = channelParts(hero('Salt'), block)
  expect({ showsHero: parts.showsHero, cards: parts.cards.map(({ id }) => id) }).toEqual({ showsHero, cards })
  // The hero has times in both checks, so it is the title alone that empties the schedule here and
  // fills it below.
  expect(parts.schedule).toEqual([])
  expect(channelParts(hero(null), block)).toMatchObject({ showsHero: false, schedule: times })
})

test.each([2, '2'])('with numbers for ids the featured sermon isn’t listed again (%j)', (id) => {
  const { type, attributes } = hero('Salt')
  const channel = { type, id: id as string, attributes: { ...attributes, on_demand_resources: numbered } }
  // A maximum of 3 leaves two places beside the hero. Compared without conversion, the string "2"
  // would not match the number 2, and the cards would be 1 and 2.
  const { cards } = channelParts(channel, { layout: 'gallery', featured: true, resource_maximum: 3 })
  expect(cards.map((card) => card.id)).toEqual([1, 3])
})

const time = (id: string, current_state: string): EpisodeTime => ({ id, attributes: { current_state, starts_at: '' } })
/**
 * Has just the flag for watching, so each case below expects a single button.
 */
const episode = { url: 'https://grace.example/episodes/42', time: '2025-03-02', speaker: 'Ruth', showWatchButton: true }

// On the air, times 2 and 3 are both active: the address takes the later one, and the list keeps
// time 1, which is over. About to begin, the upcoming time hides the speaker, and the postponed
// one is listed with it.
test.each([
  {
    when: 'on the air',
    live: { isLive: true, liveResourceTimes: [time('1', 'over'), time('2', 'active'), time('3', 'active')] },
    watch: { text: 'Watch live', address: `${episode.url}?episode_time_id=3` },
    shown: { speaker: 'Ruth', listed: ['1'] },
  },
  {
    when: 'on the air without a time',
    live: { isLive: true },
    watch: { text: 'Watch live', address: episode.url },
    shown: { speaker: 'Ruth', listed: [] },
  },
  {
    when: 'about to begin',
    live: { liveResourceTimes: [time('1', 'upcoming'), time('2', 'postponed')] },
    watch: { text: 'Watch', address: `${episode.url}?media_intent=video` },
    shown: { speaker: undefined, listed: ['1', '2'] },
  },
])('an episode that is $when', ({ live, watch, shown }) => {
  const { buttons, speaker, upcomingTimes } = featuredDetails({ ...episode, ...live })
  // Compares the whole list, so an unexpected extra button fails as well.
  expect(buttons).toEqual([watch])
  expect({ speaker, listed: upcomingTimes.map(({ id }) => id) }).toEqual(shown)
})

test('an episode offers what the church has of it', () => {
  const attributes = {
    kirkway_url: episode.url,
    library_video_url: '',
    sermon_audio: { attributes: { source: 'hosted' } },
  }
  const recorded: Episode = {
    type: 'Episode',
    id: '42',
    attributes,
    relationships: { note_template: { data: { type: 'NoteTemplate', id: '1' } } },
  }
  // Runs both steps as `FeaturedEpisode` does and cuts the episode's url from the addresses, so
  // that the expectations show just what was appended.
  const offered = (enabled_formats: object, found = recorded) =>
    featuredDetails(
      episodeProps({ episode: found, channel: { type: 'Channel', id: '1', attributes: { enabled_formats } } }),
    ).buttons.map(({ text, address }) => `${text} ${address.replace(episode.url, '')}`)
  expect(offered({ audio: true, sermon_notes: true })).toEqual(['Listen ?media_intent=audio', 'Take notes /notes'])
  // The recording and the notes are still there, but the channel has enabled neither format.
  expect(offered({})).toEqual([])
  const elsewhere = { ...attributes, sermon_audio: { attributes: { source: 'none' } }, library_video_url: 'video' }
  // The source "none" rules out "Listen" although audio is enabled. The notes are missing because
  // `sermon_notes` isn't enabled, though the episode still has its template.
  expect(offered({ audio: true }, { ...recorded, attributes: elsewhere })).toEqual(['Watch ?media_intent=video'])
})

test('dates and times are those of the church', () => {
  // This setting is global to the date library, hence the reset at the end. In Chicago 15:00 UTC
  // is 9am on March 2, which is still standard time.
  setGlobalConfiguration({ timeZone: 'America/Chicago' })
  const start = '2025-03-02T15:00:00Z'
  expect(dayOfWeekAndTimeOfDay({ start })).toBe('Sunday at 9am CST')
  expect(dateLine(start, 'Ruth', false)).toBe('Sunday, March 2, 2025 • Ruth')
  expect(dateLine(start, null, true)).toBe('Sunday, March 2, 9am CST')
  // The empty speaker is filtered out, so no separator trails the dates.
  expect(dateLine([start, '2025-03-09T15:00:00Z'], '', false)).toBe('Sunday, March 2 – Sunday, March 9, 2025')
  expect(dateLine(undefined, undefined, false)).toBe('')
  resetGlobalConfiguration()
})
