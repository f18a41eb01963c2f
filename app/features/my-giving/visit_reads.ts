// Reads past the cache: what they give lasts as long as the screen. They are handed functions that tell of their own
// failure and then give null, which leaves what is shown.
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import type { Document, Resource } from '@/core-services/requests/json_api'

/** Undefined until it is there, null while it could not be had. */
export function useVisitRead<Result>(read: () => Promise<Result | null>) {
  const [result, setResult] = useState<Result | null>()
  const lastTurn = useRef(0)

  async function load() {
    const turn = ++lastTurn.current
    setResult((shown) => shown ?? undefined)
    const answer = await read()
    if (turn === lastTurn.current) setResult((shown) => answer ?? shown ?? null)
  }
  const loadFirst = useEffectEvent(load)
  useEffect(() => void loadFirst(), [])
  return [result, load] as const
}

interface VisitPages<Item> {
  records: Item[]
  included: Resource[]
}

/** The same for a list. A page that has failed is asked for again by the next call. */
export function useVisitPages<Item>(readPage: (nextLink?: string) => Promise<Document<Item[]> | null>) {
  // Not in the state: the end can be reached again before the new rows are drawn.
  const nextLink = useRef<string>(undefined)
  const [laterPages, setLaterPages] = useState<Document<Item[]>[]>([])
  const [firstPage, loadFirstPage] = useVisitRead(async () => {
    const page = await readPage()
    nextLink.current = page?.links?.['next']
    return page
  })

  async function loadMoreData() {
    if (!firstPage) return loadFirstPage()
    if (!nextLink.current) return
    const page = await readPage(nextLink.current)
    if (!page) return
    nextLink.current = page.links?.['next']
    setLaterPages((before) => [...before, page])
  }
  const pages = useMemo(() => firstPage && merged([firstPage, ...laterPages]), [firstPage, laterPages])
  return [pages, loadMoreData] as const
}

const merged = <Item>(pages: Document<Item[]>[]): VisitPages<Item> => ({
  records: pages.flatMap(({ data }) => data),
  included: pages.flatMap(({ included }) => included ?? []),
})
