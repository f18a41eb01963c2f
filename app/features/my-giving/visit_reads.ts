// Reads past the cache: what they give lasts as long as the screen. They are handed functions that tell of their own
// failure and then give null, which leaves what is shown.
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { Document, Resource } from '@/core-services/requests/json_api'

export function useVisitRead<Result>(read: () => Promise<Result | null>) {
  const [result, setResult] = useState<Result>()
  const lastTurn = useRef(0)

  async function load() {
    const turn = ++lastTurn.current
    const answer = await read()
    if (answer && turn === lastTurn.current) setResult(answer)
  }
  const loadFirst = useEffectEvent(load)
  useEffect(() => void loadFirst(), [])
  return [result, load] as const
}

export interface VisitPages<Item> {
  records: Item[]
  included: Resource[]
}

/** Undefined until the first page is there. A later page that has failed is asked for again by the next call. */
export function useVisitPages<Item>(readPage: (nextLink?: string) => Promise<Document<Item[]> | null>) {
  const [pages, setPages] = useState<VisitPages<Item>>()
  // Not in the state: the end can be reached again before the new rows are drawn.
  const nextLink = useRef<string>(undefined)

  async function load() {
    const page = await readPage(nextLink.current)
    if (!page) return
    nextLink.current = page.links?.['next']
    setPages((before) => ({
      records: [...(before?.records ?? []), ...page.data],
      included: [...(before?.included ?? []), ...(page.included ?? [])],
    }))
  }
  const loadFirst = useEffectEvent(load)
  useEffect(() => void loadFirst(), [])

  function loadMoreData() {
    if (nextLink.current) load()
  }
  return [pages, loadMoreData] as const
}
