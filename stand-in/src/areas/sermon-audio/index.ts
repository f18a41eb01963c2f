// Channels of recorded and live services, with their episodes and series.
import { churchAddress } from '../../church-site/site_address.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchTime, daysToSunday } from '../../frame/church_time.ts'
import { type Attributes, type Reference, type Related, refer, type StoredRecord } from '../../frame/record_store.ts'
import type { View } from '../../frame/record_types.ts'
import type { World } from '../../frame/world.ts'
import { scene } from '../../pictures/addresses.ts'
import { grace } from '../../samples/sample_churches.ts'

/**
 * Holds channels with their series and episodes, and works out what a channel shows first. A
 * channel keeps the id of its leading episode in `hero`; when it is viewed, that episode is passed
 * on under the type `HeroResource`, and `heroAttributes` computes live state, buttons and library
 * list from the stored records. An episode belongs to the library once `published_to_library_at`
 * is set, and the filters, the buttons and the list all depend on that.
 */
export function addChannel(
  world: World,
  { id, church, ...attributes }: Attributes & { id?: string; church: string; name: string },
): StoredRecord {
  return world.store.add({
    type: 'Channel',
    id,
    church,
    attributes: { enabled_formats: { audio: true, sermon_notes: true }, regular_times: [], ...attributes },
  })
}

/**
 * The pictures follow from the title unless `art` is given, as the given attributes are spread
 * last.
 */
function addSeries(world: World, channel: StoredRecord, { id, ...attributes }: Attributes & { title: string }) {
  return world.store.add({
    type: 'Series',
    id: id as string | undefined,
    church: channel.church,
    attributes: { description: '', published: true, art: art(attributes.title), ...attributes },
    relationships: { channel: refer(channel) },
  })
}

interface NewEpisode extends Attributes {
  id?: string
  title: string | null
  series?: Reference
  /** Whether people can take notes. */
  notes?: boolean
}

function addEpisode(world: World, channel: StoredRecord, { id, series, notes = true, ...more }: NewEpisode) {
  const { store } = world
  // A missing series or note template is stored as an explicit null. `heroAttributes` compares
  // `note_template` with null to decide on the notes button, so leaving the key out would switch
  // the button on. Each episode with notes gets a template record of its own.
  const relationships: Record<string, Related> = {
    channel: refer(channel),
    series: series ? refer(series) : null,
    note_template: notes ? refer(store.add({ type: 'NoteTemplate', church: channel.church })) : null,
  }
  // `more` comes last and replaces whole values. Without it an episode has sound but is neither
  // live nor in the library, and one without a title gets no picture.
  const attributes = {
    description: '',
    speaker: 'Ruth Okafor',
    published_to_library_at: null,
    library_art_url: more.title ? scene(more.title) : null,
    library_video_url: 'https://video.example/watch',
    sermon_audio: { attributes: { source: 'hosted' } },
    live_times: [],
    ...more,
  }
  return store.add({ type: 'Episode', id, church: channel.church, attributes, relationships })
}

/** Puts an episode first in its channel. */
const showFirst = (world: World, channel: StoredRecord, episode: StoredRecord) =>
  world.store.change(channel, { attributes: { hero: episode.id } })

/**
 * All three sizes lead to the same picture.
 */
const art = (word: string) => ({
  attributes: { variants: { small: scene(word), medium: scene(word), large: scene(word) } },
})

const kirkwayUrl = (episode: StoredRecord, view: View) => churchAddress(episode, `/episodes/${episode.id}`, view)

/**
 * Only null counts as unpublished. A missing attribute would pass as published, which is why
 * `addEpisode` always writes the null.
 */
const isInLibrary = ({ attributes }: StoredRecord) => attributes['published_to_library_at'] !== null

/** Those of a channel or of a series that can be heard at any time, the newest first. */
export function libraryEpisodes({ store }: Pick<View, 'store'>, owner: StoredRecord): StoredRecord[] {
  // Used for sorting only after the unpublished ones are filtered out; a null would turn into the
  // text 'null' and be sorted among the dates.
  const published = ({ attributes }: StoredRecord) => String(attributes['published_to_library_at'])
  return store
    .owned('Episode', owner.type === 'Series' ? 'series' : 'channel', owner)
    .filter(isInLibrary)
    .toSorted((a, b) => published(b).localeCompare(published(a)))
}

