import { useEffect } from 'react'
import { BackHandler } from 'react-native'

/** The handler that came last is asked first; the one that returns true ends it. Returns the function that removes it. */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
  return () => subscription.remove()
}

/** `onBackButton` for as long as the component is shown. */
export const useBackButton = (handler: () => boolean) => useEffect(() => onBackButton(handler), [handler])
