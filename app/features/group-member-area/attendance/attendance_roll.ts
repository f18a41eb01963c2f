import { carryOut, type Write } from '@/core-services/query-cache/writes'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import {
  type GroupEvent,
  groupsRequest,
  groupsRequestPost,
  idSegment,
  keepChange,
  myGroupBaseUrl,
} from '@/features/group-discovery'
import { eventUrl, fetchEvent } from '../events/event_reads'
import { addressOf } from '../events/event_records'
import { alertFailure, errorEntriesOf, prepareFailureAlert, withAttributes } from '../parts/writes'
import { keysOfPeople } from './people_list'

export interface EventPerson {
  id: string
  attended: boolean
  avatarUrl: string | undefined
  firstName: string
  lastName: string
  role: string
  /** Of somebody who asks to join. */
  groupApplicationId: string | undefined
  canBeDecided: boolean
}

/** What has happened to a person since the sheet was opened. */
export interface Entry {
  attended?: boolean
  isSaving?: boolean
  /** The service may hold another mark than the one that is shown. */
  isUnsure?: boolean
  application?: 'deciding' | 'approved' | 'rejected' | undefined
}

export type VisitorAttributes = Pick<GroupEvent['attributes'], 'visitors_count' | 'visitors_count_version'>

const untouched: Entry = {}

interface Visitors {
  count: number
  version: number
}

/** What was counted since a record was read: the next sheet may open before it is read again. */
const countedSince = new WeakMap<GroupEvent, Visitors>()

/** The service doesn't tell one counted visitor from another. */
const notToBeFound = () => async () => undefined

type Outcome = { isSaved: true } | { isSaved: false; error: unknown }

/** The marks and the visitors of one event. Every change shows at once, and is taken back when it can't be saved. */
export class AttendanceRoll {
  readonly groupId: string
  visitors: Visitors
  private readonly event: GroupEvent
  private readonly entries = new Map<string, Entry>()
  private readonly listeners = new Set<() => void>()
  private readonly running = new Set<Promise<Outcome>>()
  private isAwaited = false
  /** How often another phone's count has taken the place of this one's. */
  private updates = 0
  private isOpened = false