/** A time of a live service: `live_times` of an episode. */
interface LiveTime {
  id: string
  /**
   * The state is stored, not derived from `starts_at`, so it does not move on as the clock does.
   */
  attributes: { current_state: 'upcoming' | 'active' | 'over'; starts_at: string }
}

/**
 * Runs for a record that is an episode in all but its type, so the attributes and relationships
 * read here are those that `addEpisode` wrote.
 */
function heroAttributes(episode: StoredRecord, view: View): Attributes {
  const { attributes, relationships } = episode
  const channel = view.store.get('Channel', (relationships['channel'] as Reference).id)
  const times = attributes['live_times'] as LiveTime[]
  // One active time is enough, wherever it stands in the list: sample 711 has one that is over and
  // two active ones, and counts as live.
  const isLive = times.some((time) => time.attributes.current_state === 'active')
  // `time` is the start of the first live time in stored order, or the library date if there are
  // none. Watching is offered live or from the library, listening from the library only: 711 is
  // live but unpublished, so it can be watched and not listened to, while 712 is still upcoming
  // and offers neither.
  return {
    title: attributes['title'],
    url: kirkwayUrl(episode, view),
    description: attributes['description'],
    library_art_url: attributes['library_art_url'],
    time: times[0]?.attributes.starts_at ?? attributes['published_to_library_at'],
    is_live: isLive,
    speaker: attributes['speaker'],
    live_resource_times: times,
    show_watch_button: isLive || isInLibrary(episode),
    show_listen_button: isInLibrary(episode),
    show_notes_button: relationships['note_template'] !== null,
    on_demand_resources: libraryEpisodes(view, channel).map((item) => ({
      id: item.id,
      attributes: { ...item.attributes, time: null, kirkway_url: kirkwayUrl(item, view) },
    })),
    upcoming_channel_times: channel.attributes['regular_times'],
  }
}

/** Grace Church records its mornings, and goes live on a channel for each of the states that a service can be in. */
function addSamples(world: World): void {
  const inDays = (days: number, time: string) => churchTime(world, grace, days, time)
  const sunday = daysToSunday(world, grace)
  // Counts back from the coming Sunday. With 3 days to go, one week ago is 3 - 7 = -4, the Sunday
  // just past.
  const onSunday = (weeksAgo: number) => inDays(sunday - 7 * weeksAgo, '11:00')

  const mornings = addChannel(world, { id: '501', church: grace, name: 'Sunday mornings' })
  // The dates span the four sermons listed under this series below, which fall one to four weeks
  // back.
  const hope = addSeries(world, mornings, {
    id: '601',
    title: 'Hope for the city',
    description: 'Four letters to people who hold on.',
    started_at: onSunday(4),
    ended_at: onSunday(1),
  })
  const table = addSeries(world, mornings, {
    id: '602',
    title: 'Around the table',
    description: 'What happens when strangers eat together.',
    started_at: onSunday(9),
    ended_at: onSunday(5),
  })
  // The order matters, since the position sets both id and date: the first becomes 701, one week
  // ago, and the last 706, six weeks ago. New entries belong at the top only if the ids may shift.
  const sermons: [string, string, StoredRecord][] = [
    ['Bread for the road', 'Why we break it before we know where we are going.', hope],
    ['A lamp in the window', 'On waiting for people who are late.', hope],
    ['The second mile', 'Going further than anyone may ask.', hope],
    ['Rain on both fields', 'Grace for neighbours we did not choose.', hope],
    ['Room for one more', 'The long table of Luke 14.', table],
    ['Salt', 'A small thing that changes the pot.', table],
  ]
  // The first sermon is the most recent, so taking the first result gives the episode to show on
  // the channel.
  const [newest] = sermons.map(([title, description, series], index) =>
    addEpisode(world, mornings, {
      id: String(701 + index),
      title,
      description,
      series,
      published_to_library_at: onSunday(index + 1),
    }),
  )
  if (newest) showFirst(world, mornings, newest)

  const time = (id: string, current_state: LiveTime['attributes']['current_state'], starts_at: string): LiveTime => ({
    id,
    attributes: { current_state, starts_at },
  })
  const live = addChannel(world, { id: '502', church: grace, name: 'Live from Lincoln Park' })
  // Read once, so the three live times keep their exact distances from each other.
  const now = world.clock.now().getTime()
  const minutesFromNow = (minutes: number) => new Date(now + minutes * 60_000).toISOString()
  // Has two active times at once, after one that is over, so that neither the first time nor a
  // single active one can be taken for granted.
  const service = addEpisode(world, live, {
    id: '711',
    title: 'Songs for a weekday',
    description: 'We are on the air.',
    live_times: [
      time('801', 'over', minutesFromNow(-120)),
      time('802', 'active', minutesFromNow(-20)),
      time('803', 'active', minutesFromNow(-5)),
    ],
  })
  showFirst(world, live, service)

  const evenings = addChannel(world, { id: '503', church: grace, name: 'Evening prayer' })
  // Both times are tomorrow on the church's clock, so the channel has something announced but
  // nothing running.
  const prayer = addEpisode(world, evenings, {
    id: '712',
    title: 'Prayer for the week',
    description: 'Bring a candle.',
    live_times: [time('804', 'upcoming', inDays(1, '19:30')), time('805', 'upcoming', inDays(1, '21:00'))],
  })
  showFirst(world, evenings, prayer)

  // On a Sunday the distance is 0, and `|| 7` moves the times to the next week, so that they do
  // not lie in the past by the afternoon.
  const regular_times = ['09:00', '11:00'].map((start) => ({ starts_at: inDays(sunday || 7, start) }))
  const youth = addChannel(world, { id: '504', church: grace, name: 'Youth', regular_times })
  // Without title, live times or library date, this hero leaves the regular times of the channel
  // as the only dates to show.
  showFirst(world, youth, addEpisode(world, youth, { id: '713', title: null }))

  // Gets no episode and no `hero`, which is the case where `hero_resource` finds nothing.
  addChannel(world, { id: '505', church: grace, name: 'Nothing yet' })
}

