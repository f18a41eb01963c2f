import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

/** Covers the church's overview page while it loads. */
export const MyGivingOverviewSkeleton = memo(function MyGivingOverviewSkeleton() {
  const { surface0, borderContrastLow } = useTheme()
  const card = { borderWidth: 1, borderColor: borderContrastLow, borderRadius: 8, padding: space(2) }
  return (
    <View
      testID="my-giving-overview-skeleton"
      style={[StyleSheet.absoluteFill, { backgroundColor: surface0, padding: platformMargin }]}
    >
      <Skeleton>
        <Skeleton.Column gap={space(2)}>
          <Skeleton.Column {...card}>
            <Skeleton.Rect width="40%" height={24} borderRadius={8} />
            <Skeleton.Rect width="100%" height={100} borderRadius={8} />
            <Skeleton.Rect width="20%" height={16} borderRadius={8} />
          </Skeleton.Column>
          <Skeleton.Column {...card}>
            <Skeleton.Rect width="40%" height={24} borderRadius={8} />
            <Skeleton.Rect width="100%" height={140} borderRadius={8} />
            <Skeleton.Rect width="100%" height={140} borderRadius={8} />
          </Skeleton.Column>
        </Skeleton.Column>
      </Skeleton>
    </View>
  )
})
