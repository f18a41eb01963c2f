import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

/** Covers the giving page while it loads. */
export const GiveHomeSkeleton = memo(function GiveHomeSkeleton() {
  const { surface0 } = useTheme()
  return (
    <View
      testID="giving-skeleton"
      style={[StyleSheet.absoluteFill, { backgroundColor: surface0, padding: platformMargin }]}
    >
      <Skeleton>
        <Skeleton.Column gap={space(2)}>
          <Skeleton.Rect width="40%" height={24} borderRadius={8} alignSelf="center" />
          <Skeleton.Rect width="55%" height={60} borderRadius={8} alignSelf="center" marginBottom={24} />
          <Skeleton.Rect width="30%" height={24} borderRadius={8} />
          <Skeleton.Rect width="100%" height={52} borderRadius={12} />
          <Skeleton.Rect width="55%" height={24} borderRadius={8} marginBottom={24} />
          <Skeleton.Rect width="30%" height={24} borderRadius={8} />
          <Skeleton.Row gap={12} marginBottom={24}>
            {[1, 2, 3].map((column) => (
              <Skeleton.Rect key={column} flex={1} height={50} borderRadius={12} />
            ))}
          </Skeleton.Row>
          <Skeleton.Rect width="100%" height={52} borderRadius={24} />
        </Skeleton.Column>
      </Skeleton>
    </View>
  )
})
