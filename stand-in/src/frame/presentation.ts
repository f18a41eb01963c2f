/*
 * Turns stored records into JSON:API resources, and finds records under the types that answers
 * show. A type with `shows` presents records stored under another type: lookups return copies that
 * bear the outer type, and attributes and relationships then come solely from what that type works
 * out. `resourceOf` joins the parts, applies `fields` to attributes and relationships but not to
 * links, and writes types under their `called` names.
 */
import type { Query } from './query.ts'
import type { Attributes, Reference, Related, StoredRecord } from './record_store.ts'
import { refer } from './record_store.ts'
import type { RecordType, View } from './record_types.ts'

export interface Resource extends Reference {
  attributes: Attributes
  relationships: Record<string, { data: Related }>
  links: { self?: string; [name: string]: string | undefined }
}

/** The attributes as they go out, before `fields[…]` is applied. */
export function attributesOf(record: StoredRecord, view: View): Attributes {
  const type = view.types.get(record.type)
  // Worked-out attributes come last and so win over stored ones of the same name. As this is a new
  // object, deleting the secret names below leaves the store untouched.
  const attributes = { ...(type?.shows ? {} : record.attributes), ...type?.attributes?.(record, view) }
  for (const name of type?.secret ?? []) delete attributes[name]
  return withAddresses(attributes, view.origin) as Attributes
}

/** Pictures and files that this service keeps are stored as paths, so that they fit every host and port. */
function withAddresses(value: unknown, origin: string): unknown {
  // Reached for strings at any depth, so `/uploads/a.png` in a list inside an object gets the
  // origin too.
  if (typeof value === 'string') return value.startsWith('/uploads/') ? origin + value : value
  if (Array.isArray(value)) return value.map((item) => withAddresses(item, origin))
  if (value === null || typeof value !== 'object') return value
  return Object.fromEntries(Object.entries(value).map(([name, item]) => [name, withAddresses(item, origin)]))
}

/** A record by the type under which answers show it. */
export function findRecord({ store, types }: View, { type, id }: Reference): StoredRecord | undefined {
  const shows = types.get(type)?.shows
  const record = store.find(shows ?? type, id)
  // The copy bears the outer type, so that later lookups in `types` find that type's entry. It is
  // shallow: its attributes are still the very object that the store holds.
  return record && shows ? { ...record, type } : record
}

/**
 * With a church, its own records and those that belong to no church are returned; without one, all
 * of them.
 */
export function allRecords({ store, types }: View, type: string, church?: string): StoredRecord[] {
  const shows = types.get(type)?.shows
  const records = store.all(shows ?? type, church)
  return shows ? records.map((record) => ({ ...record, type })) : records
}

/**
 * A worked-out relationship takes precedence over a stored one. `undefined` means that there is
 * none of this name, `null` that it is empty; include paths skip both.
 */
export function relationshipOf(record: StoredRecord, name: string, view: View): Related | undefined {
  const type = view.types.get(record.type)
  const workedOut = type?.relationships?.[name]
  if (!workedOut) return type?.shows ? undefined : record.relationships[name]
  const related = workedOut(record, view)
  return Array.isArray(related) ? related.map(refer) : related ? refer(related) : null
}

/**
 * A name may be both stored and worked out; the set lists it once.
 */
function relationshipNames(record: StoredRecord, { types }: View): string[] {
  const type = types.get(record.type)
  const stored = type?.shows ? [] : Object.keys(record.relationships)
  return [...new Set([...stored, ...Object.keys(type?.relationships ?? {})])]
}

/**
 * An open word is looked up as the id, then as a relationship, then as an attribute, and is
 * otherwise left empty. For a concert whose hall is 2, `/halls/:hall` becomes `/halls/2`; of
 * several related records the first counts.
 */
function filledIn(path: string, record: StoredRecord): string {
  const value = (name: string): string => {
    if (name === 'id') return record.id
    const related = record.relationships[name]
    return String((Array.isArray(related) ? related[0]?.id : related?.id) ?? record.attributes[name] ?? '')
  }
  // Encoding keeps a slash or question mark within a value from changing the shape of the path.
  return path.replace(/:([a-z_]+)/g, (_, name: string) => encodeURIComponent(value(name)))
}

function linksOf(record: StoredRecord, view: View): Resource['links'] {
  const { self, links } = view.types.get(record.type) ?? {}
  const all: RecordType['links'] = { ...(self && { self }), ...links }
  const addresses = Object.entries(all).flatMap(([name, link]) => {
    const address = typeof link === 'string' ? filledIn(link, record) : link(record, view)
    // An empty address drops the link. Paths get the origin in front, while full addresses stay as
    // they are.
    return address ? [[name, address.startsWith('/') ? view.origin + address : address]] : []
  })
  return Object.fromEntries(addresses)
}

/**
 * References must use the same outward names as the resources they point to, or clients could not
 * match them with `included`.
 */
function outward(related: Related | undefined, { types }: View): Related {
  const rename = ({ type, id }: Reference): Reference => ({ type: types.get(type)?.called ?? type, id })
  return Array.isArray(related) ? related.map(rename) : related ? rename(related) : null
}

/** `followed` names the relationships that lead to included records: they stay, whatever `fields` says. */
export function resourceOf(
  record: StoredRecord,
  view: View,
  fields: Query['fields'] = new Map(),
  followed?: ReadonlySet<string>,
): Resource {
  const type = view.types.get(record.type)?.called ?? record.type
  // Looked up by the outward name. A type without an entry keeps everything, whereas an empty
  // list, as in `fields[Event]=`, keeps nothing.
  const wanted = fields.get(type)
  const keep = (name: string) => !wanted || wanted.has(name)
  const attributes = Object.entries(attributesOf(record, view)).filter(([name]) => keep(name))
  const relationships = relationshipNames(record, view)
    .filter((name) => keep(name) || followed?.has(name))
    .map((name) => [name, { data: outward(relationshipOf(record, name, view), view) }] as const)
  return {
    type,
    id: record.id,
    attributes: Object.fromEntries(attributes),
    relationships: Object.fromEntries(relationships),
    links: linksOf(record, view),
  }
}
