/*
 * Keeps the state of one environment together and tells live listeners of changed records. The
 * store and both live services are made here, while types, tokens, clock and mailbox come from
 * outside. `announce` gives the services a function instead of finished data, so that addresses
 * can be written for each listener's origin.
 */
import { PushStream } from '../live/push_stream.ts'
import { Vexo } from '../live/vexo.ts'
import type { Clock } from './clock.ts'
import { documentOf } from './documents.ts'
import type { Environment } from './hosts.ts'
import type { Mailbox } from './mailbox.ts'
import { resourceOf } from './presentation.ts'
import { RecordStore, type StoredRecord } from './record_store.ts'
import type { RecordTypes, View } from './record_types.ts'
import type { Tokens } from './tokens.ts'

export type Change = 'created' | 'updated' | 'destroyed' | 'started' | 'finished'

interface WorldParts {
  environment: Environment
  types: RecordTypes
  tokens: Tokens
  clock: Clock
  mailbox: Mailbox
}

/** All that one network environment holds. */
export class World {
  readonly environment: Environment
  readonly types: RecordTypes
  readonly tokens: Tokens
  readonly clock: Clock
  readonly mailbox: Mailbox
  readonly store = new RecordStore()
  readonly vexo = new Vexo()
  readonly pushStream: PushStream

  constructor({ environment, types, tokens, clock, mailbox }: WorldParts) {
    this.environment = environment
    this.types = types
    this.tokens = tokens
    this.clock = clock
    this.mailbox = mailbox
    this.pushStream = new PushStream(clock)
  }

  view(origin: string): View {
    // `now` is handed over without its clock, so it must not rely on `this`. No `asker` is set, as
    // events need.
    return { origin, store: this.store, types: this.types, now: this.clock.now }
  }

  /** Tells those who listen that a record has changed, on both live services. */
  announce(record: StoredRecord, change: Change): void {
    const announced = this.types.get(record.type)?.announced
    if (!announced) throw new Error(`Changes of a ${record.type} are not announced.`)
    const name = `${announced.area}.kirkway.v2.events.${announced.model}`
    // For church "1", area "check-ins" and model "check_in" this is
    // "organization-1.check-ins.kirkway.v2.events.check_in".
    const churchChannel = `organization-${record.church}.${name}`
    const channel = announced.channel?.(record) ?? churchChannel
    const shape = { include: (announced.include ?? []).map((path) => path.split('.')), fields: new Map() }
    this.vexo.publish(channel, `${name}.${change}`, (origin) => documentOf(record, this.view(origin), shape))
    // The push stream speaks to whole churches: what concerns one person stays off it.
    if (!channel.startsWith('organization-')) return
    // This uses the church's channel even if the type names another that begins with
    // "organization-".
    this.pushStream.publish(churchChannel, `${name}.${change}`, (origin) => resourceOf(record, this.view(origin)))
  }
}
