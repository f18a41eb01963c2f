import type { AnimationItem } from 'lottie-web'
import { useEffect, useRef } from 'react'
import { View, type ViewInstance } from 'react-native'
import { whenIdle } from '../device/idle'
import type { LayeredAnimation, VectorAnimationProps } from './vector_animation_props'

export function VectorAnimation(props: VectorAnimationProps) {
  const { animation, layerColors, loop = true, speed = 1, frames, style } = props
  const view = useRef<ViewInstance>(null)

  useEffect(() => {
    let player: AnimationItem | undefined
    let wanted = true
    loadPlayer().then(
      (lottie) => {
        if (!wanted) return
        const container = view.current as unknown as HTMLElement
        const animationData = recolorLayers(animation, layerColors)
        player = lottie.loadAnimation({ container, animationData, renderer: 'svg', loop, autoplay: false })
        player.setSpeed(speed)
        if (frames) player.playSegments([...frames], true)
        else player.play()
      },
      // Without a connection the place stays empty; nothing depends on the picture.
      () => {},
    )
    return () => {
      wanted = false
      player?.destroy()
    }
  }, [animation, layerColors, loop, speed, frames])

  return <View ref={view} style={style} />
}

async function loadPlayer() {
  // While the app starts there are better things to do; once it waits for the network, the loader gets its turn.
  await new Promise<void>(whenIdle)
  return (await import('lottie-web/build/player/lottie_light')).default
}

/** A copy, since the player writes into what it is given. */
function recolorLayers(animation: LayeredAnimation, layerColors: Record<string, string>) {
  const copy = structuredClone(animation)
  for (const layer of copy.layers) {
    const color = layerColors[layer.nm]
    if (color) for (const shape of layer.shapes) recolorShape(shape, channels(color))
  }
  return copy
}

type Shape = { it?: Shape[]; c?: { a: number; k: unknown } }

function recolorShape(shape: Shape, color: number[]) {
  if (shape.c) shape.c = { a: 0, k: color }
  for (const part of shape.it ?? []) recolorShape(part, color)
}

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16) / 255)
