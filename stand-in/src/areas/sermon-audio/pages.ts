// The church's web pages about sermons: channels, series, episodes and notes. Their buttons play sound in the app.
import { churchPage } from '../../church-site/page.ts'
import { cards, linkList } from '../../church-site/parts.ts'
import type { Answer } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { escapeHtml } from '../../frame/html_text.ts'
import { resourceOf } from '../../frame/presentation.ts'
import type { StoredRecord } from '../../frame/record_store.ts'
import { scene } from '../../pictures/addresses.ts'
import { hostedChurch } from '../published-pages/church_pages.ts'
import { libraryEpisodes } from './index.ts'

interface Page {
  title: string
  /**
   * Typed as unknown because callers pass either a drawn scene or an attribute value straight from
   * a record, such as an episode's library_art_url.
   */
  cover?: unknown
  /**
   * Optional: a title alone makes a valid page, as for a channel that has no episodes.
   */
  body?: string
  /** Whether it can be told that the church looks at its drafts. */
  knowsDrafts?: boolean
  saysWhenReady?: boolean
}

/** Keeps what the app has told the page in `data-room` and `data-drafts` of its root, where tests read it. */
const surroundings = (knowsDrafts: boolean): string => `<script>
const root = document.documentElement
new MutationObserver(() => {
  root.dataset.room = root.style.getPropertyValue('--kwa-safe-area-bottom')
}).observe(root, { attributeFilter: ['style'] })
${knowsDrafts ? 'window.setDraftMode = (isDraft) => { root.dataset.drafts = isDraft }' : ''}
</script>`

/**
 * Turns a content function into a route handler. The church is settled first, so a content
 * function gets a real church and signals "nothing here" by returning undefined instead of
 * throwing.
 */
const pageOf =
  (content: (ask: Ask, church: StoredRecord) => Page | undefined) =>
  (ask: Ask): Answer => {
    const church = hostedChurch(ask)
    const page = church && content(ask, church)
    // An unknown church and an unknown record both end here, so churchPage has to accept an
    // undefined church for the 404.
    if (!page) return churchPage(church, { title: 'There is no such page' }, 404)
    // knowsDrafts is split off because it steers the script alone; the other fields go to
    // churchPage unchanged. It counts as true unless a page says otherwise, and of the pages below
    // just /me/notes does.
    const { knowsDrafts = true, ...shown } = page
    return churchPage(church, { ...shown, head: surroundings(knowsDrafts) })
  }

const ofChurch = ({ store }: Ask, type: string, id: string | undefined, church: StoredRecord) => {
  const record = store.find(type, id ?? '')
  // A record of another church is treated exactly like one that does not exist: both give
  // undefined, which pageOf turns into a 404.
  return record?.church === church.id ? record : undefined
}

const episodeCards = (episodes: StoredRecord[]) =>
  cards(
    episodes.map(({ id, attributes: { title, description, library_art_url } }) => ({
      address: `/episodes/${id}`,
      title: title ?? 'Untitled',
      text: description,
      art: library_art_url,
    })),
  )

function channels(ask: Ask, church: StoredRecord): Page {
  const all = ask.store.all('Channel', church.id).map((record) => {
    const { name } = record.attributes
    // Takes the first of libraryEpisodes, as latestEpisode does, so the card and the page behind
    // "Latest episode" name the same one. Without episodes this is undefined and the card gets no
    // "Latest" text.
    const newest = libraryEpisodes(ask, record)[0]?.attributes['title']
    return { address: `/channels/${record.id}`, title: name, text: newest && `Latest: ${newest}`, art: scene(name) }
  })
  return {
    title: 'Sermons',
    cover: scene('pulpit'),
    body: `<p class="lead">Missed a Sunday? Listen on the way to work.</p>\n${cards(all)}`,
  }
}

/**
 * Resolves the :channel part of the address once for several pages. The describe functions can
 * therefore rely on a channel that exists and belongs to the church, and need no check of their
 * own.
 */
const channelPage =
  (describe: (ask: Ask, channel: StoredRecord) => Page) =>
  (ask: Ask, church: StoredRecord): Page | undefined => {
    const channel = ofChurch(ask, 'Channel', ask.params['channel'], church)
    return channel && describe(ask, channel)
  }

