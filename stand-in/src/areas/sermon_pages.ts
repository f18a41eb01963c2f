// The church's web pages about sermons: channels, series, episodes and notes. Their buttons play sound in the app.
import { churchPage } from '../church-site/page.ts'
import type { Answer } from '../frame/answers.ts'
import type { Area } from '../frame/area.ts'
import type { Ask } from '../frame/ask.ts'
import { escapeHtml } from '../frame/html_text.ts'
import { resourceOf } from '../frame/presentation.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import { hostedChurch, visitor } from './church_pages.ts'
import { libraryEpisodes } from './sermons.ts'

interface Page {
  title: string
  /**
   * May be left out; pageOf then puts an empty text in its place before it appends the
   * surroundings.
   */
  body?: string
  /** Whether it can be told that the church looks at its drafts. */
  knowsDrafts?: boolean
  saysWhenReady?: boolean
}

/** Shows what the app has told the page. */
const surroundings = (ask: Ask, knowsDrafts: boolean): string => {
  // Undefined when nobody is signed in, in which case the line says so instead of showing a first
  // name.
  const person = visitor(ask)
  // The path and the name come from the request and the store, so both are escaped. The two
  // outputs read "unknown" until the app acts: the observer fires when the root's style attribute
  // changes, and the drafts field waits for a call of setDraftMode.
  return `<p><small>${escapeHtml(ask.url.pathname)}, ${person ? `signed in as ${escapeHtml(person.attributes['first_name'])}` : 'not signed in'},
room at the bottom <output id="room">unknown</output>, drafts <output id="drafts">unknown</output></small></p>
<script>
const show = (id, value) => { document.getElementById(id).value = value }
new MutationObserver(() => {
  show('room', document.documentElement.style.getPropertyValue('--kwa-safe-area-bottom'))
}).observe(document.documentElement, { attributeFilter: ['style'] })
${knowsDrafts ? "window.setDraftMode = (isDraft) => show('drafts', isDraft)" : ''}
</script>`
}

const pageOf =
  (content: (ask: Ask, church: StoredRecord) => Page | undefined) =>
  (ask: Ask): Answer => {
    const church = hostedChurch(ask)
    // The content function runs only when a church was found; an undefined from either side leads
    // to the same 404 below.
    const page = church && content(ask, church)
    if (!page) return churchPage(church, { title: 'There is no such page' }, 404)
    // The default for body matters because text is appended to it: an undefined body would print
    // the word "undefined" in front of the surroundings. latestEpisode returns such a page when a
    // channel is empty.
    const { title, body = '', knowsDrafts = true, saysWhenReady } = page
    // saysWhenReady is passed on even when it is undefined, which leaves the choice to churchPage.
    // Only the latest-notes page sets it, to false.
    return churchPage(church, { title, body: body + surroundings(ask, knowsDrafts), saysWhenReady })
  }

/**
 * Labels are escaped, which also lets them be attribute values of unknown type. Addresses are
 * written as given, so they must already fit in a quoted attribute; the callers build them from
 * fixed paths and record ids.
 */
const links = (targets: [address: string, label: unknown][]): string =>
  `<ul>${targets.map(([address, label]) => `<li><a href="${address}">${escapeHtml(label)}</a></li>`).join('\n')}</ul>`

const ofChurch = ({ store }: Ask, type: string, id: string | undefined, church: StoredRecord) => {
  const record = store.find(type, id ?? '')
  // Comparing the church keeps one church's pages from showing another's records, even if the id
  // in the address is a real one.
  return record?.church === church.id ? record : undefined
}

const episodeLinks = (episodes: StoredRecord[]) =>
  links(episodes.map(({ id, attributes }) => [`/episodes/${id}`, attributes['title']]))

const channels = (ask: Ask, church: StoredRecord): Page => ({
  title: 'Sermons',
  body: links(ask.store.all('Channel', church.id).map(({ id, attributes }) => [`/channels/${id}`, attributes['name']])),
})

/**
 * Adapts a function that describes a channel to the shape the route table needs. If the channel is
 * missing or belongs to another church, describe is not called and undefined travels on to pageOf.
 */
const channelPage =
  (describe: (ask: Ask, channel: StoredRecord) => Page) =>
  (ask: Ask, church: StoredRecord): Page | undefined => {
    const channel = ofChurch(ask, 'Channel', ask.params['channel'], church)
    return channel && describe(ask, channel)
  }

