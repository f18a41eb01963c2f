import { useEffect, useState } from 'react'
import { Animated } from 'react-native'

const INITIAL_ROTATION = 45
const TARGET_ROTATION = 135
const DURATION = 3000
const DELAY = 1000

function createSwing() {
  const rotation = new Animated.Value(INITIAL_ROTATION)
  const turnTo = (toValue: number) =>
    Animated.timing(rotation, { toValue, duration: DURATION, delay: DELAY, useNativeDriver: true })
  return {
    spin: rotation.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] }),
    loop: Animated.loop(Animated.sequence([turnTo(TARGET_ROTATION), turnTo(INITIAL_ROTATION)])),
  }
}

/** The dish looks for a signal: to and fro, with a rest at each end. */
export function useSatelliteAnimation() {
  const [{ spin, loop }] = useState(createSwing)
  useEffect(() => {
    loop.start()
    return () => loop.stop()
  }, [loop])
  return spin
}