  constructor(groupId: string, event: GroupEvent) {
    this.groupId = groupId
    this.event = event
    this.visitors = countedSince.get(event) ?? {
      count: event.attributes.visitors_count ?? 0,
      version: event.attributes.visitors_count_version || -1,
    }
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  entryOf = (personId: string): Entry => this.entries.get(personId) ?? untouched

  openRecording(): void {
    if (!this.isOpened) this.send(addressOf(this.event, '/attendance_recording'))
    this.isOpened = true
  }

  async toggle(person: EventPerson): Promise<void> {
    const { isSaving, attended = person.attended } = this.entryOf(person.id)
    if (!isSaving) await this.save(person.id, !attended, attended)
  }

  /** Whether the person has got a new role in the recording. */
  async decide(person: EventPerson, decision: 'approve' | 'reject'): Promise<boolean> {
    if (this.entryOf(person.id).application) return false
    this.note(person.id, { application: 'deciding' })
    const outcome = decision === 'approve' ? 'approved' : 'rejected'
    const request = `${myGroupBaseUrl(this.groupId)}/applications/${idSegment(person.groupApplicationId)}`
    const hasOutcome = async () =>
      (await groupsRequest(request)).data.attributes.approval_status === outcome || undefined
    const { isSaved: isDecided } = await this.send(`${request}/${decision}`, {}, () => hasOutcome)
    this.note(person.id, { application: isDecided ? outcome : undefined })
    if (!isDecided || !(this.entryOf(person.id).attended ?? person.attended)) return false
    return (await this.mark(person.id, { attended: true, role: decision === 'approve' ? 'member' : 'visitor' })).isSaved
  }

  async countVisitor(step: 1 | -1): Promise<void> {
    const { updates } = this
    if (this.visitors.count + step < 0) return
    this.addVisitors(step, 1)
    const path = addressOf(this.event, step > 0 ? '/increment_visitors_count' : '/decrement_visitors_count')
    if ((await this.send(path, {}, notToBeFound, true)).isSaved) return
    // Only this step: others may have been counted meanwhile.
    if (updates === this.updates) this.addVisitors(-step, -1)
    // It may have been counted nevertheless.
    const event = await fetchEvent(this.groupId, this.event.id).catch(() => undefined)
    this.takeVisitorUpdate(event?.data.attributes)
  }

  /** The echo of this phone's own change has no higher version. */
  takeVisitorUpdate = ({ visitors_count: count, visitors_count_version: version }: VisitorAttributes = {}): void => {
    if (typeof count !== 'number' || typeof version !== 'number') return
    if (version <= this.visitors.version) return
    this.updates += 1
    this.showVisitors({ count, version })
  }

  /** Waits for all changes on their way, also those made meanwhile. A failure has been shown by then. */
  async allSaved(): Promise<boolean> {
    this.isAwaited = true
    for (const [personId, { attended = false, isUnsure }] of this.entries) {
      if (isUnsure) this.save(personId, attended, attended)
    }
    let isSaved = true
    while (isSaved && this.running.size > 0) {
      isSaved = (await Promise.all(this.running)).every((outcome) => outcome.isSaved)
    }
    this.isAwaited = false
    return isSaved
  }

  async commit(): Promise<'committed' | 'committedBefore' | 'failed'> {
    if (!(await this.allSaved())) return 'failed'
    const isCommitted = async () => {
      const { data } = await fetchEvent(this.groupId, this.event.id)
      return ['processing', 'complete'].includes(data.attributes.attendance_recording_status ?? '') || undefined
    }
    const submission = {
      send: () => groupsRequestPost(addressOf(this.event, '/attendance_recording/commit'), withAttributes()),
      ifLost: () => isCommitted,
    }
    try {
      await carryOut(submission, undefined)
      return 'committed'
    } catch (error) {
      const entries = await errorEntriesOf(error)
      if (entries.some(({ detail }) => detail === 'Attendance recording has already been committed'))
        return 'committedBefore'
      alertFailure(error)
      return 'failed'
    }
  }

  private async save(personId: string, attended: boolean, before: boolean): Promise<void> {
    this.note(personId, { attended, isSaving: true, isUnsure: false })
    const outcome = await this.mark(personId, { attended })
    if (outcome.isSaved) {
      keepChange({ among: keysOfPeople(this.event), isMeant: ({ id }) => id === personId, attributes: { attended } })
      return this.note(personId, { isSaving: false })
    }
    this.note(personId, { attended: before, isSaving: false, isUnsure: isPassingFailure(outcome.error) })
  }

  private mark(person_id: string, mark: { attended: boolean; role?: string }): Promise<Outcome> {
    const path = `${eventUrl(this.groupId, this.event.id)}/attendance_recording/set_attendance`
    return this.send(path, { person_id, ...mark })
  }

  private send(
    path: string,
    attributes: object = {},
    ifLost: Write<void>['ifLost'] = 'sendAgain',
    isQuiet = false,
  ): Promise<Outcome> {
    const tellOfFailure = prepareFailureAlert()
    const request = { send: () => groupsRequestPost(path, withAttributes(attributes)), ifLost }
    const outcome: Promise<Outcome> = carryOut(request, undefined)
      .then(
        () => ({ isSaved: true }) as const,
        (error) => {
          if (!isQuiet || this.isAwaited) tellOfFailure({ error })
          return { isSaved: false, error } as const
        },
      )
      .finally(() => this.running.delete(outcome))
    this.running.add(outcome)
    return outcome
  }

  private note(personId: string, change: Entry): void {
    this.entries.set(personId, { ...this.entryOf(personId), ...change })
    this.tell()
  }

  private addVisitors(step: number, versions: number): void {
    const { count, version } = this.visitors
    this.showVisitors({ count: Math.max(0, count + step), version: version + versions })
  }

  private showVisitors(visitors: Visitors): void {
    this.visitors = visitors
    countedSince.set(this.event, visitors)
    this.tell()
  }

  private tell(): void {
    for (const listener of [...this.listeners]) listener()
  }
}
