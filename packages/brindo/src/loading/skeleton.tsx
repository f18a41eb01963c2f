import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Shimmer } from './shimmer'
import { SkeletonCircle, SkeletonColumn, SkeletonParagraph, SkeletonRect, SkeletonRow } from './skeleton_shapes'

type SkeletonProps = { style?: StyleProp<ViewStyle>; children?: ReactNode }

/** Stands in for content that is loading: a highlight runs over its shapes. */
function SkeletonArea({ style, children }: SkeletonProps) {
  return (
    <View style={style}>
      <Shimmer>{children}</Shimmer>
    </View>
  )
}

export const Skeleton = Object.assign(SkeletonArea, {
  Row: SkeletonRow,
  Column: SkeletonColumn,
  Rect: SkeletonRect,
  Circle: SkeletonCircle,
  Paragraph: SkeletonParagraph,
})
