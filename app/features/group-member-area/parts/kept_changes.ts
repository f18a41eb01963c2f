import { cache } from '@/core-services/query-cache/query_client'
import type { Document, Resource } from '@/core-services/requests/json_api'

type Answer = Partial<Document<Resource | Resource[]>>

interface Change {
  /** A part of the cache keys of the answers that may hold the record. */
  among: string
  isMeant: (record: Resource) => boolean
  attributes: object
}

/** Puts what was saved into the answers that are held: they show until they are read again, however late that is. */
export function keepChange({ among, isMeant, attributes }: Change): void {
  function changed(held: Answer & { pages?: Answer[] }) {
    let isFound = false
    const inRecord = (record: Resource) => {
      if (!isMeant(record)) return record
      isFound = true
      return { ...record, attributes: { ...record.attributes, ...attributes } }
    }
    const inAnswer = (answer: Answer) => {
      if (!answer.data) return answer
      return { ...answer, data: Array.isArray(answer.data) ? answer.data.map(inRecord) : inRecord(answer.data) }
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
