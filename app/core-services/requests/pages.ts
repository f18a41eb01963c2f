import type { Document, Resource } from './json_api'

const emptyPages = (): Document<Resource[]> => ({ data: [], included: [], links: {}, meta: {} })

interface PageReader {
  get: (address: string) => Promise<Document<Resource[]>>
}

/** The records of both; all else is the later document's. */
export function combineResults(earlier: Document<Resource[]>, later: Document<Resource[]>): Document<Resource[]> {
  return {
    ...later,
    data: [...(earlier.data ?? []), ...(later.data ?? [])],
    included: [...(earlier.included ?? []), ...(later.included ?? [])],
  }
}

/** Follows a list page by page and makes one document of all. */
export function getAllHandler({ initial = emptyPages(), api }: { initial?: Document<Resource[]>; api: PageReader }) {
  return async function readOn(document: Document<Resource[]>): Promise<Document<Resource[]>> {
    if (!document) return document
    let merged = combineResults(initial, document)
    while (merged.links?.next) merged = combineResults(merged, await api.get(merged.links.next))
    return merged
  }
}
