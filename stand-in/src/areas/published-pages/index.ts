// What a church publishes for the app: the boot document with menus, home pages and themes.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { pageOf } from '../../frame/documents.ts'
import type { Attributes, RecordStore, Related, StoredRecord } from '../../frame/record_store.ts'
import { refer } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { graceHome, graceHomeDraft, gracePages } from '../../samples/grace_pages.ts'
import { grace, riverside } from '../../samples/sample_churches.ts'

/**
 * A draft and a published state are separate records, told apart by their `version` attribute, so
 * changing one leaves the other as it is.
 */
type Version = 'draft' | 'published'

/**
 * What the builders below have in common. A `version` left out means 'published', by the default
 * in each of them.
 */
interface Published {
  church: string
  version?: Version
}

export interface MenuItem {
  label: string
  icon: string
  uri: string
}

/**
 * Adds a further record and leaves earlier menus in the store; `latestOf` then picks the newest. A
 * given `start_page_path` wins over '/home' because `more` is spread after it. The items come
 * last, and each gets its index as `position`, counted from 0, which replaces a position that it
 * brought along.
 */
export function addMenu(
  world: World,
  { church, version = 'published', items, ...more }: Published & { items: MenuItem[]; start_page_path?: string },
) {
  const attributes = {
    version,
    start_page_path: '/home',
    ...more,
    items: items.map((item, position) => ({ ...item, position })),
  }
  return world.store.add({ type: 'KirkwayMenu', church, attributes })
}

/**
 * The colours are defaults only: `attributes` is spread after them, so a theme given just a
 * `primary_color` keeps the other two values from here.
 */
function addTheme(world: World, { church, version = 'published', ...attributes }: Published & Attributes) {
  const colours = { primary_color: '', dark_primary_color: '', theme_enabled: true }
  return world.store.add({ type: 'ThemeSettings', church, attributes: { version, ...colours, ...attributes } })
}

type NewPage = Published & Attributes & { slug: string }

/**
 * The version and the slug stand in the record twice: as attributes, by which `latestOf` finds it,
 * and as relationships. Both are taken out of the argument first, so the spread of the remaining
 * attributes can replace the title, content or blocks but never these two.
 */
export function addPage(world: World, { church, version = 'published', slug, ...attributes }: NewPage) {
  return world.store.add({
    type: 'Page',
    church,
    attributes: { title: 'Home', content: '', blocks: [], version, slug, ...attributes },
    relationships: { slug: { type: 'Slug', id: slug }, version: { type: 'Version', id: version } },
  })
}

/** Changes a page, or adds it, and tells everybody who looks at it. */
export function publishPage(world: World, { church, version = 'published', slug, ...attributes }: NewPage) {
  // Church, version and slug together say which page is meant. Publishing 'about' therefore leaves
  // a draft of 'about' alone, and if only the draft exists, a published record is added next to
  // it.
  const page = latestOf(world.store, 'Page', { church, version, slug })
  const published = page
    ? world.store.change(page, { attributes })
    : addPage(world, { church, version, slug, ...attributes })
  // A changed page is announced with the same word as a new one, so a listener can't tell the two
  // apart by the event's name.
  world.announce(published, 'created')
  return published
}

/** What the church's own settings of the app say; `features` and `abilities` are changed on the record in tests. */
export function addAppSettings(world: World, church: string, attributes: Attributes = {}) {
  // The record takes the church's id as its own, which is how `appBoot` finds it. Given attributes
  // are spread at the top level only: passing `features` replaces that whole object and doesn't
  // merge with the defaults here.
  return world.store.add({
    type: 'AppSettings',
    id: church,
    church,
    attributes: {
      features: {
        ROLLOUT_add_or_remove_household_members: true,
        ROLLOUT_custom_fields: true,
        ROLLOUT_check_ins_start_over: true,
        ENABLE_client_info: true,
      },
      built_in_pages: Object.fromEntries(builtInPages.map((page) => [page, 'published'])),
      abilities: {
        publishing: { track_analytics: 'all' },
        services: { view_schedule: true, add_blockout: true, email_team_leaders: true },
        people: { directory_privacy_mode_enabled: false, add_or_remove_household_members: true },
      },
      ...attributes,
    },
  })
}

