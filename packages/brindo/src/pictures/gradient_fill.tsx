import { LinearGradient } from 'expo-linear-gradient'
import type { GradientFillProps } from './gradient_fill_props'

/** Runs from the top left to the bottom right. */
export const GradientFill = (props: GradientFillProps) => (
  <LinearGradient start={{ x: 0.1, y: 0.1 }} end={{ x: 0.9, y: 0.9 }} {...props} />
)
