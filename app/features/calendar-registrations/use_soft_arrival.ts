import { useEffect } from 'react'
import { LayoutAnimation } from 'react-native'

/** What comes or moves next on a screen that has just loaded does so gently. */
export function useSoftArrival(): void {
  useEffect(() => {
    LayoutAnimation.configureNext({
      duration: 200,
      create: { type: 'linear', property: 'opacity' },
      update: { type: 'easeInEaseOut' },
    })
  }, [])
}
