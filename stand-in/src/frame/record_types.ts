import type { Attributes, RecordStore, StoredRecord } from './record_store.ts'

/** From where records are looked at: a request, or a connection that gets an event. */
export interface View {
  /** Scheme, host and port that the client used; all addresses in answers begin with it. */
  origin: string
  store: RecordStore
  types: RecordTypes
  now: () => Date
  /** Who asks. Nobody, for a guest and in an event, which goes to all who listen. */
  asker?: StoredRecord | undefined
}

/** Under which names the live services tell of a changed record. */
interface Announced {
  /** "publishing", "check-ins", … */
  area: string
  /** "page", "check_in", … */
  model: string
  /** The channel of Vexo, where it isn't the church's own for this model. */
  channel?: (record: StoredRecord) => string
  /** What events bring along, written as in a request's `include`: ["person", "group.location"]. */
  include?: string[]
}

/** How the records of one type appear in answers. All of it is optional: without, a record shows what is stored. */
export interface RecordType {
  /**
   * The path of `links.self`. `:id` is the record's own id; other words name a relationship or an attribute:
   * "/people/v2/people/:person/emails/:id".
   */
  self?: string
  /**
   * Further links, sent whatever `fields[…]` says: paths written like `self`, or worked out (a path or a whole
   * address; without one the link is left out).
   */
  links?: Record<string, string | ((record: StoredRecord, view: View) => string | undefined)>
  /** The most that `per_page` may ask for, where it isn't 100. */
  longestPage?: number
  /** The stored type behind this one, whose records it shows with the attributes below and no others. */
  shows?: string
  /** The type that answers give, where areas show different sides of the same thing under one name. */
  called?: string
  /** Stored attributes that no answer holds. */
  secret?: string[]
  /** Attributes that are worked out when asked for, beside the stored ones. */
  attributes?: (record: StoredRecord, view: View) => Attributes
  /** Relationships that are worked out when asked for, beside the stored ones. */
  relationships?: Record<string, (record: StoredRecord, view: View) => StoredRecord | StoredRecord[] | undefined>
  announced?: Announced
  /** What `where[name]=value` means where it isn't equality. */
  where?: Record<string, (record: StoredRecord, value: string, view: View) => boolean>
  /** What `filter=name` keeps. */
  filters?: Record<string, (record: StoredRecord, view: View) => boolean>
}

export type RecordTypes = ReadonlyMap<string, RecordType>

/** The relationship of an owner to records that name it: `{ emails: ownedBy('person', 'Email') }`. */
export const ownedBy =
  (relationship: string, type: string) =>
  (owner: StoredRecord, { store }: View): StoredRecord[] =>
    store.owned(type, relationship, owner)
