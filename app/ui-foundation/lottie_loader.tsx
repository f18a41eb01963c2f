import { colors, useTheme } from 'brindo'
import { multiplyLightness, toHex } from 'brindo/color-shades'
import { useMemo } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import darkAnimation from '@/assets/loader/dark.json'
import lightAnimation from '@/assets/loader/light.json'
import { VectorAnimation } from '@/platform/drawing/vector_animation'
import { useSpokenLoading } from './use_spoken_loading'

type LottieLoaderProps = {
  style?: StyleProp<ViewStyle>
  /** One slow turn that stops at its end, for one long step such as a payment. */
  timed?: boolean | undefined
}

const firstCycle = [0, 47] as const

/** The app's waiting animation, in shades of the church's colour. */
export function LottieLoader({ style, timed = false }: LottieLoaderProps) {
  const { name, brand } = useTheme()
  const layerColors = useMemo(() => shadesByLayer(brand), [brand])
  useSpokenLoading('loading')
  return (
    <View testID="loading-indicator" style={[styles.loader, style]}>
      <VectorAnimation
        animation={name === 'dark' ? darkAnimation : lightAnimation}
        layerColors={layerColors}
        loop={!timed}
        speed={timed ? 0.14 : 1}
        frames={timed ? firstCycle : undefined}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}

function shadesByLayer(brand: string) {
  const base = toHex(brand) ? brand : colors.turquoise
  const [darker = '', same = '', lighter = ''] = [0.8, 1, 1.2].map((factor) => multiplyLightness(base, factor))
  return { blue: darker, teal: darker, purple: same, red: same, green: lighter, yellow: lighter }
}

const styles = StyleSheet.create({
  loader: { width: '100%', height: '100%' },
})
