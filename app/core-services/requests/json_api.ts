import { type Document, isMap, type Reference, type Relationship, type Resource } from '../app-state/records'

export * from '../app-state/records'

/** For what comes from outside or from storage. */
export const isResource = (value: unknown): value is Resource =>
  isMap(value) && typeof value['id'] === 'string' && value['id'] !== '' && isMap(value['attributes'])

const findIncluded = (included: Resource[] | undefined, { type, id }: Reference) =>
  included?.find((record) => record.type === type && record.id === id)

function resolveRelationship(relationship: Relationship | undefined, included: Resource[] | undefined) {
  const data = relationship?.data
  if (!data) return undefined
  if (!Array.isArray(data)) return findIncluded(included, data)
  const found = data.map((reference) => findIncluded(included, reference)).filter((record) => record !== undefined)
  return found.length > 0 ? found : undefined
}

function resolveRecord<Data>(record: Data, included: Resource[] | undefined): Data {
  const relationships = (record as Resource | null | undefined)?.relationships
  if (!relationships) return record
  const resolved = Object.entries(relationships).map(([name, value]) => [name, resolveRelationship(value, included)])
  return { ...record, ...Object.fromEntries(resolved) }
}

/** Puts the related records from `included` into the records of `data`. */
export function withRelationships<Answer extends Document<unknown> | null | undefined>(document: Answer): Answer {
  if (!document) return document
  const { data, included } = document
  const resolved = Array.isArray(data)
    ? data.map((record) => resolveRecord(record, included))
    : resolveRecord(data, included)
  return { ...document, data: resolved }
}

type Related = Resource | (Resource | undefined)[] | null | undefined

/** A list has a gap where a record isn't included. */
export function getRelationship(
  { data, included = [] }: { data: Pick<Resource, 'relationships'>; included?: Resource[] },
  name: string,
): Related {
  const references = data.relationships?.[name]?.data
  if (!references) return null
  return Array.isArray(references)
    ? references.map((reference) => findIncluded(included, reference))
    : findIncluded(included, references)
}

/** The id of the one record that a relationship names. */
export function relatedId(record: Pick<Resource, 'relationships'> | undefined, name: string): string | undefined {
  const reference = record?.relationships?.[name]?.data
  return Array.isArray(reference) ? undefined : reference?.id
}

/** All records that a relationship names, be it one or many. */
export const referencesOf = (record: Pick<Resource, 'relationships'> | undefined, name: string): Reference[] =>
  [record?.relationships?.[name]?.data ?? []].flat()

export const relatedIds = (record: Pick<Resource, 'relationships'> | undefined, name: string): string[] =>
  referencesOf(record, name).map(({ id }) => id)

export const ofType = <Kind extends Resource = Resource>(records: readonly Resource[] | undefined, type: string) =>
  (records ?? []).filter((record): record is Kind => record.type === type)

/** Pages may overlap when a record is added between two of them. The first one stays. */
export function withoutRepeats<Item extends Reference>(records: readonly Item[]): Item[] {
  const seen = new Set<string>()
  return records.filter(({ type, id }) => !seen.has(`${type} ${id}`) && seen.add(`${type} ${id}`))
}

type RelationshipValue = Relationship | Reference | (Relationship | Reference)[] | null | undefined

const referenceOf = (value: Relationship | Reference) => ('type' in value ? value : (value.data as Reference))

/** As `getRelationship`, for a relationship that the caller holds already. */
export function extractRelationship(
  { included }: { included: Resource[] },
  relationship: RelationshipValue,
): Resource | Resource[] | null | undefined {
  if (!relationship) return null
  const value = !Array.isArray(relationship) && 'data' in relationship ? relationship.data : relationship
  if (!value) return null
  if (!Array.isArray(value)) return findIncluded(included, referenceOf(value))
  return value
    .filter((entry) => entry && referenceOf(entry))
    .map((entry) => findIncluded(included, referenceOf(entry)))
    .filter((record) => record !== undefined)
}

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is found
export function dig(value: any, path: string): any {
  let found = value
  for (const part of path.split('.')) {
    if (!found) return found
    found = found[part]
  }
  return found
}

// biome-ignore lint/suspicious/noExplicitAny: the path decides what is found
export const digWithDefault = (fallback: any, value: any, path: string): any => dig(value, path) || fallback

type ParameterValue = string | number | boolean | null | undefined

/**
 * A zero is left out as every false-like value is; the text "0" is sent. A plain value goes as it stands: escape it. One
 * in a map is escaped here.
 */
export type RequestParameters = Record<string, ParameterValue | ParameterValue[] | Record<string, ParameterValue>>

interface RequestPath {
  path: string
  params?: RequestParameters | undefined
}

function escapeValue(value: ParameterValue): string {
  const text = typeof value === 'string' ? value.trim() : String(value)
  return encodeURI(text).replace(/[&#+]/g, encodeURIComponent)
}

export function getRequestPath({ path, params }: RequestPath): string {
  if (!params) return path
  const items = Object.entries(params).flatMap(([name, value]) => {
    if (!value) return []
    if (typeof value !== 'object') return [`${name}=${value}`]
    return Object.entries(value)
      .filter(([, entry]) => entry)
      .map(([key, entry]) => `${name}[${key}]=${escapeValue(entry)}`)
  })
  return `${path}?${items.join('&')}`
}

export interface CachedRequest extends RequestPath {
  rootKey?: string | undefined
  options?: object | undefined
}

/** The key under which the query cache holds an answer. */
export function getCacheKey({ rootKey, path, params, options }: CachedRequest): (string | object)[] {
  return [rootKey, getRequestPath({ path, params }), options || 'empty'].filter((part) => !!part) as (string | object)[]
}
