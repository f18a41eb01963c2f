/*
 * Turns stored records into JSON:API documents, either one record or a page of a list. Both go
 * through `resourcesOf`, which walks the include paths and returns the included resources together
 * with the function that presents a record. A page is selected and cut before that, so includes
 * are gathered just for the records on it.
 */
import { findRecord, type Resource, relationshipOf, resourceOf } from './presentation.ts'
import type { Query } from './query.ts'
import type { Attributes, Reference, StoredRecord } from './record_store.ts'
import type { View } from './record_types.ts'
import { select } from './selection.ts'

type Shape = Pick<Query, 'include' | 'fields'>

const wholeRecord: Shape = { include: [], fields: new Map() }

const usualLongestPage = 100

const key = ({ type, id }: Reference) => `${type} ${id}`

/** The records as they go out, and those on the include paths: each once and none of `records` again. */
function resourcesOf(records: StoredRecord[], { include, fields }: Shape, view: View) {
  const reached = new Map<string, StoredRecord>()
  // The relationship names walked from each record, which `resourceOf` keeps even where `fields`
  // would drop them.
  const followed = new Map<string, Set<string>>()
  for (const path of include) {
    let here = records
    for (const name of path) {
      for (const record of here) followed.set(key(record), new Set(followed.get(key(record))).add(name))
      const references = here.flatMap((record) => relationshipOf(record, name, view) ?? [])
      // Many records may refer to the same one; keyed by type and id, it is followed once per
      // step.
      const unique = new Map(references.map((reference) => [key(reference), reference]))
      // A reference whose record cannot be found is dropped here and leads no further.
      here = [...unique.values()].flatMap((reference) => findRecord(view, reference) ?? [])
      for (const record of here) reached.set(key(record), record)
    }
  }
  // This has to wait until all paths are walked, since any step may lead back to one of the main
  // records.
  for (const record of records) reached.delete(key(record))
  const present = (record: StoredRecord): Resource => resourceOf(record, view, fields, followed.get(key(record)))
  return { present, included: [...reached.values()].map(present) }
}

export function documentOf(record: StoredRecord, view: View, shape: Shape = wholeRecord, meta: Attributes = {}) {
  const { present, included } = resourcesOf([record], shape, view)
  return { data: present(record), included, meta }
}

/** One page of the records that the query asks for; `address` is the one that was asked. */
export function pageOf(records: StoredRecord[], view: View, query: Query, address: URL, meta: Attributes = {}) {
  const found = select(records, query, view)
  // The limit comes from the type of the first record found; an empty list gets the usual one.
  const perPage = Math.min(query.perPage, view.types.get(found[0]?.type ?? '')?.longestPage ?? usualLongestPage)
  const next = query.offset + perPage
  const page = found.slice(query.offset, next)
  // With `per_page=0` the next offset would equal the current one, and a client that follows
  // `next` would go round forever.
  const hasMore = perPage > 0 && next < found.length
  const { present, included } = resourcesOf(page, query, view)
  return {
    links: { self: address.href, ...(hasMore && { next: addressOfPage(address, next) }) },
    data: page.map(present),
    included,
    meta: { total_count: found.length, count: page.length, ...(hasMore && { next: { offset: next } }), ...meta },
  }
}

function addressOfPage(address: URL, offset: number): string {
  // Works on a copy, as `set` would otherwise change the caller's URL. The other parameters are
  // carried over to the next page.
  const next = new URL(address)
  next.searchParams.set('offset', String(offset))
  return next.href
}