/**
 * The ask goes unused, but it has to stay the first parameter because channelPage passes it there.
 */
function channel(_ask: Ask, { id, attributes }: StoredRecord): Page {
  const parts: [string, string][] = [
    [`/channels/${id}/latest-episode`, 'Latest episode'],
    [`/channels/${id}/episodes`, 'All episodes'],
    [`/channels/${id}/series`, 'Series'],
    ['/me/notes', 'My notes'],
  ]
  return { title: String(attributes['name']), body: links(parts) }
}

const seriesList = ({ store }: Ask, owner: StoredRecord): Page => ({
  title: 'Series',
  body: links(
    store
      .owned('Series', 'channel', owner)
      .map(({ id, attributes }) => [`/channels/${owner.id}/series/${id}`, attributes['title']]),
  ),
})

function series(ask: Ask, church: StoredRecord): Page | undefined {
  const record = ofChurch(ask, 'Series', ask.params['id'], church)
  // The episodes are looked up only for a series that was found, since && stops at undefined.
  return record && { title: String(record.attributes['title']), body: episodeLinks(libraryEpisodes(ask, record)) }
}

function episodePage(ask: Ask, episode: StoredRecord): Page {
  // Both the visible text and the play message come from this one presented resource, so what the
  // page shows and what the app is told agree.
  const resource = resourceOf(episode, ask)
  const { title, description, library_art_url, sermon_audio } = resource.attributes
  // postMessage takes a string, so the object is stringified once for the app and once more to
  // become a literal inside the onclick script. With a single stringify the script would hand over
  // an object.
  const post = (message: object) =>
    `onclick="ReactNativeWebView.postMessage(${escapeHtml(JSON.stringify(JSON.stringify(message)))})"`
  const audio = `<p><button ${post({ type: 'playAudio', episode: resource })}>Play audio</button>
<button ${post({ type: 'stopAudio' })}>Stop audio</button></p>`
  // Art and audio are optional: each missing one leaves an empty string in the template, so
  // neither a broken image nor dead buttons appear.
  return {
    title: String(title),
    body: `${library_art_url ? `<img src="${escapeHtml(library_art_url)}" alt="" style="width: 100%; border-radius: 8px">` : ''}
<p>${escapeHtml(description)}</p>
${sermon_audio ? audio : ''}
<p><a href="/episodes/${episode.id}/notes">Take notes</a></p>`,
  }
}

function episode(ask: Ask, church: StoredRecord): Page | undefined {
  const record = ofChurch(ask, 'Episode', ask.params['id'], church)
  return record && episodePage(ask, record)
}

function latestEpisode(ask: Ask, owner: StoredRecord): Page {
  // Destructuring an empty list gives undefined, which selects the "no episodes yet" page below.
  const [latest] = libraryEpisodes(ask, owner)
  return latest ? episodePage(ask, latest) : { title: 'There are no episodes yet' }
}

const notes = (title: string): Page => ({
  title,
  body: '<label>What stays with you? <textarea rows="6"></textarea></label>',
})

export const sermonPages: Area = {
  routes: (on) => {
    const pages: Record<string, (ask: Ask, church: StoredRecord) => Page | undefined> = {
      '/channels': channels,
      '/channels/:channel': channelPage(channel),
      '/channels/:channel/series': channelPage(seriesList),
      '/channels/:channel/series/:id': series,
      '/channels/:channel/episodes': channelPage((ask, owner) => ({
        title: 'All episodes',
        body: episodeLinks(libraryEpisodes(ask, owner)),
      })),
      '/channels/:channel/latest-episode': channelPage(latestEpisode),
      // One of the pages that never say when they are ready.
      '/channels/:channel/latest-notes': channelPage(() => ({ ...notes('Latest notes'), saysWhenReady: false })),
      '/episodes/:id': episode,
      '/episodes/:id/notes': () => notes('Notes'),
      '/me/notes': () => ({ title: 'My notes', body: links([['/me/notes/1', 'On waiting']]), knowsDrafts: false }),
      '/me/notes/:id': () => notes('On waiting'),
    }
    // Every entry goes through pageOf, so all of these routes share the church lookup, the 404 and
    // the surroundings. They are registered for the church host alone.
    for (const [path, content] of Object.entries(pages)) on.get(path, pageOf(content), { host: 'church' })
  },
}
