import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect } from 'react'
import { announce } from '@/platform/device/announce'

/** Who sees nothing move waits so long in silence. */
const SILENCE = 2000

/** Tells who can't see it how the loading of the screen in front stands. */
export function useSpokenLoading(state: 'loading' | 'failed' | undefined): void {
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!state) return undefined
    const say = () => {
      if (navigation?.isFocused() ?? true) announce(state === 'loading' ? 'Loading' : 'Loading has failed')
    }
    const timer = setTimeout(say, state === 'loading' ? SILENCE : 0)
    return () => clearTimeout(timer)
  }, [navigation, state])
}
