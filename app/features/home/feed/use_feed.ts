import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import { appEvents, MY_RSVP_UPDATED, MY_SCHEDULE_CHANGED } from '@/core-services/app-state/app_events'
import { inSession } from '@/core-services/app-state/late_answers'
import { changeHeldData, heldData, holdData, readAgain } from '@/core-services/query-cache/held_answers'
import { useReadBehind } from '@/core-services/query-cache/reads'
import { persistentWork } from '@/core-services/requests/persistent_work'
import { readFeed, refreshMyKirkway } from './feed_api'
import { type Feed, unknownFeed, withoutRequests } from './feed_records'

const feedKey = ['myKirkwayData']

/** Whoever looks at an old feed has been told. The new one comes by itself, without a further alert. */
const replacement = persistentWork(async () => {
  const isOld = () => heldData<Feed>(feedKey)?.loadFailed
  if (!isOld()) return
  const feed = await inSession(readFeed)
  if (isOld()) holdData(feedKey, feed)
})

/** Never fails: the cache would try again, and each try would raise the alert. */
async function loadOrKeep(): Promise<Feed> {
  try {
    return await refreshMyKirkway()
  } catch {
    const held = heldData<Feed>(feedKey) ?? unknownFeed
    if (!held.isUnknown) replacement.runLater()
    return { ...held, loadFailed: true }
  }
}

const reread = () => void readAgain(feedKey)

// An answer may arrive when the screen on which it was given has gone. What it has answered isn't offered again, also
// when the feed can't be read.
appEvents.on(MY_RSVP_UPDATED, reread)
appEvents.on(MY_SCHEDULE_CHANGED, (answeredIds = []) => {
  changeHeldData<Feed>(feedKey, (feed) => withoutRequests(feed, answeredIds))
  reread()
})

/** The same feed on "Me" and on its own screen, read again whenever one of them comes to the front. */
export function useFeed() {
  const { data: feed, refetch } = useReadBehind({ key: feedKey, function: loadOrKeep })
  const isFocused = useIsFocused()
  const wasFocused = useRef(isFocused)
  useEffect(() => {
    if (isFocused && !wasFocused.current) refetch()
    wasFocused.current = isFocused
  }, [isFocused, refetch])
  return { feed, refresh: refetch }
}
