import {
  type Options as DatetimeOptions,
  resetGlobalConfiguration,
  setGlobalConfiguration,
} from 'datetime-fmt/configuration'
import { computed, makeObservable, observableRef, reaction, runInAction } from 'mobx'
import { useCallback, useSyncExternalStore } from 'react'
import { sessionGeneration } from '../app-state/session_control'
import { LogManager } from '../monitoring/log_manager'
import type { Document, Resource } from '../requests/json_api'
import { isPassingFailure } from '../requests/passing_failure'
import { recordAddress } from '../requests/record_address'
import { PersonStore } from '../session/person_store'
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
import { dateFormatsOf } from './date_formats'
import { buildFallbackMenu, type MenuItem, withOverflow } from './publishing_menu'

export type { Abilities, HomePageRecord, MenuItem, MenuRecord, ThemeSettings }
export { fetchAppBoot }

/** What the church publishes for the app, and what it allows. */
class Publishing {
  /** Whether the person looks at what the church works on, or at what everybody sees. */
  mode: Version = 'published'
  booted = false
  /** Reads that have failed since the last good boot. */
  failures = 0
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

  private dateSettings: DatetimeOptions | undefined = undefined

  private reads = 0
  /** By field: the read that it comes from. */
  private readonly shownReads = new Map<string, number>()

  constructor() {
    makeObservable<this, 'dateSettings'>(this, {
      mode: observableRef,
      booted: observableRef,
      failures: observableRef,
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
      dateSettings: observableRef,
      menuItems: computed({ keepAlive: true }),
    })
    reaction(
      () => dateFormatsOf(PersonStore.organization, this.dateSettings),
      (formats) => {
        resetGlobalConfiguration()
        setGlobalConfiguration(formats)
      },
    )
  }

  get homePage(): HomePageRecord | undefined {
    return this.mode === 'published' ? this.publishedHomePage : this.draftHomePage
  }

  private get menu(): MenuRecord | undefined {
    return this.mode === 'published' ? this.publishedMenu : this.draftMenu
  }

  /** The entries of the tab bar, and those behind its last tab. */
  get menuItems(): MenuItem[] {
    return this.booted ? withOverflow(this.menu?.attributes.items ?? buildFallbackMenu()) : []
  }

  /** Of the published menu, also while the person looks at the church's draft. */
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
    const show = await this.read()
    show()
  }

  /** The same for who has something to do before it may show. The function that shows it fails if the reading has. */
  async read(): Promise<() => void> {
    const generation = sessionGeneration()
    const read = this.beginRead()
    const [outcome] = await Promise.allSettled([fetchAppBoot().then(readAppBoot)])
    return () => {
      // Or the answer is the former church's.
      const isCurrent = generation === sessionGeneration()
      if (outcome.status === 'rejected') {
        if (isCurrent) this.failures += 1
        throw outcome.reason
      }
      if (!isCurrent) return
      runInAction(() => {
        this.takeOver(read, outcome.value)
        Object.assign(this, { failures: 0, booted: true })
        LogManager.debugEnabled = this.features['ENABLE_debug_mode'] === true
      })
    }
  }

  private beginRead(): number {
    this.reads += 1
    return this.reads
  }

  /** Answers don't come in the order of their questions: what was asked for later is shown already, and stays. */
  private takeOver(read: number, answer: object): void {
    runInAction(() => {
      for (const [field, value] of Object.entries(answer)) {
        if (read < (this.shownReads.get(field) ?? 0)) continue
        this.shownReads.set(field, read)
        Reflect.set(this, field, value)
      }
    })
  }

  /** Forgets the church. */
  reset(): void {
    runInAction(() => {
      Object.assign(this, {
        mode: 'published',
        booted: false,
        failures: 0,
        features: {},
        builtInPages: {},
        draftHomePage: undefined,
        publishedHomePage: undefined,
        draftMenu: undefined,
        publishedMenu: undefined,
        draftThemeSettings: undefined,
        publishedThemeSettings: undefined,
        vexoWebsocketUrl: undefined,
        dateSettings: undefined,
      })
      LogManager.debugEnabled = false
    })
  }

  /** Takes over a home page that has been saved or published. One that can't be read changes nothing. */
  async loadHomePageAndUpdateInstance(announced: Document): Promise<void> {
    const slug = announced.data.relationships?.['slug']?.data
    if (!slug || Array.isArray(slug) || slug.id !== 'home') return
    await this.load<HomePageRecord>(announced, (page) =>
      page.attributes.version === 'draft' ? { draftHomePage: page } : { draftHomePage: page, publishedHomePage: page },
    )
  }

  async loadMenuAndUpdateInstance(announced: Document): Promise<void> {
    await this.load<MenuRecord>(announced, (menu) =>
      menu.attributes.version === 'draft' ? { draftMenu: menu } : { draftMenu: menu, publishedMenu: menu },
    )
  }

  /** Colours of a draft are another record than those that everybody sees. */
  async loadThemeAndUpdateInstance(announced: Document): Promise<void> {
    await this.load<ThemeSettings>(announced, (theme) =>
      theme.attributes.version === 'draft' ? { draftThemeSettings: theme } : { publishedThemeSettings: theme },
    )
  }

  private async load<Found extends Resource>({ data }: Document, fieldsOf: (record: Found) => object): Promise<void> {
    const generation = sessionGeneration()
    const read = this.beginRead()
    try {
      const answer = await Request.get(recordAddress(data))
      if (generation === sessionGeneration()) this.takeOver(read, fieldsOf(answer.data))
    } catch (error) {
      LogManager.info('publishing_store', 'A changed record could not be read', { type: data.type, error })
      // Nobody announces the change again: a counted failure has all of it read anew.
      if (generation === sessionGeneration() && isPassingFailure(error)) this.failures += 1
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
