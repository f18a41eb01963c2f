import { resetGlobalConfiguration, setGlobalConfiguration } from 'datetime-fmt/configuration'
import { computed, makeObservable, observableRef, reaction, runInAction } from 'mobx'
import { useCallback, useSyncExternalStore } from 'react'
import { sessionGeneration } from '../app-state/session_control'
import { LogManager } from '../monitoring/log_manager'
import type { Document, Resource } from '../requests/json_api'
import { recordAddress } from '../requests/record_address'
import { Request } from '../signed-requests/request'
import {
  type Abilities,
  fetchAppBoot,
  type HomePageRecord,
  type MenuRecord,
  readAppBoot,
  type ThemeSettings,
  type Version,
} from './app_boot'
import { buildFallbackMenu, type MenuItem, withOverflow } from './publishing_menu'

export type { Abilities, HomePageRecord, MenuItem, MenuRecord, ThemeSettings }
export { fetchAppBoot }

/** What the church publishes for the app, and what it allows. */
class Publishing {
  /** Whether the person looks at what the church works on, or at what everybody sees. */
  mode: Version = 'published'
  booted = false
  /** Boots that have failed since the last good one. */
  failedBoots = 0
  features: Record<string, boolean> = {}
  draftHomePage: HomePageRecord | undefined = undefined
  publishedHomePage: HomePageRecord | undefined = undefined
  draftMenu: MenuRecord | undefined = undefined
  publishedMenu: MenuRecord | undefined = undefined
  draftThemeSettings: ThemeSettings | undefined = undefined
  publishedThemeSettings: ThemeSettings | undefined = undefined
  vexoWebsocketUrl: string | undefined = undefined
  /** These two outlive a logout, until the next church is known. */
  kirkwayEnabledCampusIds: string[] = []
  abilities: Abilities = {}

  /** By the key of the page; "published" means that it is shown. Not observed. */
  builtInPages: Record<string, string> = {}

  /** Worked out at each boot: nobody is told when the active areas change. */
  private fallbackMenu: MenuItem[] = []

  constructor() {
    makeObservable<this, 'fallbackMenu'>(this, {
      mode: observableRef,
      booted: observableRef,
      failedBoots: observableRef,
      features: observableRef,
      draftHomePage: observableRef,
      publishedHomePage: observableRef,
      draftMenu: observableRef,
      publishedMenu: observableRef,
      draftThemeSettings: observableRef,
      publishedThemeSettings: observableRef,
      vexoWebsocketUrl: observableRef,
      kirkwayEnabledCampusIds: observableRef,
      abilities: observableRef,
      fallbackMenu: observableRef,
      menuItems: computed({ keepAlive: true }),
    })
  }

  get homePage(): HomePageRecord | undefined {
    return this.mode === 'published' ? this.publishedHomePage : this.draftHomePage
  }

  private get menu(): MenuRecord | undefined {
    return this.mode === 'published' ? this.publishedMenu : this.draftMenu
  }

  /** The entries of the tab bar, and those behind its last tab. */
  get menuItems(): MenuItem[] {
    return this.booted ? withOverflow(this.menu?.attributes.items ?? this.fallbackMenu) : []
  }

  /** The same in draft mode. */
  get startPagePath(): string {
    return this.publishedMenu?.attributes.start_page_path || '/home'
  }

  screenForStartPage(): 'MyKirkway' | 'ChurchHome' {
    return this.menu?.attributes.start_page_path === '/me' ? 'MyKirkway' : 'ChurchHome'
  }

  /** What the church calls a part of the app. */
  labelForURI(uri: string, fallback = ''): string {
    return this.menuItems.find((item) => item.uri === uri)?.label ?? fallback
  }

  /** Reads all of it anew. Rejects when that fails, and changes nothing then. */
  async boot(): Promise<void> {
    const generation = sessionGeneration()
    try {
      const { published, datetimeConfiguration } = readAppBoot(await fetchAppBoot())
      // The answer is the former church's.
      if (generation !== sessionGeneration()) return
      runInAction(() => {
        Object.assign(this, published, { fallbackMenu: buildFallbackMenu(), failedBoots: 0, booted: true })
        setGlobalConfiguration(datetimeConfiguration)
        LogManager.debugEnabled = published.features['ENABLE_debug_mode'] === true
      })
    } catch (error) {
      if (generation === sessionGeneration()) this.failedBoots += 1
      throw error
    }
  }

  /** Forgets the church. */
  reset(): void {
    runInAction(() => {
      Object.assign(this, {
        mode: 'published',
        booted: false,
        failedBoots: 0,
        features: {},
        builtInPages: {},
        draftHomePage: undefined,
        publishedHomePage: undefined,
        draftMenu: undefined,
        publishedMenu: undefined,
        draftThemeSettings: undefined,
        publishedThemeSettings: undefined,
        vexoWebsocketUrl: undefined,
      })
      resetGlobalConfiguration()
      LogManager.debugEnabled = false
    })
  }

  /** Takes over a home page that has been saved or published. One that can't be read changes nothing. */
  async loadHomePageAndUpdateInstance(announced: Document): Promise<void> {
    const slug = announced.data.relationships?.['slug']?.data
    if (!slug || Array.isArray(slug) || slug.id !== 'home') return
    const page = await this.load<HomePageRecord>(announced)
    if (!page) return
    this.draftHomePage = page
    if (page.attributes.version !== 'draft') this.publishedHomePage = page
  }

  async loadMenuAndUpdateInstance(announced: Document): Promise<void> {
    const menu = await this.load<MenuRecord>(announced)
    if (!menu) return
    this.draftMenu = menu
    if (menu.attributes.version !== 'draft') this.publishedMenu = menu
  }

  private async load<Found extends Resource>({ data }: Document): Promise<Found | undefined> {
    const generation = sessionGeneration()
    try {
      const answer = await Request.get(recordAddress(data))
      return generation === sessionGeneration() ? answer.data : undefined
    } catch (error) {
      LogManager.info('publishing_store', 'A changed record could not be read', { type: data.type, error })
      return undefined
    }
  }
}

export const PublishingStore = new Publishing()

/** A field of the store. The component is drawn again whenever it changes. */
export function usePublishingStore<Field extends keyof Publishing>(field: Field): Publishing[Field] {
  const subscribe = useCallback((onChange: () => void) => reaction(() => PublishingStore[field], onChange), [field])
  return useSyncExternalStore(subscribe, () => PublishingStore[field])
}

export const usePublishingStoreMode = (): Version => usePublishingStore('mode')
