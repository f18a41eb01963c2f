import type { Options as DatetimeOptions } from 'datetime-fmt/configuration'
import { type Document, isMap, type Reference, type Resource } from '../requests/json_api'
import { requestFromCache } from '../session/restore/startup_cache'
import type { MenuItem } from './publishing_menu'

export type Version = 'draft' | 'published'

export type MenuRecord = Resource<{ version: Version; items: MenuItem[]; start_page_path?: string | null }>
/** A home page that redirects is a web page. */
export type HomePageRecord = Resource<{ version: Version; redirect_uri?: string | null; [name: string]: unknown }>
export type ThemeSettings = Resource<{
  version: Version
  primary_color: string | null
  dark_primary_color: string | null
  theme_enabled: boolean
}>

/** What the person may do in this church. */
export interface Abilities {
  /** "all" or "none" of the viewed pages are counted; any other value counts the home page alone. */
  publishing?: { track_analytics?: string }
  services?: Record<string, boolean>
  people?: Record<string, boolean>
}

interface BootAttributes {
  features?: Record<string, boolean>
  built_in_pages?: Record<string, string>
  vexo_websocket_url?: string
  kirkway_enabled_campus_identifiers?: string[]
  abilities?: Abilities
}

type AppBoot = Document<Resource<BootAttributes>[]>

const relationshipNames = [
  'draft_menu',
  'draft_home_page',
  'draft_theme_settings',
  'published_menu',
  'published_home_page',
  'published_theme_settings',
  'current_organization',
  'current_person',
] as const

function isComplete(document: Document<unknown>): boolean {
  try {
    const { publishedMenu, draftMenu } = readAppBoot(document as AppBoot)
    const menus = [publishedMenu, draftMenu]
    return menus.every((menu) => (menu?.attributes.items ?? []).every(isMap))
  } catch {
    return false
  }
}

/** All that a church publishes for the app, in one answer. */
export const fetchAppBoot = (): Promise<AppBoot> =>
  requestFromCache(
    'PublishingStore.boot',
    `/publishing/v2/app_boot?include=${relationshipNames.join(',')}`,
    { headers: { 'X-CVN-API-Version': '2023-01-06' } },
    { isComplete },
  )

export function readAppBoot({ data: [boot], included }: AppBoot) {
  if (!boot || !isMap(boot.attributes as unknown) || !included) throw new Error('The app boot is not complete')

  function related<Found extends Resource>(name: (typeof relationshipNames)[number]): Found | undefined {
    const [reference] = (boot?.relationships?.[name]?.data ?? []) as Reference[]
    return included?.find(({ type, id }) => type === reference?.type && id === reference.id) as Found | undefined
  }

  const { features, built_in_pages, vexo_websocket_url, kirkway_enabled_campus_identifiers, abilities } =
    boot.attributes
  const church = related<Resource<{ datetime_fmt_configuration?: DatetimeOptions }>>('current_organization')
  return {
    draftHomePage: related<HomePageRecord>('draft_home_page'),
    draftMenu: related<MenuRecord>('draft_menu'),
    draftThemeSettings: related<ThemeSettings>('draft_theme_settings'),
    features: features ?? {},
    builtInPages: built_in_pages ?? {},
    vexoWebsocketUrl: vexo_websocket_url,
    publishedHomePage: related<HomePageRecord>('published_home_page'),
    publishedMenu: related<MenuRecord>('published_menu'),
    publishedThemeSettings: related<ThemeSettings>('published_theme_settings'),
    kirkwayEnabledCampusIds: kirkway_enabled_campus_identifiers ?? [],
    abilities: abilities ?? {},
    dateSettings: church?.attributes.datetime_fmt_configuration,
  }
}
