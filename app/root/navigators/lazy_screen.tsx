import { type ComponentType, useEffect, useState } from 'react'
import { View } from 'react-native'
import { OverlayView } from '../../ui-foundation/overlay_view'

// biome-ignore lint/suspicious/noExplicitAny: each screen knows the parameters of its routes
export type Screen = ComponentType<any>

/** A phone has its screens at hand: a loader would only flash. */
const PATIENCE = 200

/**
 * A screen that is loaded when it is first drawn, and shows at once from then on. React's own `lazy` keeps its fallback
 * for 300 ms however fast the screen is there, and after a failure never loads it again.
 */
export function lazyScreen(load: () => Promise<Screen>): Screen {
  let loaded: Screen | undefined

  return function LazyScreen(properties: object) {
    const [state, setState] = useState<{ failure?: unknown }>({})

    useEffect(() => {
      if (loaded) return
      load().then(
        (screen) => {
          loaded = screen
          setState({})
        },
        (failure) => setState({ failure: failure ?? new Error('The screen could not be loaded') }),
      )
    }, [])

    if (state.failure) throw state.failure
    const LoadedScreen = loaded
    return LoadedScreen ? <LoadedScreen {...properties} /> : <LateLoader />
  }
}

function LateLoader() {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [])
  return isLate ? <OverlayView isVisible /> : <View style={{ flex: 1 }} />
}
