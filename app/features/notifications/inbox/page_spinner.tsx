import { Spinner } from 'brindo'
import { View, type ViewStyle } from 'react-native'

/** Fills the screen, or the height that it is given. */
export function PageSpinner({ style }: { style: ViewStyle }) {
  return (
    <View accessible role="progressbar" aria-label="Loading" style={[style.height === undefined && { flex: 1 }, style]}>
      <Spinner size={50} />
    </View>
  )
}