function channel(ask: Ask, record: StoredRecord): Page {
  const { id, attributes } = record
  const parts: [string, string][] = [
    [`/channels/${id}/latest-episode`, 'Latest episode'],
    [`/channels/${id}/episodes`, 'All episodes'],
    [`/channels/${id}/series`, 'Series'],
    ['/me/notes', 'My notes'],
  ]
  // At most three episodes are previewed; slice copes with fewer, and the full list stays behind
  // "All episodes".
  const body = episodeCards(libraryEpisodes(ask, record).slice(0, 3)) + linkList(parts)
  return { title: String(attributes['name']), cover: scene(attributes['name']), body }
}

const seriesList = ({ store }: Ask, owner: StoredRecord): Page => ({
  title: 'Series',
  body: cards(
    store.owned('Series', 'channel', owner).map(({ id, attributes: { title, description } }) => ({
      address: `/channels/${owner.id}/series/${id}`,
      title,
      text: description,
      art: scene(title),
    })),
  ),
})

function series(ask: Ask, church: StoredRecord): Page | undefined {
  // This route is not wrapped in channelPage, so it has to check the church of the series itself.
  const record = ofChurch(ask, 'Series', ask.params['id'], church)
  if (!record) return undefined
  const { title, description } = record.attributes
  // The description goes straight into markup, hence the escaping here.
  const body = `<p class="lead">${escapeHtml(description)}</p>\n${episodeCards(libraryEpisodes(ask, record))}`
  return { title: String(title), cover: scene(title), body }
}

function episodePage(ask: Ask, episode: StoredRecord): Page {
  const resource = resourceOf(episode, ask)
  const { title, description, library_art_url, sermon_audio } = resource.attributes
  // Stringified twice on purpose: the inner call makes the message text, the outer one a script
  // literal of that text. For { type: 'stopAudio' } the app receives the string
  // {"type":"stopAudio"}, not an object. Escaping comes last because the literal sits in a
  // double-quoted attribute.
  const post = (message: object) =>
    `onclick="ReactNativeWebView.postMessage(${escapeHtml(JSON.stringify(JSON.stringify(message)))})"`
  // Built for every episode but placed in the body only if sermon_audio is set. The play message
  // carries the whole presented resource, so the app needs no further request to learn which
  // episode is meant.
  const audio = `<p><button ${post({ type: 'playAudio', episode: resource })}>Play audio</button>
<button class="quiet" ${post({ type: 'stopAudio' })}>Stop audio</button></p>`
  return {
    title: String(title),
    cover: library_art_url,
    body: `<p class="lead">${escapeHtml(description)}</p>
${sermon_audio ? audio : ''}
${linkList([[`/episodes/${episode.id}/notes`, 'Take notes']])}`,
  }
}

function episode(ask: Ask, church: StoredRecord): Page | undefined {
  const record = ofChurch(ask, 'Episode', ask.params['id'], church)
  return record && episodePage(ask, record)
}

function latestEpisode(ask: Ask, owner: StoredRecord): Page {
  const [latest] = libraryEpisodes(ask, owner)
  // An empty channel still exists, so it gets a page of its own with a title instead of undefined,
  // which would become a 404.
  return latest ? episodePage(ask, latest) : { title: 'There are no episodes yet' }
}

const notes = (title: string): Page => ({
  title,
  body: '<label>What stays with you? <textarea rows="6"></textarea></label>',
})

export const sermonPages: Area = {
  routes: (on) => {
    // The parameter names in these paths are a contract with the functions: channelPage reads
    // "channel", series and episode read "id". Renaming one in a path alone makes the lookup miss
    // and the page answer 404.
    const pages: Record<string, (ask: Ask, church: StoredRecord) => Page | undefined> = {
      '/channels': channels,
      '/channels/:channel': channelPage(channel),
      '/channels/:channel/series': channelPage(seriesList),
      '/channels/:channel/series/:id': series,
      '/channels/:channel/episodes': channelPage((ask, owner) => ({
        title: 'All episodes',
        body: episodeCards(libraryEpisodes(ask, owner)),
      })),
      '/channels/:channel/latest-episode': channelPage(latestEpisode),
      // One of the pages that never say when they are ready.
      '/channels/:channel/latest-notes': channelPage(() => ({ ...notes('Latest notes'), saysWhenReady: false })),
      '/episodes/:id': episode,
      '/episodes/:id/notes': () => notes('Notes'),
      '/me/notes': () => ({ title: 'My notes', body: linkList([['/me/notes/1', 'On waiting']]), knowsDrafts: false }),
      '/me/notes/:id': () => notes('On waiting'),
    }
    for (const [path, content] of Object.entries(pages)) on.get(path, pageOf(content), { host: 'church' })
  },
}