/**
 * Each name becomes a key in `built_in_pages`, as in { calendar: 'published' }. The constant
 * stands below the function that reads it, so `addAppSettings` must not be called while this
 * module is still loading.
 */
const builtInPages = ['calendar', 'check-ins', 'directory', 'giving', 'groups', 'my-kirkway', 'registrations']

/** Menus, themes and pages are there in several versions. The newest record of one counts. */
function latestOf(
  store: RecordStore,
  type: string,
  { church, version, slug }: { church: string; version: Version; slug?: string | undefined },
): StoredRecord | undefined {
  // The newest is the last one that `store.all` lists, so this relies on the store keeping the
  // order in which records were added. Menus and themes are looked up without a slug, and then the
  // version alone decides.
  return store
    .all(type, church)
    .findLast(({ attributes }) => attributes['version'] === version && (!slug || attributes['slug'] === slug))
}

/**
 * The boot record is put together anew for each request and isn't added to the store, so a menu or
 * page published a moment ago is already in the next answer.
 */
function appBoot(ask: Ask) {
  const church = ask.church.id
  // Gives a list with one reference or none, so a church without a draft gets an empty
  // relationship instead of an error.
  const current = (type: string, version: Version, slug?: string): Related => {
    const record = latestOf(ask.store, type, { church, version, slug })
    return record ? [refer(record)] : []
  }
  // The stored settings are spread first, so the two values worked out here win over settings of
  // the same name. A church without settings adds nothing at that point. Replacing only the
  // leading 'http' turns http into ws and https into wss, as the 's' stays where it is.
  // `ask.person` is read only after the token is known to have a person.
  const boot: StoredRecord = {
    type: 'AppBoot',
    id: church,
    attributes: {
      ...ask.store.find('AppSettings', church)?.attributes,
      vexo_websocket_url: `${ask.origin.replace(/^http/, 'ws')}/vexo`,
      kirkway_enabled_campus_identifiers: ask
        .all('Campus')
        .filter(({ attributes }) => attributes['kirkway_app_enabled'])
        .map(({ id }) => id),
    },
    relationships: {
      draft_menu: current('KirkwayMenu', 'draft'),
      draft_home_page: current('Page', 'draft', 'home'),
      draft_theme_settings: current('ThemeSettings', 'draft'),
      published_menu: current('KirkwayMenu', 'published'),
      published_home_page: current('Page', 'published', 'home'),
      published_theme_settings: current('ThemeSettings', 'published'),
      current_organization: [refer(ask.church)],
      current_person: ask.token?.person ? [refer(ask.person)] : [],
    },
  }
  return jsonApi(pageOf([boot], ask, ask.query, ask.url))
}

/**
 * The name may carry a version after an '@': 'about' asks for the published page, 'about@draft'
 * for the draft.
 */
function publishedPage(ask: Ask) {
  const [slug = '', version = 'published'] = (ask.params['name'] ?? '').split('@')
  // Its address is taken, but nothing has been written yet.
  if (slug === 'blank') return jsonApi({})
  // The cast checks nothing at run time. A version that no record has, as in 'home@old', simply
  // finds no page and ends in the 404 below.
  const page = latestOf(ask.store, 'Page', { church: ask.church.id, version: version as Version, slug })
  if (!page) throw new Refusal(404, `There is no page ${slug}`)
  // Any truthy `access` closes the page on this route, whoever asks.
  if (page.attributes['access']) throw new Refusal(403, 'This page is not for everybody')
  return ask.show(page)
}

/**
 * The order here is the order in the menu. The sample draft cuts entries out by index, so moving
 * one changes the draft too.
 */
