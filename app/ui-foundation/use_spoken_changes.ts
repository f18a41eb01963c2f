import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { announce } from '@/platform/device/announce'

/** So long a text has to stay: of an amount that is being typed only the last one is said. */
const PAUSE = 700

/** Says what has changed on the screen by itself, or away from what has the focus. An empty text says nothing. */
export function useSpokenChanges(text: string): void {
  const known = useRef(text)
  useEffect(() => {
    if (text === known.current) return undefined
    const timer = setTimeout(() => {
      known.current = text
      if (text) announce(text)
    }, PAUSE)
    return () => clearTimeout(timer)
  }, [text])
}

/** Says how the screen in front stands, if it still does `after` so long. An empty text says nothing. */
export function useSpokenNews(text: string, after = 0): void {
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    if (!text) return undefined
    const isInFront = () => navigation?.isFocused() ?? true
    const timer = setTimeout(() => isInFront() && announce(text), after)
    return () => clearTimeout(timer)
  }, [navigation, text, after])
}
