import { refusalHints } from 'service-contract'
import { type Answer, jsonApi, Refusal } from './answers.ts'
import { documentOf, pageOf } from './documents.ts'
import type { Place } from './hosts.ts'
import { allRecords, findRecord } from './presentation.ts'
import { type Query, readQuery } from './query.ts'
import type { Attributes, RecordStore, Related, StoredRecord } from './record_store.ts'
import type { RecordTypes, View } from './record_types.ts'
import type { Token } from './tokens.ts'
import type { World } from './world.ts'

interface AskParts {
  method: string
  /** As the client wrote it, host and port included. */
  url: URL
  headers: Record<string, string>
  body: Buffer
  place: Place
  world: World
}

/** One request, with what handlers need to answer it. */
export class Ask implements View {
  readonly method: string
  readonly url: URL
  readonly headers: Record<string, string>
  readonly body: Buffer
  readonly place: Place
  readonly world: World
  readonly store: RecordStore
  readonly types: RecordTypes
  readonly now: () => Date
  /** The words of the path that the route leaves open. */
  params: Record<string, string> = {}
  token: Token | undefined

  constructor({ method, url, headers, body, place, world }: AskParts) {
    this.method = method
    this.url = url
    this.headers = headers
    this.body = body
    this.place = place
    this.world = world
    this.store = world.store
    this.types = world.types
    this.now = world.clock.now
  }

  get origin(): string {
    return this.url.origin
  }

  get query(): Query {
    return readQuery(this.url.searchParams)
  }

  /** The area's version that the client speaks, such as "2018-08-01". */
  get version(): string | undefined {
    return this.headers['x-cvn-api-version']
  }

  get church(): StoredRecord {
    return this.store.get('Organization', this.token?.church ?? '')
  }

  get asker(): StoredRecord | undefined {
    return this.token?.person ? this.store.find('Person', this.token.person) : undefined
  }

  /** Who is signed in. Guests are refused. */
  get person(): StoredRecord {
    const person = this.asker
    if (!person) throw new Refusal(401, `Only for people who are signed in (${refusalHints.noAccess})`)
    return person
  }

  get json(): Record<string, unknown> {
    try {
      return this.body.length > 0 ? JSON.parse(this.body.toString()) : {}
    } catch {
      throw new Refusal(400, 'The body is not JSON')
    }
  }

  /** The record that a JSON:API body describes. */
  get input(): { attributes: Attributes; relationships: Record<string, Related> } {
    const data = this.json['data'] as { attributes?: Attributes; relationships?: Record<string, { data: Related }> }
    if (!data || typeof data !== 'object') throw new Refusal(400, 'The body has no data')
    const relationships = Object.entries(data.relationships ?? {}).map(([name, value]) => [name, value?.data ?? null])
    return { attributes: data.attributes ?? {}, relationships: Object.fromEntries(relationships) }
  }

  /** The files of a multipart form. */
  async files(): Promise<File[]> {
    const headers = { 'content-type': this.headers['content-type'] ?? '' }
    const form = await new Response(new Uint8Array(this.body), { headers }).formData().catch(() => {
      throw new Refusal(400, 'The body is not a form')
    })
    // React Native's types know no way through a form's entries.
    return [...(form as unknown as Iterable<[string, unknown]>)].flatMap(([, value]) =>
      value instanceof File ? value : [],
    )
  }

  /** A record of the asker's church, or a 404 answer. */
  find(type: string, id = this.params['id'] ?? ''): StoredRecord {
    const record = findRecord(this, { type, id })
    const foreign = record?.church && this.token?.church && record.church !== this.token.church
    if (!record || foreign) throw new Refusal(404, `There is no ${type} ${id}`)
    return record
  }

  /** All records of a type that the asker's church may see. */
  all(type: string): StoredRecord[] {
    return allRecords(this, type, this.token?.church || undefined)
  }

  /** Answers a page of the records, as `where`, `filter`, `order`, `include`, `fields` and the page ask for. */
  list(records: string | StoredRecord[], meta?: Attributes): Answer {
    const all = typeof records === 'string' ? this.all(records) : records
    return jsonApi(pageOf(all, this, this.query, this.url, meta))
  }

  show(record: StoredRecord, { status = 200, meta }: { status?: number; meta?: Attributes } = {}): Answer {
    return jsonApi(documentOf(record, this, this.query, meta), status)
  }
}
