import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useNewestLoad } from '@/app-shell/hooks/use_newest_load'
import { onAppStateChange } from '@/platform/device/app_state'
import { refreshMyKirkway } from '../feed/feed_api'
import { type Feed, unknownFeed } from '../feed/feed_records'

/**
 * Loaded whenever the screen comes to the front, also together with the app. No feed until the first load has ended; a
 * failure keeps the last.
 */
export function useFullFeed() {
  const [feed, setFeed] = useState<Feed>()
  const [loadFailed, setLoadFailed] = useState(false)
  const [isPulled, setIsPulled] = useState(false)
  const beginLoad = useNewestLoad()

  const refresh = useCallback(async () => {
    const isNewest = beginLoad()
    const loaded = await refreshMyKirkway().catch(() => undefined)
    if (!isNewest()) return
    setFeed((shown) => loaded ?? shown ?? unknownFeed)
    setLoadFailed(!loaded)
    setIsPulled(false)
  }, [beginLoad])

  useFocusEffect(
    useCallback(() => {
      setIsPulled(false)
      refresh()
      return onAppStateChange((state) => void (state === 'active' && refresh()))
    }, [refresh]),
  )

  function pull() {
    setIsPulled(true)
    refresh()
  }
  return { feed, loadFailed, isPulled, pull, refresh }
}
