import { configure, makeObservable, observableRef, runInAction } from 'mobx'
import { dismissKeyboard } from '@/platform/gestures/keyboard'
import { storage } from '@/platform/storage/storage'
import { kwInitialRoutes } from '../app-state/initial_routes'
import { sessionControl, sessionGeneration } from '../app-state/session_control'
import { AnalyticsManager } from '../monitoring/analytics_manager'
import { LogManager } from '../monitoring/log_manager'
import { carryOut, type Write } from '../query-cache/writes'
import { type Document, isMap, type Resource } from '../requests/json_api'
import { pathSegment } from '../requests/path_segment'
import { readAnswer, UnreadableAnswerError } from '../requests/read_answer'
import { unlessGone } from '../requests/request_errors'
import { Uri } from '../requests/uri'
import { Request } from '../signed-requests/request'
import { readStoredJson } from '../stored-values/stored_json'
import { removeStoredValues } from '../stored-values/use_async_storage'
import { keys } from '../tokens/keys'
import { SessionTokenProvider } from '../tokens/session_token_provider'
import { type AfterLoginTask, carryOutTasks } from './after_login_tasks'
import { fullNameForPerson, getAge, initials, ofLoginAge } from './person_names'
import { makePersonData, type PersonRecord } from './person_record'
import {
  CoverTheFeeKey,
  LastHeightsKey,
  OwedTasksKey,
  PersonStoreKeys,
  ProfileRowsKey,
  SelectedPaymentMethodIdKey,
} from './person_store_keys'
import {
  createNewItem,
  deleteItem,
  fetchPerson,
  type ProfileItemKind,
  updateItem,
  updatePersonProfile,
  uploadPhoto,
} from './profile_requests'
import { clearStartupCache } from './restore/startup_cache'
import { type CampusRecord, loadCampus, loadPerson } from './session_loaders'

// Whoever learns something about the session assigns the fields of the store as they are.
configure({ enforceActions: 'never' })

/** The answer to the check-in that somebody has prepared at home. */
export interface PreparedCheckin extends Document {
  /** A text when it comes from storage. */
  checkedInTime: Date | string
  instantCheckin: boolean
}

const nobody = { data: { id: null } }

const profileErasure: Pick<Write<PersonRecord>, 'send' | 'ifLost'> = {
  async send({ id, attributes, addresses = [], emails = [], phoneNumbers = [] }) {
    await updatePersonProfile(id, {
      attributes: {
        first_name: attributes.first_name,
        last_name: attributes.last_name?.charAt(0) ?? '',
        gender: '',
        medical_notes: '',
        avatar: null,
        given_name: null,
        middle_name: null,
        nickname: null,
        birthdate: null,
        anniversary: null,
        grade: null,
        graduation_year: null,
      },
      relationships: { marital_status: nobody, name_prefix: nobody, name_suffix: nobody, gender: nobody },
    })
    const items = [...addresses, ...emails, ...phoneNumbers]
    await Promise.all(items.map((item) => deleteItem(id, item.type as ProfileItemKind, item.id).catch(unlessGone)))
  },
  ifLost: 'sendAgain',
}

const primaryOf = (items: Resource[] | undefined) => items?.find(({ attributes }) => attributes['primary'])

const personalSettings = [
  SelectedPaymentMethodIdKey,
  CoverTheFeeKey,
  ProfileRowsKey,
  LastHeightsKey,
  OwedTasksKey,
  PersonStoreKeys.PreparedCheckinKey,
]

/** A logout goes on whatever fails. */
async function attempt(failureMessage: string, work: () => unknown): Promise<void> {
  try {
    await work()
  } catch (error) {
    LogManager.error(error, { message: failureMessage })
  }
}

/** Who uses the app, and in which church. */
class CurrentPerson {
  organization: Resource | null = null
  campus: CampusRecord | null = null
  /** Nobody in guest mode. */
  person: PersonRecord | null = null
  isLoggedIn = false
  /** These two outlive a logout. */
  lastLoggedInOrg: Resource | null = null
  lastLoggedInCampus: CampusRecord | null = null
  hasPreparedCheckin = false
  /** The areas of the service that the church uses. */
  activeApps: Resource[] | null = null

