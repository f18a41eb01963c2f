import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { useCache } from '@/core-services/query-cache/cache_hooks'
import { cache } from '@/core-services/query-cache/query_client'
import { refreshMyKirkway } from '../feed/feed_api'
import { type Feed, unknownFeed } from '../feed/feed_records'
import { useReloadOnPull } from './refresh_context'

const feedKey = ['myKirkwayData']

/** Never fails: the cache would try again, and each try would raise the alert. */
const loadOrKeep = () => refreshMyKirkway().catch(() => cache.getQueryData<Feed>(feedKey) ?? unknownFeed)

/** No feed until the first load has ended. */
export function useHomeFeed() {
  const { data: feed, refetch } = useCache({ key: feedKey, function: loadOrKeep })
  useReloadOnPull(refetch)

  // The screens above the home answer requests and tell nobody.
  const isFocused = useIsFocused()
  const wasFocused = useRef(isFocused)
  useEffect(() => {
    if (isFocused && !wasFocused.current) refetch()
    wasFocused.current = isFocused
  }, [isFocused, refetch])

  return { feed, refresh: () => void refetch() }
}
