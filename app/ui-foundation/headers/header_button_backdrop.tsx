import { Animated, type StyleProp, type ViewStyle } from 'react-native'
import { useHeaderButtonBorderOpacity } from './header_button_border_opacity'

/** Apart from its button: most headers have none, and the first screen needn't load animations for it. */
export function HeaderButtonBackdrop({ style }: { style: StyleProp<ViewStyle> }) {
  return <Animated.View style={[style, { opacity: useHeaderButtonBorderOpacity() }]} />
}