  /** No screen is drawn anew for a change of this, nor of what follows. */
  preparedCheckin: PreparedCheckin | null = null
  afterLoginTasks: AfterLoginTask[] = []
  private executedTasks = Promise.resolve()
  /** An older answer never replaces a newer one. */
  private lastRead = 0
  private shownRead = 0
  uploadingPhoto = false
  /** The screen's, from before it was turned up for a bar code. */
  brightness: unknown = null

  readonly fullNameForPerson = fullNameForPerson
  readonly initials = initials
  readonly getAge = getAge
  readonly ofLoginAge = ofLoginAge
  readonly makePersonData = makePersonData

  readonly fetchPerson = fetchPerson
  readonly createNewItem = createNewItem
  readonly deleteItem = deleteItem
  readonly updateItem = updateItem
  readonly updatePersonProfile = updatePersonProfile

  constructor() {
    makeObservable(this, {
      organization: observableRef,
      campus: observableRef,
      person: observableRef,
      isLoggedIn: observableRef,
      lastLoggedInOrg: observableRef,
      lastLoggedInCampus: observableRef,
      hasPreparedCheckin: observableRef,
      activeApps: observableRef,
    })
  }

  get personId(): string | null {
    return this.person?.id ?? null
  }

  get organizationId(): string | null {
    return this.organization?.id ?? null
  }

  /** As in an address, which has no capitals. */
  get orgSubdomain(): string | null {
    return this.organization?.attributes['subdomain']?.trim().toLowerCase() || null
  }

  get churchName(): string | null {
    return this.organization?.attributes['name'] ?? null
  }

  get primaryEmail(): string | null {
    return primaryOf(this.person?.emails)?.attributes['address'] ?? null
  }

  get primaryPhoneNumber(): string | null {
    return primaryOf(this.person?.phoneNumbers)?.attributes['number'] ?? null
  }

  get organizationCountryCode(): string {
    return (this.organization?.attributes['country'] || 'US').toUpperCase()
  }

  get organizationCurrencyCode(): string {
    return (this.organization?.attributes['currency'] || 'USD').toUpperCase()
  }

  /** The church's record of an area of the service, if it uses that. */
  appIsActive(name: string): Resource | false | undefined {
    return this.activeApps ? this.activeApps.find(({ attributes }) => attributes['name'] === name) : false
  }

  saveLastLoggedInData(): void {
    runInAction(() => {
      this.lastLoggedInOrg = this.organization
      this.lastLoggedInCampus = this.campus
    })
  }

  clearLastLoggedInData(): void {
    runInAction(() => {
      this.lastLoggedInOrg = null
      this.lastLoggedInCampus = null
    })
  }

  resetUserData(): void {
    runInAction(() => {
      this.person = null
      this.organization = null
      this.campus = null
      this.isLoggedIn = false
      this.preparedCheckin = null
      this.hasPreparedCheckin = false
    })
  }

  /** Forgets the person and their tokens on this phone. The saved sessions stay. */
  async logout(): Promise<void> {
    await attempt('Error dismissing the keyboard', dismissKeyboard)
    await attempt('Error clearing session token', SessionTokenProvider.clear)
    await attempt('Error clearing stored key', keys.clear)
    this.resetUserData()
    // Typed by whoever signed in before: it must not become the next person's address.
    this.afterLoginTasks = []
    await this.forgetStoredData()
  }

  /** What lies in storage beside the session's records. */
  async forgetStoredData(): Promise<void> {
    clearStartupCache()
    await attempt('Error removing personal settings', () => removeStoredValues(personalSettings))
  }

