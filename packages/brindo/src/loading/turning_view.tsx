import { useEffect, useState } from 'react'
import { Animated, Easing, type ViewProps } from 'react-native'

/** Turns once a second, for as long as it is there. */
export function TurningView({ style, ...props }: ViewProps) {
  const [turn] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const once = Animated.timing(turn, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver: true })
    const loop = Animated.loop(once)
    loop.start()
    return () => loop.stop()
  }, [turn])

  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  return <Animated.View {...props} style={[style, { transform: [{ rotate }] }]} />
}
