import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native'

/** Turns once a second, for as long as it is there. */
export const TurningView = ({ style, ...props }: ViewProps) => <View {...props} style={[style, styles.turning]} />

const styles = StyleSheet.create({
  // The browser turns it by itself; the toolkit would do so on the script thread.
  turning: {
    animationKeyframes: [{ from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } }],
    animationDuration: '1s',
    animationTimingFunction: 'linear',
    animationIterationCount: 'infinite',
  } as ViewStyle,
})
