import { makeObservable, observableRef, reaction, runInAction } from 'mobx'
import { useSyncExternalStore } from 'react'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { LogManager } from '@/core-services/monitoring/log_manager'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { statusOf } from '@/core-services/requests/request_errors'
import { issueErrorAlert, rateLimitAlert } from '@/core-services/session/contact_verification'
import { askOutsideChurches } from '@/core-services/signed-requests/outside_churches'
import type { Position } from '@/platform/device/location'
import { fallbackCountry } from './bar/countries'
import { campusesNear, type SearchedPlace } from './campuses_near'
import { runDeveloperCommand } from './developer_commands'
import { LocationManager } from './location_manager'

export interface ChurchSearchState {
  /** By the address field, else by the phone's position. */
  searchByPostalCode: boolean
  geoLocation: Position | null
  /** An address, a city or a postal code. */
  postalCode: string
  churchName: string
  country: string
  /** In the service's order, page after page. */
  campuses: Resource[]
  organizations: Resource[]
  nextPage: string | null
  /** The phone is finding out where it is. */
  locating: boolean
  /** The first page of a search is on its way. */
  loading: boolean
  /** A search has been answered. */
  didSearch: boolean
}

const initialState: ChurchSearchState = {
  searchByPostalCode: true,
  geoLocation: null,
  postalCode: '',
  churchName: '',
  country: fallbackCountry,
  campuses: [],
  organizations: [],
  nextPage: null,
  locating: false,
  loading: false,
  didSearch: false,
}

/** What somebody has entered to find their church, and the campuses found. Handlers always see the latest of it. */
export class ChurchSearch {
  state: ChurchSearchState
  private countryIsChosen = false
  private lastURL: string | null = null
  /** The search that is shown. Answers to earlier ones are dropped. */
  private turn = 0

  readonly subscribe = (onChange: () => void) => reaction(() => this.state, onChange)

  constructor(searchByPostalCode: boolean) {
    this.state = { ...initialState, searchByPostalCode }
    makeObservable(this, { state: observableRef })
  }

  change(changes: Partial<ChurchSearchState>): void {
    runInAction(() => {
      this.state = { ...this.state, ...changes }
    })
  }

  setCountry(country: string): void {
    this.countryIsChosen = true
    this.change({ country, campuses: [], organizations: [] })
  }

  /** What the service takes for the person's country. It may come when they have long chosen and searched. */
  setDefaultCountry(country: string): void {
    if (!this.countryIsChosen) this.change({ country })
  }

  resetSearch(): void {
    this.turn += 1
    this.countryIsChosen = false
    this.change(initialState)
  }

  /** False when an address is needed first. */
  search(): boolean {
    const { searchByPostalCode, geoLocation, postalCode, country, churchName } = this.state
    if (runDeveloperCommand(postalCode)) {
      this.resetSearch()
      return true
    }
    if (!searchByPostalCode) {
      if (geoLocation) this.searchByLocation()
      return true
    }
    if (!postalCode.trim()) return false
    AnalyticsManager.search(`${postalCode},${country},${churchName}`, 'Find Church')
    this.fetchChurches({ zip: `${postalCode},${country}` })
    return true
  }

  async searchByLocation(): Promise<void> {
    const { turn } = this
    this.change({ locating: true })
    await LocationManager.getCurrentPosition((geoLocation) => {
      // Meanwhile they may have typed an address.
      if (turn !== this.turn || this.state.searchByPostalCode) return
      this.change({ geoLocation })
      AnalyticsManager.logSelectContent('Search by location')
      this.fetchChurches({ position: geoLocation })
    })
    this.change({ locating: false })
  }

  async fetchNextPage(): Promise<void> {
    const { nextPage } = this.state
    if (!nextPage || nextPage === this.lastURL) return
    this.lastURL = nextPage
    await this.fetchPage(nextPage)
  }

  private async fetchChurches(place: SearchedPlace): Promise<void> {
    this.turn += 1
    this.lastURL = null
    this.change({ campuses: [], organizations: [], nextPage: null, loading: true, didSearch: false })
    await this.fetchPage(campusesNear(place, this.state.churchName))
  }

  private async fetchPage(address: string): Promise<void> {
    const { turn } = this
    try {
      const page: Document<Resource[]> = await askOutsideChurches(address)
      if (turn === this.turn) this.addPage(page)
    } catch (error) {
      if (turn === this.turn) this.explainFailure(error)
    }
  }

  private addPage({ data, included = [], links }: Document<Resource[]>): void {
    const campuses = [...this.state.campuses, ...data.filter(({ type }) => type === 'Campus')]
    const organizations = [...this.state.organizations, ...included.filter(({ type }) => type === 'Organization')]
    if (campuses.length === 0 && organizations.length === 0) this.logEmptyResult()
    this.change({ campuses, organizations, nextPage: links?.['next'] ?? null, loading: false, didSearch: true })
  }

  private logEmptyResult(): void {
    const { churchName: searchTerm, postalCode, country, searchByPostalCode, geoLocation } = this.state
    const data = { searchTerm, postalCode, country, searchByPostalCode, hasLocation: geoLocation !== null }
    LogManager.warn('find_church', 'User search returned no results', data)
  }

  private explainFailure(failure: unknown): void {
    const { churchName: searchTerm, postalCode, loading } = this.state
    const status = statusOf(failure)
    const error = failure instanceof Error ? failure.message : String(failure)
    LogManager.error('Church search failed', { error, status, searchTerm, postalCode })
    this.change({ loading: false })
    // The end of the list asks again when somebody comes by it once more.
    this.lastURL = null
    if (status === 429) rateLimitAlert()
    // An empty list would say that there are no churches.
    else if (loading) issueErrorAlert()
  }
}

export const useChurchSearchState = (search: ChurchSearch): ChurchSearchState =>
  useSyncExternalStore(search.subscribe, () => search.state)
