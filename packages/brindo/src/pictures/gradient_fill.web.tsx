import { View } from 'react-native'
import type { GradientFillProps } from './gradient_fill_props'

/** The angle is that of a usual button's diagonal, so that nothing has to be measured first. */
export function GradientFill({ colors: [start, end], style, ...props }: GradientFillProps) {
  const backgroundImage = `linear-gradient(100deg, ${start} 10%, ${end} 90%)`
  return <View {...props} style={[{ backgroundImage }, style]} />
}