export const sermons: Area = {
  samples: addSamples,
  types: {
    Channel: {
      secret: ['hero', 'regular_times'],
      attributes: (channel, view) => ({ kirkway_url: churchAddress(channel, `/channels/${channel.id}`, view) }),
      relationships: {
        // `hero` is an id among the attributes, not a stored relationship, so the episode is
        // looked up here. The copy with another type is what brings `heroAttributes` into play;
        // the stored episode keeps its own type.
        hero_resource: ({ attributes: { hero } }, { store }) => {
          const episode = store.find('Episode', String(hero))
          return episode && { ...episode, type: 'HeroResource' }
        },
      },
    },
    HeroResource: { shows: 'Episode', attributes: heroAttributes },
    Episode: {
      self: '/publishing/v2/episodes/:id',
      secret: ['live_times', 'speaker'],
      attributes: (episode, view) => ({ kirkway_url: kirkwayUrl(episode, view) }),
      filters: { published_to_library_at: isInLibrary },
    },
    Series: {
      attributes: (series, view) => {
        // The address of a series runs through its channel, whose id comes from the stored
        // relationship and not from the request, so it also works when series are listed.
        const channel = (series.relationships['channel'] as Reference).id
        return { kirkway_url: churchAddress(series, `/channels/${channel}/series/${series.id}`, view) }
      },
      filters: {
        published: ({ attributes }) => attributes['published'] === true,
        // Looks at the episodes, not at the `published` flag of the series: a published series
        // whose episodes all lack a library date does not pass.
        with_published_episodes: (series, view) => libraryEpisodes(view, series).length > 0,
      },
    },
  },
  routes: (on) => {
    // Makes one handler for each type that points to a channel. Unpublished episodes are not left
    // out here; that is up to the `published_to_library_at` filter.
    const inChannel = (type: string) => (ask: Ask) => ask.list(ask.store.owned(type, 'channel', ask.find('Channel')))
    on.get('/publishing/v2/channels/:id', (ask) => ask.show(ask.find('Channel')))
    on.get('/publishing/v2/channels/:id/episodes', inChannel('Episode'))
    on.get('/publishing/v2/channels/:id/series', inChannel('Series'))
    // Here `:id` names the series, and the channel goes by another name, since the handler tells
    // `ask.find` only the type.
    on.get('/publishing/v2/channels/:channel/series/:id', (ask) => ask.show(ask.find('Series')))
    on.get('/publishing/v2/episodes/:id', (ask) => ask.show(ask.find('Episode')))
  },
}
