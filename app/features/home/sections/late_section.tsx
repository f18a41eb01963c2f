import { Skeleton, space } from 'brindo'
import { type ReactNode, Suspense } from 'react'
import { View } from 'react-native'
import { useLastHeight } from '@/ui-foundation/last_height'

interface LateSectionProps {
  name: string
  /** For the first time. */
  usualHeight: number
  /** Its answer is on its way. */
  isAwaited?: boolean
  children: ReactNode
}

/** Until its answer comes, something stands in for it that is as high as it was last time. */
export function LateSection({ name, usualHeight, isAwaited = false, children }: LateSectionProps) {
  const { height, onLayout } = useLastHeight(name, usualHeight)
  const standIn = (
    <View testID="Section skeleton" style={{ height, overflow: 'hidden' }}>
      <Skeleton>
        <Skeleton.Rect width="100%" height={Math.max(0, height - space(2))} />
      </Skeleton>
    </View>
  )
  if (isAwaited) return standIn
  return (
    <Suspense fallback={standIn}>
      <View onLayout={onLayout}>{children}</View>
    </Suspense>
  )
}
