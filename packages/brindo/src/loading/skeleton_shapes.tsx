import type { ReactNode } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { getRandomInt } from '../host'
import type { Optional } from '../optional'
import { useTheme } from '../theme/theme_context'

type ContainerProps = ViewStyle & { children?: ReactNode }

export function SkeletonRow({
  reverse = false,
  children,
  ...style
}: ContainerProps & { reverse?: boolean | undefined }) {
  return <View style={[styles.row, reverse && styles.reversed, style]}>{children}</View>
}

export function SkeletonColumn({ children, ...style }: ContainerProps) {
  return <View style={[styles.column, style]}>{children}</View>
}

export function SkeletonRect(style: ViewStyle) {
  const { skeletonStart } = useTheme()
  return <View style={[styles.bar, { backgroundColor: skeletonStart }, style]} />
}

export function SkeletonCircle({ size, ...style }: ViewStyle & { size: number }) {
  const { skeletonStart } = useTheme()
  const circle: ViewStyle = { width: size, height: size, borderRadius: size / 2, backgroundColor: skeletonStart }
  return <View style={[styles.clipped, circle, style]} />
}

type ParagraphProps = ViewStyle & Optional<{ lines: number; lineHeight: number }>

export function SkeletonParagraph({ lines = 4, lineHeight = 16, ...style }: ParagraphProps) {
  const widths = Array.from({ length: lines }, () => getRandomInt(80, 100))
  return (
    <View style={[styles.paragraph, style]}>
      {widths.map((width, line) => (
        <SkeletonRect key={line} width={`${width}%`} height={lineHeight} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, overflow: 'hidden' },
  reversed: { flexDirection: 'row-reverse' },
  column: { flexDirection: 'column', gap: 8, overflow: 'hidden' },
  paragraph: { flexDirection: 'column', gap: 8 },
  bar: { borderRadius: 4, overflow: 'hidden' },
})