const menuItems: MenuItem[] = [
  { label: 'Home', icon: 'home', uri: '/home' },
  { label: 'Give', icon: 'giving', uri: '/giving' },
  { label: 'Groups', icon: 'groups', uri: '/groups' },
  { label: 'Check-In', icon: 'check-ins', uri: '/check-ins' },
  { label: 'Events', icon: 'registrations', uri: '/registrations' },
  { label: 'Directory', icon: 'directory', uri: '/directory' },
  { label: 'Calendar', icon: 'calendar', uri: '/calendar' },
  { label: 'Sermons', icon: 'microphone', uri: '/channels' },
  { label: 'About us', icon: 'info-circle', uri: '/pages/about' },
]

const welcome =
  '<h2>Welcome to Riverside Church</h2><p>We are glad that you are here. Join us on Sunday, or find a group near you.</p>'

/** Grace Church has published everything and works on a draft, Riverside little, Harbor nothing. */
function addSamples(world: World): void {
  for (const church of [grace, riverside]) addAppSettings(world, church)
  addMenu(world, { church: grace, items: menuItems })
  // Without index 1, which is Give, the first five are left: Home, Groups, Check-In, Events and
  // Directory, at positions 0 to 4. `toSpliced` works on a copy, so the published menu keeps all
  // its items.
  addMenu(world, { church: grace, version: 'draft', items: menuItems.toSpliced(1, 1).slice(0, 5) })
  addTheme(world, { church: grace, primary_color: '#6A4C93', dark_primary_color: '#A37FD2' })
  addTheme(world, { church: grace, version: 'draft', primary_color: '#A63D40' })
  addTheme(world, { church: riverside, primary_color: '#4C7A45', theme_enabled: false })
  addPage(world, { church: grace, slug: 'home', ...graceHome })
  addPage(world, { church: grace, slug: 'home', version: 'draft', ...graceHomeDraft })
  for (const [slug, page] of Object.entries(gracePages)) {
    addPage(world, { church: grace, slug, ...page })
    addPage(world, { church: grace, slug, version: 'draft', ...page })
  }
  addPage(world, { church: riverside, slug: 'home', content: welcome })
}

export const publishing = {
  // Binds the world, so a caller hands over only the page. The slug is the one thing the type
  // demands; the church falls back to Grace.
  controls: (world) => ({
    /** Changes a page of Grace Church, or of another one, and tells everybody who looks at it. */
    publishPage: ({ church = grace, ...page }: Partial<NewPage> & Pick<NewPage, 'slug'>) =>
      publishPage(world, { church, ...page }),
  }),
  samples: addSamples,
  types: {
    KirkwayMenu: {
      self: '/publishing/v2/kirkway_menus/:id',
      announced: {
        area: 'publishing',
        model: 'kirkway_menu',
        // Vexo's channel has another name than the events on it.
        channel: ({ church }) => `organization-${church}.publishing.kirkway.v2.events.kirkway_app_menu`,
      },
    },
    Page: {
      self: '/publishing/v2/page_versions/:id',
      secret: ['access'],
      announced: { area: 'publishing', model: 'page' },
    },
    ThemeSettings: {
      self: '/publishing/v2/theme_settings/:id',
      announced: { area: 'publishing', model: 'theme_settings' },
    },
    /** A person who looks at drafts: announced as "started" and "finished". */
    DraftMode: { announced: { area: 'publishing', model: 'draft_mode' } },
  },
  // The three paths with `:id` repeat the `self` paths of the types above and have to change
  // together with them.
  routes: (on) => {
    on.get('/publishing/v2/app_boot', appBoot)
    on.get('/publishing/v2/kirkway_menus/:id', (ask) => ask.show(ask.find('KirkwayMenu')))
    on.get('/publishing/v2/page_versions/:id', (ask) => ask.show(ask.find('Page')))
    on.get('/publishing/v2/pages/:name', publishedPage)
    on.get('/publishing/v2/theme_settings/:id', (ask) => ask.show(ask.find('ThemeSettings')))
    // The one name in this list is also the beginning of the menu's channel name above, up to and
    // including 'publishing'.
    on.subscribeTokens('/publishing/v2/vexo_subscribe', ({ church }) => [`organization-${church.id}.publishing`])
  },
} satisfies Area
