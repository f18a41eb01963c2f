import type { QueryKey } from '@tanstack/react-query'
import { cache } from '@/core-services/query-cache/query_client'
import { type Document, type Resource, withoutRepeats } from '@/core-services/requests/json_api'

type Answer = Partial<Document<Resource | Resource[]>>

interface Change {
  /** How the cache keys of the answers begin that may hold the record. */
  among: QueryKey[]
  isMeant: (record: Resource) => boolean
  attributes?: object
  relationships?: Resource['relationships']
  /** Records that the record is now related to. */
  related?: Resource[]
}

/** Puts what was saved into the answers that are held: they show until they are read again, however late that is. */
export function keepChange({ among, isMeant, attributes, relationships, related = [] }: Change): void {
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
        ...(included && { included: withoutRepeats([...related, ...included.map(inRecord)]) }),
      }
    }
    const result = held.pages ? { ...held, pages: held.pages.map(inAnswer) } : inAnswer(held)
    // Nothing, so that the others keep their age.
    return isFound ? result : undefined
  }
  for (const queryKey of among) cache.setQueriesData<Answer>({ queryKey }, (held) => held && changed(held))
}
