// The screen: its size, its edges behind notch and system bars, and the system's text size.
// A browser reports no notch and a text size of 1. Journeys set both, and all code sees them where it always looks.
import { Dimensions, type ScaledSize } from 'react-native'
import { offerToTests } from '../testing/test_object'

export { usePageSize as useWindowDimensions } from 'brindo/host'
export { SafeAreaProvider, SafeAreaView, useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context'

/** Spares the provider a first drawing without its children, which only measures. */
export const initialWindowMetrics = {
  frame: { x: 0, y: 0, width: Dimensions.get('window').width, height: Dimensions.get('window').height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
}

let fontScale = 1

// The first listener of all, so that it completes the new size before the others read it.
Dimensions.addEventListener('change', ({ window }: { window: ScaledSize }) => {
  Object.assign(window, { fontScale })
})

offerToTests({
  setFontScale(scale) {
    fontScale = scale
    window.visualViewport?.dispatchEvent(new Event('resize'))
  },
  setSafeArea({ top = 0, right = 0, bottom = 0, left = 0 }) {
    // The safe-area library measures an element that is padded by the browser's own insets, at every new window size.
    const padding = `${top}px ${right}px ${bottom}px ${left}px`
    const rule = document.querySelector('style[data-safe-area]') ?? document.createElement('style')
    rule.setAttribute('data-safe-area', '')
    rule.textContent = `[style*="safe-area-inset"] { padding: ${padding} !important; transition: none !important; }`
    document.head.append(rule)
    window.dispatchEvent(new Event('resize'))
  },
})
