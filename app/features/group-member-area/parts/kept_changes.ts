import { cache } from '@/core-services/query-cache/query_client'
import type { Document, Resource } from '@/core-services/requests/json_api'

type Answer = Partial<Document<Resource | Resource[]>>

interface Change {
  /** A part of the cache keys of the answers that may hold the record. */
  among: string
  isMeant: (record: Resource) => boolean
  attributes: object
  relationships?: Resource['relationships']
}

/** Puts what was saved into the answers that are held: they show until they are read again, however late that is. */
export function keepChange({ among, isMeant, attributes, relationships }: Change): void {
  function changed(held: Answer & { pages?: Answer[] }) {
    let isFound = false
    const inRecord = (record: Resource) => {
      if (!isMeant(record)) return record
      isFound = true
      return {
        ...record,
        attributes: { ...record.attributes, ...attributes },
        relationships: { ...record.relationships, ...relationships },
      }
    }
    const inAnswer = (answer: Answer) => {
      const { data, included } = answer
      if (!data) return answer
      return {
        ...answer,
        data: Array.isArray(data) ? data.map(inRecord) : inRecord(data),
        ...(included && { included: included.map(inRecord) }),
      }
    }
    const result = held.pages ? { ...held, pages: held.pages.map(inAnswer) } : inAnswer(held)
    // Nothing, so that the others keep their age.
    return isFound ? result : undefined
  }
  cache.setQueriesData<Answer>(
    { predicate: ({ queryKey }) => JSON.stringify(queryKey).includes(among) },
    (held) => held && changed(held),
  )
}
