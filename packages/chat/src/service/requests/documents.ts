interface Reference {
  type: string
  id: string
}

interface RawRecord extends Reference {
  attributes?: Record<string, unknown>
  relationships?: Record<string, { data?: Reference | Reference[] | null }>
  links?: Record<string, unknown>
}

/** An answer as the service sends it. */
export interface RawDocument<Data = RawRecord | RawRecord[] | null> {
  data?: Data
  included?: RawRecord[]
  meta?: Record<string, unknown>
  links?: Record<string, unknown>
}
export type RawCollection = Required<Pick<RawDocument<RawRecord[]>, 'data' | 'included'>> & RawDocument<RawRecord[]>

/** An answer as the chat reads it: flat records, and all keys in camel case. */
export interface ApiResource<Data> {
  data: Data
  meta: { next?: { idLt?: string; offset?: number | string }; totalCount?: number; count?: number }
  links: Record<string, unknown>
}
export type ApiCollection<Item> = ApiResource<Item[]>

const camelCase = (name: string) => name.replace(/(?!^)_([a-z\d])/g, (_, letter: string) => letter.toUpperCase())

export function camelCaseKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(camelCaseKeys)
  if (typeof value !== 'object' || value === null) return value
  return Object.fromEntries(Object.entries(value).map(([name, member]) => [camelCase(name), camelCaseKeys(member)]))
}

const keyOf = ({ type, id }: Reference) => `${type} ${id}`

/** `above` are the records that led here: following one of them again would never end. */
function flatten(record: RawRecord, included: Map<string, RawRecord>, above: string[]): Record<string, unknown> {
  const { id, type, links, attributes, relationships = {} } = record
  const path = [...above, keyOf(record)]
  const follow = (reference: Reference) => {
    const found = !path.includes(keyOf(reference)) && included.get(keyOf(reference))
    return found ? [flatten(found, included, path)] : []
  }
  const related: Record<string, unknown> = {}
  for (const [name, { data }] of Object.entries(relationships)) {
    if (data === undefined) continue
    if (name === 'reply_root' && !Array.isArray(data)) related['replyRootId'] = data?.id ?? null
    const references = [data ?? []].flat()
    const records = references.flatMap(follow)
    // What wasn't included stays absent, so that merging this record over a fuller one loses nothing.
    if (references.length > 0 && records.length === 0) continue
    related[camelCase(name)] = Array.isArray(data) ? records : (records[0] ?? null)
  }
  return { id, type, ...(camelCaseKeys({ ...(links && { links }), ...attributes }) as object), ...related }
}

export function transformDocument<Data>({ data, included, meta = {}, links = {} }: RawDocument): ApiResource<Data> {
  const byKey = new Map(included?.map((record) => [keyOf(record), record]))
  const flat = (record: RawRecord) => flatten(record, byKey, [])
  return {
    ...(camelCaseKeys({ meta, links }) as Omit<ApiResource<Data>, 'data'>),
    data: (Array.isArray(data) ? data.map(flat) : data && flat(data)) as Data,
  }
}
