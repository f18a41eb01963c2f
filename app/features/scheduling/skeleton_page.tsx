import { platformMargin, Skeleton, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'

/** A whole screen of placeholder shapes, one below the other. */
export function SkeletonPage({ gap = 0, children }: { gap?: number; children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <View testID="skeleton" style={{ flex: 1, overflow: 'hidden', padding: platformMargin, backgroundColor: surface0 }}>
      <Skeleton>
        <Skeleton.Column gap={gap}>{children}</Skeleton.Column>
      </Skeleton>
    </View>
  )
}
