import { phoneDay } from 'datetime-fmt/phone_day'
import { makeObservable, observable, observableRef, runInAction } from 'mobx'
import { BUILT_IN_PAGES, builtInPageIsPublished } from '@/app-shell/built_in_pages'
import { type Resource, relatedId } from '@/core-services/requests/json_api'
import { PersonStore, type PreparedCheckin } from '@/core-services/session/person_store'
import { CHECK_INS_ROOT, checkInsPath } from '../data/check_ins_path'
import type {
  CheckInAttributes,
  EventLocation,
  Folder,
  GroupEntry,
  HouseholdPeopleEntry,
  PreparedGroup,
  StatusEntry,
} from './prepared_records'
import { anyTimeShows, checkInsOf, isOfPerson, timesOf, withTodaysStatus } from './prepared_rules'
import { versioned } from './versioned_requests'

/**
 * The older way to check in: a check-in is prepared at home, and followed until it is made. No screen prepares one any
 * more, but a phone may still hold one. The steps of preparing lie in `preparing/`.
 */
class Store {
  checkInsOrg: Resource | null = null
  events: Resource[] = []
  selectedEvent: Resource | null = null
  selectedEventLocations: EventLocation[] = []
  locationList: EventLocation[] | null = null
  checkInGroup: GroupEntry[] = []
  householdPeopleList: HouseholdPeopleEntry[] | null = null
  responsiblePeople: Resource[] = []
  checkInByChoices: Pick<Resource, 'id' | 'attributes'>[] = []
  checkingInByPersonId: string | null = null
  checkingInLocations: Resource[] = []
  checkingInTimes: Resource[] = []
  currentPreparedCheckinGroup: PreparedGroup | null = null
  checkinStatus: StatusEntry[] = []

  /** Not observed from here on. */
  checkinsIndexDataLoaded = false
  checkingInEventId: string | null = null
  checkingInLocationIds: string[] = []
  selectedEventPeople: Resource[] = []
  folders: Folder[] = []

  constructor() {
    makeObservable(this, {
      checkInsOrg: observableRef,
      events: observableRef,
      selectedEvent: observableRef,
      selectedEventLocations: observableRef,
      locationList: observableRef,
      checkInGroup: observable,
      householdPeopleList: observableRef,
      responsiblePeople: observableRef,
      checkInByChoices: observableRef,
      checkingInByPersonId: observableRef,
      checkingInLocations: observableRef,
      checkingInTimes: observableRef,
      currentPreparedCheckinGroup: observableRef,
      checkinStatus: observableRef,
    })
  }

  /** Observers see all of these change at once. */
  set(fields: Partial<Store>): void {
    runInAction(() => Object.assign(this, fields))
  }

  get foundCheckins(): CheckInAttributes[] {
    return checkInsOf(PersonStore.preparedCheckin?.data)
  }

  /** Reading it removes a prepared check-in that is of no use any more. */
  get hasPreparedCheckin(): boolean {
    const checkedInTime = PersonStore.preparedCheckin?.checkedInTime
    if (!checkedInTime) return false
    const isOffered = !PersonStore.activeApps || builtInPageIsPublished(BUILT_IN_PAGES.checkIns)
    const isOfToday = phoneDay(new Date(checkedInTime)) === phoneDay()
    if (isOffered && isOfToday && this.anyEventTimesShowing()) return true
    this.resetCheckIn()
    return false
  }

  /** Never fails. A prepared check-in that can't be checked at the moment is kept. */
  async shouldLaunchToPreparedCheck(): Promise<boolean> {
    try {
      if (!this.hasPreparedCheckin) return false
      if ((await this.validatePreparedCheckin()) === 'valid') return true
      this.resetCheckIn()
      return false
    } catch {
      return false
    }
  }

  async validatePreparedCheckin(): Promise<'valid' | 'expired'> {
    await this.fetchCheckInsOrg()
    this.collectCheckingInIds()
    await this.fetchPreparedStatus()
    return this.anyEventTimesShowing() ? 'valid' : 'expired'
  }

  anyEventTimesShowing(): boolean {
    return anyTimeShows(this.foundCheckins, this.checkingInTimes, Date.now())
  }

  collectCheckingInIds(): void {
    const found = this.foundCheckins
    const locationIds = found.flatMap(timesOf).flatMap(({ location_id }) => (location_id ? String(location_id) : []))
    this.checkingInEventId = found.at(-1)?.event_id ?? this.checkingInEventId
    this.checkingInLocationIds = [...new Set([...this.checkingInLocationIds, ...locationIds])]
  }

  async fetchCheckInsOrg(): Promise<void> {
    this.set({ checkInsOrg: (await versioned.get(CHECK_INS_ROOT)).data })
  }

  /** The event's times, the group as the service has it now, and who of it is checked in. */
  async fetchPreparedStatus(): Promise<void> {
    await this.fetchCheckingInTimes()
    await this.fetchCurrentPreparedCheckinGroup(PersonStore.preparedCheckin)
    this.createCheckinStatus()
    await this.updateCheckinStatus()
  }

  async fetchCheckingInTimes(): Promise<void> {
    const { data } = await versioned.get(checkInsPath('events', this.checkingInEventId ?? '', 'event_times'))
    this.set({ checkingInTimes: data })
  }

  async fetchCurrentPreparedCheckinGroup(prepared: PreparedCheckin | null): Promise<void> {
    const personId = PersonStore.person?.id ?? ''
    const path = checkInsPath('people', personId, 'prepared_check_in_groups', prepared?.data.id ?? '')
    this.set({ currentPreparedCheckinGroup: (await versioned.get(path)).data })
  }

  async fetchTodaysCheckins(eventId: string): Promise<Resource[]> {
    const query = 'filter=today&include=check_in_times.location,check_in_times.event_time'
    return (await versioned.get(`${checkInsPath('events', eventId, 'check_ins')}?${query}`)).data
  }

  createCheckinStatus(): void {
    this.set({ checkinStatus: checkInsOf(this.currentPreparedCheckinGroup) })
  }

  async updateCheckinStatus(): Promise<void> {
    const [first] = this.checkinStatus
    if (!first) return
    try {
      const today = await this.fetchTodaysCheckins(first.event_id)
      this.set({ checkinStatus: this.checkinStatus.map((entry) => withTodaysStatus(entry, today)) })
    } catch {
      // The next announced check-in brings another try.
    }
  }

  handleCheckInCreatedPushStreamEvent(checkIn: Resource): void {
    const personId = relatedId(checkIn, 'person')
    const awaited = this.currentPreparedCheckinGroup?.attributes.check_ins_attributes
    if (personId && awaited?.some((entry) => isOfPerson(entry, personId))) this.updateCheckinStatus()
  }

  resetCheckIn(): void {
    // One that stays in storage is found stale again at the next start.
    runInAction(() => PersonStore.removePreparedCheckin()).catch(() => {})
  }

  resetStore(): void {
    this.set({
      checkinsIndexDataLoaded: false,
      checkInsOrg: null,
      events: [],
      selectedEvent: null,
      checkInGroup: [],
      responsiblePeople: [],
      checkInByChoices: [],
      householdPeopleList: null,
    })
  }
}

export const CheckInsStore = new Store()