  /** For a church or campus that can no longer be used. */
  async forceUserToLogBackIn(reason: string): Promise<void> {
    const storedKey = await keys.getStoredKey().catch(() => undefined)
    LogManager.warn('PersonStore', 'forceUserToLogBackIn', {
      reason,
      hasToken: !!storedKey,
      hasOrg: !!this.organization,
      hasPerson: !!this.person,
      isLoggedIn: this.isLoggedIn,
    })
    AnalyticsManager.logError('PersonStore', { error_data: 'forceUserToLogBackIn' })
    this.clearLastLoggedInData()
    await attempt('Error deleting the saved session', sessionControl().deleteSessionForCurrentUser)
    await sessionControl().logoutCurrentPerson(kwInitialRoutes.findChurch)
  }

  async savePreparedCheckin(preparedCheckin: PreparedCheckin): Promise<void> {
    this.preparedCheckin = preparedCheckin
    this.hasPreparedCheckin = true
    await storage.set(PersonStoreKeys.PreparedCheckinKey, JSON.stringify(preparedCheckin))
  }

  async removePreparedCheckin(): Promise<void> {
    this.preparedCheckin = null
    this.hasPreparedCheckin = false
    await storage.remove(PersonStoreKeys.PreparedCheckinKey)
  }

  async loadPreviousLoginData(): Promise<void> {
    this.preparedCheckin = (await readStoredJson<PreparedCheckin>(PersonStoreKeys.PreparedCheckinKey, isMap)) ?? null
    LogManager.info('startup', 'Loaded previous login data', { hasPreparedCheckin: !!this.preparedCheckin })
  }

  /** For who has chosen another campus for themselves: the app goes by it from now on, if it may be used there. */
  async moveToCampus(campusId: string): Promise<void> {
    const generation = sessionGeneration()
    if (campusId === this.campus?.id || !(await this.isValidCampus(campusId))) return
    const campus = await loadCampus(campusId)
    if (generation === sessionGeneration()) this.campus = campus
  }

  /** Whether the church still offers the app at the campus. */
  async isValidCampus(campusId = this.campus?.id): Promise<boolean> {
    LogManager.info('startup', 'Checking if campus is valid', { campus: campusId ?? 'undefined' })
    if (!campusId) return false
    const address = Uri.api(`/global/v2/campuses/${pathSegment(campusId)}?where[include_hidden]=1`)
    const { data } = await readAnswer(await Request.ensureOk(await Request.signedGlobal(address)))
    const isEnabled: unknown = data?.attributes?.kirkway_app_enabled
    if (typeof isEnabled !== 'boolean') throw new UnreadableAnswerError()
    return isEnabled
  }

  /** Of several e-mail addresses typed on the way through the sign-in only the last is meant. */
  addAfterLoginTask(task: AfterLoginTask): void {
    this.afterLoginTasks = [...this.afterLoginTasks.filter(({ type }) => type !== task.type), task]
  }

  /** Nobody waits for it. What can't be done now waits for the next time that the home is opened. */
  executeAfterLoginTasks(): void {
    // One after the other: the next finds what the one before has left over.
    this.executedTasks = this.executedTasks.then(async () => {
      const { personId, afterLoginTasks } = this
      if (!personId) return
      this.afterLoginTasks = []
      const hasChanged = await carryOutTasks(personId, afterLoginTasks)
      if (hasChanged) await this.updateCurrentPersonsProfile().catch(() => {})
    })
  }

  /** Reads the signed-in person again, and saves the session with what has changed. */
  async updateCurrentPersonsProfile(): Promise<void> {
    if (!this.personId) return
    const generation = sessionGeneration()
    this.lastRead += 1
    const turn = this.lastRead
    const person = await loadPerson(this.personId)
    if (generation !== sessionGeneration() || turn < this.shownRead) return
    this.shownRead = turn
    this.person = person
    await sessionControl().loginCurrentPerson()
  }

  async fetchRemoteOfAge(): Promise<boolean> {
    await this.updateCurrentPersonsProfile()
    return !this.person || ofLoginAge(this.person)
  }

  uploadProfilePhoto(uri: string): Promise<Response> {
    this.uploadingPhoto = true
    return uploadPhoto(uri)
  }

  /** Takes all but the name out of the current person's profile. */
  async deleteUserData(): Promise<void> {
    if (this.person) await carryOut(profileErasure, this.person)
  }
}

export const PersonStore = new CurrentPerson()
