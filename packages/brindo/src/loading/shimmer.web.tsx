import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native'
import { useTheme } from '../theme/theme_context'

/** Lets a highlight run over its children, and only where they are opaque. */
export function Shimmer({ children }: { children?: ReactNode }) {
  const shapes = useRef<ViewInstance>(null)
  const [mask, setMask] = useState<string>()
  const followShapes = () => {
    if (shapes.current) setMask(drawMask(shapes.current as unknown as HTMLElement))
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: other children are other shapes
  useEffect(() => {
    // Measuring holds the browser up, and the highlight may come after the first picture.
    const frame = requestAnimationFrame(followShapes)
    return () => cancelAnimationFrame(frame)
  }, [children])

  return (
    <View ref={shapes} onLayout={followShapes}>
      {children}
      {mask && (
        <View style={[styles.masked, { maskImage: mask } as ViewStyle]}>
          <Highlight />
        </View>
      )}
    </View>
  )
}

/** The browser masks by pictures only: this one has a rectangle for each filled element. */
function drawMask(area: HTMLElement): string | undefined {
  const { left, top, width, height } = area.getBoundingClientRect()
  if (!width || !height) return undefined
  const shapes = Array.from(area.querySelectorAll('*'), (element) => {
    const { backgroundColor, borderTopLeftRadius } = getComputedStyle(element)
    if (backgroundColor === 'rgba(0, 0, 0, 0)') return ''
    const box = element.getBoundingClientRect()
    const place = `x="${box.left - left}" y="${box.top - top}" width="${box.width}" height="${box.height}"`
    return `<rect ${place} rx="${Number.parseFloat(borderTopLeftRadius)}"/>`
  })
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${shapes.join('')}</svg>`
  return `url("data:image/svg+xml,${encodeURIComponent(picture)}")`
}

function Highlight() {
  const { skeletonEnd } = useTheme()
  const backgroundImage = `linear-gradient(90deg, ${skeletonEnd}00, ${skeletonEnd}, ${skeletonEnd}00)`
  return <View style={[styles.highlight, { backgroundImage } as ViewStyle]} />
}

const styles = StyleSheet.create({
  masked: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  highlight: {
    width: '100vw',
    height: '100%',
    animationKeyframes: [{ from: { transform: 'translateX(-100%)' }, to: { transform: 'translateX(100%)' } }],
    animationDuration: '800ms',
    animationTimingFunction: 'cubic-bezier(0.42, 0, 1, 1)',
    animationIterationCount: 'infinite',
  } as unknown as ViewStyle,
})
