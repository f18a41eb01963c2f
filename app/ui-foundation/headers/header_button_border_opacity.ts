import { createContext, useContext } from 'react'
import { Animated } from 'react-native'

export type AnimatedNumber = Animated.Value | Animated.AnimatedInterpolation<number>

/** How dark the discs behind header buttons are. A view with a poster lets them fade as it scrolls. */
export const HeaderButtonBorderOpacityContext = createContext<{ opacity?: AnimatedNumber }>({
  opacity: new Animated.Value(0),
})

export const useHeaderButtonBorderOpacity = () => useContext(HeaderButtonBorderOpacityContext).opacity ?? 0
