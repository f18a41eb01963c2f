import { findRecord, type Resource, relationshipOf, resourceOf } from './presentation.ts'
import type { Query } from './query.ts'
import type { Attributes, Reference, StoredRecord } from './record_store.ts'
import type { View } from './record_types.ts'
import { select } from './selection.ts'

type Shape = Pick<Query, 'include' | 'fields'>

const wholeRecord: Shape = { include: [], fields: new Map() }

/** The records on the include paths, each once and none of `records` again. */
function includedWith(records: StoredRecord[], { include, fields }: Shape, view: View): Resource[] {
  const key = ({ type, id }: Reference) => `${type} ${id}`
  const known = new Set(records.map(key))
  const included: Resource[] = []
  for (const path of include) {
    let here = records
    for (const name of path) {
      const references = here.flatMap((record) => relationshipOf(record, name, view) ?? [])
      const unique = new Map(references.map((reference) => [key(reference), reference]))
      here = [...unique.values()].flatMap((reference) => findRecord(view, reference) ?? [])
      for (const record of here) {
        if (known.has(key(record))) continue
        known.add(key(record))
        included.push(resourceOf(record, view, fields))
      }
    }
  }
  return included
}

export function documentOf(record: StoredRecord, view: View, shape: Shape = wholeRecord, meta: Attributes = {}) {
  return { data: resourceOf(record, view, shape.fields), included: includedWith([record], shape, view), meta }
}

/** One page of the records that the query asks for; `address` is the one that was asked. */
export function pageOf(records: StoredRecord[], view: View, query: Query, address: URL, meta: Attributes = {}) {
  const found = select(records, query, view)
  const page = found.slice(query.offset, query.offset + query.perPage)
  const next = query.offset + query.perPage
  return {
    links: {
      self: address.href,
      ...(query.perPage > 0 && next < found.length && { next: addressOfPage(address, next) }),
    },
    data: page.map((record) => resourceOf(record, view, query.fields)),
    included: includedWith(page, query, view),
    meta: { total_count: found.length, count: page.length, ...meta },
  }
}

function addressOfPage(address: URL, offset: number): string {
  const next = new URL(address)
  next.searchParams.set('offset', String(offset))
  return next.href
}
