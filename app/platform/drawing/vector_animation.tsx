import LottieView from 'lottie-react-native'
import { type ComponentRef, useEffect, useRef } from 'react'
import type { VectorAnimationProps } from './vector_animation_props'

export function VectorAnimation(props: VectorAnimationProps) {
  const { animation, layerColors, loop = true, speed = 1, frames, style } = props
  const view = useRef<ComponentRef<typeof LottieView>>(null)

  // biome-ignore lint/correctness/useExhaustiveDependencies: another file or tempo starts from the beginning
  useEffect(() => {
    view.current?.play(frames?.[0], frames?.[1])
  }, [animation, loop, speed, frames])

  return (
    <LottieView
      ref={view}
      source={animation}
      colorFilters={Object.entries(layerColors).map(([keypath, color]) => ({ keypath, color }))}
      loop={loop}
      speed={speed}
      resizeMode="contain"
      style={style}
    />
  )
}
