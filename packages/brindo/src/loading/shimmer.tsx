import MaskedView from '@react-native-masked-view/masked-view'
import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentType, type ReactElement, type ReactNode, useEffect, useMemo, useState } from 'react'
import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewProps,
} from 'react-native'
import { useTheme } from '../theme/theme_context'

// The library's own types name one that React Native no longer has.
const Masked = MaskedView as unknown as ComponentType<ViewProps & { maskElement: ReactElement }>

type Size = { width: number; height: number }

/** Lets a highlight run over its children, and only where they are opaque. */
export function Shimmer({ children }: { children?: ReactNode }) {
  const { skeletonStart } = useTheme()
  const [size, setSize] = useState<Size>()
  const mask = useMemo(() => <View style={size}>{children}</View>, [size, children])

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout
    if (width > 0 && height > 0) setSize({ width, height })
  }

  if (!size) return <View onLayout={measure}>{children}</View>
  return (
    <Masked style={size} maskElement={mask}>
      <View style={[StyleSheet.absoluteFill, { backgroundColor: skeletonStart }]} />
      <Highlight />
    </Masked>
  )
}

function Highlight() {
  const { skeletonEnd } = useTheme()
  const { width } = useWindowDimensions()
  const [progress] = useState(() => new Animated.Value(0))

  useEffect(() => {
    const run = Animated.timing(progress, { toValue: 1, duration: 800, easing: Easing.ease, useNativeDriver: true })
    const loop = Animated.loop(run)
    loop.start()
    return () => loop.stop()
  }, [progress])

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-width, width] })
  return (
    <Animated.View style={[styles.highlight, { width, transform: [{ translateX }] }]}>
      <LinearGradient
        colors={[`${skeletonEnd}00`, skeletonEnd, `${skeletonEnd}00`]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  highlight: { position: 'absolute', top: 0, bottom: 0, left: 0 },
})
