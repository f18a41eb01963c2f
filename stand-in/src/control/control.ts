import { localDomains, type RefusalReason } from 'service-contract'
import { type AreaControls, areas } from '../all_areas.ts'
import { addVerifiedContact } from '../areas/sign-in/index.ts'
import { addLoginLink } from '../areas/sign-in/web_sessions.ts'
import { gathered } from '../frame/gathering.ts'
import { churchOrigin } from '../frame/hosts.ts'
import type { SentMessage } from '../frame/mailbox.ts'
import { findRecord, resourceOf } from '../frame/presentation.ts'
import type { NewRecord, RecordChange, Reference, StoredRecord } from '../frame/record_store.ts'
import { oauthAnswer, type Token } from '../frame/tokens.ts'
import type { Change, World } from '../frame/world.ts'
import { sampleAddresses } from '../samples/sample_addresses.ts'
import { scenarioNamed } from '../samples/scenarios.ts'
import type { Disturbance, Disturbances } from './disturbances.ts'
import type { ReceivedRequest, RequestLog } from './request_log.ts'

interface ControlParts {
  world: World
  disturbances: Disturbances
  log: RequestLog
  /** Brings all environments to the beginning of a scenario. */
  restart: (scenario: string) => void
  currentScenario: () => string
  port: () => number
}

/**
 * What tests can do to the service. The same operations answer to `POST /control/<operation>` with their argument as
 * JSON; the host that is asked chooses the network environment.
 */
export type Control = Pick<CommonControl, keyof CommonControl> & AreaControls

export function makeControl(parts: ControlParts): Control {
  const common = new CommonControl(parts)
  const names = Object.getOwnPropertyNames(CommonControl.prototype).filter((name) => name !== 'constructor')
  const own = Object.fromEntries(names.map((name) => [name, common[name as keyof CommonControl].bind(common)]))
  const tables = [own, ...areas.map(({ controls }) => ({ ...controls?.(parts.world) }))]
  return Object.fromEntries(gathered<unknown>('control operations', tables)) as Control
}

class CommonControl {
  #parts: ControlParts

  constructor(parts: ControlParts) {
    this.#parts = parts
  }

  /** Back to the beginning of a scenario: records, clock, planned disturbances and logs. */
  reset({ scenario = this.#parts.currentScenario() }: { scenario?: string } = {}): void {
    this.#parts.restart(scenario)
  }

  /** Makes the next answers of a path fail, wait or break off. */
  disturb(disturbance: Disturbance): void {
    this.#parts.disturbances.plan(disturbance)
  }

  /** Ends all disturbances and lets go the answers that are held. */
  settle(): void {
    this.#parts.disturbances.settle()
  }

  /** The requests received, the oldest first. "*" at the end of the path stands for anything. */
  requests(which: { path?: string; method?: string } = {}): ReceivedRequest[] {
    return this.#parts.log.find(which)
  }

  /** Codes and mails that people would have got. */
  messages({ to }: { to?: string } = {}): SentMessage[] {
    return this.#world.mailbox.messages.filter((message) => to === undefined || message.to === to)
  }

  /** For each route that links can open, a path at which Ann finds something in Grace Church. */
  sampleAddresses() {
    return sampleAddresses(this.#world)
  }

  /** The sessions that the scenario begins with, ready to be stored by the app. */
  sessions() {
    const { signedIn = [], guestOf } = scenarioNamed(this.#parts.currentScenario())
    const sessions = signedIn.map((person) => this.signIn({ person }))
    return guestOf ? [...sessions, this.signIn({ guestOf })] : sessions
  }

  /** A session of a person, or of a guest of a church, without the way through the sign-in screens. */
  signIn({ person: id, guestOf }: { person?: string; guestOf?: string }) {
    const { store, tokens } = this.#world
    const person = id ? store.get('Person', id) : undefined
    const church = person?.church ?? guestOf ?? ''
    const holder = { church, person: person?.id ?? '' }
    const token = tokens.issue(person ? 'person' : 'guest', holder)
    const home = person?.relationships['campus'] ?? store.all('Campus', church)[0]
    const { subdomain } = store.get('Organization', church).attributes
    return {
      token: {
        ...oauthAnswer(token, person && tokens.issue('refresh', holder)),
        ...(person ? { person: { type: 'Person', id: person.id } } : { subdomain }),
      },
      organization: this.find({ type: 'Organization', id: church }),
      campus: home && !Array.isArray(home) ? this.find({ type: 'Campus', id: home.id }) : undefined,
      person: person && this.find(person),
      /** By which the sign-in screens' last step gets a token of its own. */
      contact: person && this.find(addVerifiedContact(this.#world, person)),
    }
  }

  /** The address of a one-time link that signs its visitor in as this person. */
  loginLink({ person }: { person: string }): string {
    const { store, environment } = this.#world
    const record = store.get('Person', person)
    const { subdomain } = store.get('Organization', record.church ?? '').attributes
    return churchOrigin(environment, String(subdomain), String(this.#parts.port())) + addLoginLink(this.#world, record)
  }

  /** Ends tokens: all, or those of a person, a church or a kind. Without a reason they count as expired. */
  endTokens({
    reason = 'expired',
    ...which
  }: { reason?: RefusalReason } & Partial<Pick<Token, 'text' | 'kind' | 'church' | 'person'>> = {}): number {
    return this.#world.tokens.end(reason, which)
  }

  moveClock({ by = 0, to }: { by?: number; to?: string }): void {
    if (to) this.#world.clock.moveTo(new Date(to))
    this.#world.clock.moveBy(by)
  }

  /** A record as the API shows it. */
  find(reference: Reference) {
    const view = this.#world.view(`http://api.${localDomains[this.#world.environment]}:${this.#parts.port()}`)
    const record = findRecord(view, reference)
    return record && resourceOf(record, view)
  }

  add(record: NewRecord): StoredRecord {
    return this.#world.store.add(record)
  }

  change({ type, id, ...change }: Reference & RecordChange): StoredRecord {
    return this.#world.store.change({ type, id }, change)
  }

  remove(reference: Reference): void {
    this.#world.store.remove(reference)
  }

  /** Tells those who listen to the live services that a record has changed. */
  announce({ type, id, change }: Reference & { change: Change }): void {
    this.#world.announce(this.#world.store.get(type, id), change)
  }

  /** An event of any content on a channel of Vexo. */
  publish({ channel, event, data }: { channel: string; event: string; data?: unknown }): void {
    this.#world.vexo.publish(channel, event, () => data)
  }

  /** Who listens to the live services, and on which channels. */
  listeners() {
    return { vexo: this.#world.vexo.connections, pushStream: this.#world.pushStream.connections }
  }

  /** Cuts the connections of both live services. */
  dropListeners(): void {
    this.#world.vexo.drop()
    this.#world.pushStream.drop()
  }

  get #world(): World {
    return this.#parts.world
  }
}
