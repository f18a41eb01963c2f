import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { onAppStateChange } from '@/platform/device/app_state'
import { useFeed } from '../feed/use_feed'

/** Read again also when the app comes to the front with this screen. No feed until the first load has ended. */
export function useFullFeed() {
  const { feed, refresh } = useFeed()
  const [isPulled, setIsPulled] = useState(false)
  useFocusEffect(useCallback(() => onAppStateChange((state) => void (state === 'active' && refresh())), [refresh]))

  function pull() {
    setIsPulled(true)
    refresh().finally(() => setIsPulled(false))
  }
  return { feed, isPulled, pull }
}
