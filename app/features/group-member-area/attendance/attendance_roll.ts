import { type GroupEvent, groupsRequestPost, idSegment, myGroupBaseUrl } from '@/features/group-discovery'
import { eventUrl } from '../events/event_reads'
import { addressOf } from '../events/event_records'
import { keepChange } from '../parts/kept_changes'
import { alertFailure, errorEntriesOf, prepareFailureAlert, withAttributes } from '../parts/writes'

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

/** The marks and the visitors of one event. Every change shows at once, and is taken back when it can't be saved. */
export class AttendanceRoll {
  readonly groupId: string
  visitors: Visitors
  private readonly event: GroupEvent
  private readonly entries = new Map<string, Entry>()
  private readonly listeners = new Set<() => void>()
  private readonly running = new Set<Promise<boolean>>()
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
    if (isSaving) return
    this.note(person, { attended: !attended, isSaving: true })
    const isSaved = await this.mark(person, { attended: !attended })
    if (isSaved) {
      const among = `/events/${this.event.id}/people?`
      keepChange({ among, isMeant: ({ id }) => id === person.id, attributes: { attended: !attended } })
    }
    this.note(person, { attended: isSaved ? !attended : attended, isSaving: false })
  }

  /** Whether the person has got a new role in the recording. */
  async decide(person: EventPerson, decision: 'approve' | 'reject'): Promise<boolean> {
    if (this.entryOf(person.id).application) return false
    this.note(person, { application: 'deciding' })
    const request = `${myGroupBaseUrl(this.groupId)}/applications/${idSegment(person.groupApplicationId)}`
    const isDecided = await this.send(`${request}/${decision}`)
    const outcome = decision === 'approve' ? 'approved' : 'rejected'
    this.note(person, { application: isDecided ? outcome : undefined })
    if (!isDecided || !(this.entryOf(person.id).attended ?? person.attended)) return false
    return this.mark(person, { attended: true, role: decision === 'approve' ? 'member' : 'visitor' })
  }

  async countVisitor(step: 1 | -1): Promise<void> {
    const { updates } = this
    if (this.visitors.count + step < 0) return
    this.addVisitors(step, 1)
    const path = addressOf(this.event, step > 0 ? '/increment_visitors_count' : '/decrement_visitors_count')
    // Only this step: others may have been counted meanwhile.
    if (!(await this.send(path, {}, { quietly: true })) && updates === this.updates) this.addVisitors(-step, -1)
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
    let isSaved = true
    while (isSaved && this.running.size > 0) isSaved = (await Promise.all(this.running)).every(Boolean)
    this.isAwaited = false
    return isSaved
  }

  async commit(): Promise<'committed' | 'committedBefore' | 'failed'> {
    if (!(await this.allSaved())) return 'failed'
    try {
      await groupsRequestPost(addressOf(this.event, '/attendance_recording/commit'), withAttributes())
      return 'committed'
    } catch (error) {
      const entries = await errorEntriesOf(error)
      if (entries.some(({ detail }) => detail === 'Attendance recording has already been committed'))
        return 'committedBefore'
      alertFailure(error)
      return 'failed'
    }
  }

  private mark({ id }: EventPerson, mark: { attended: boolean; role?: string }): Promise<boolean> {
    return this.send(`${eventUrl(this.groupId, this.event.id)}/attendance_recording/set_attendance`, {
      person_id: id,
      ...mark,
    })
  }

  private send(path: string, attributes: object = {}, { quietly = false } = {}): Promise<boolean> {
    const tellOfFailure = prepareFailureAlert()
    const ended = (isSaved: boolean, error?: unknown) => {
      this.running.delete(outcome)
      if (!isSaved && (!quietly || this.isAwaited)) tellOfFailure({ error })
      return isSaved
    }
    const outcome: Promise<boolean> = groupsRequestPost(path, withAttributes(attributes)).then(
      () => ended(true),
      (error) => ended(false, error),
    )
    this.running.add(outcome)
    return outcome
  }

  private note({ id }: EventPerson, change: Entry): void {
    this.entries.set(id, { ...this.entryOf(id), ...change })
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
