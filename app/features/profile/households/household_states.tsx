import { platformMargin, Skeleton, space } from 'brindo'
import { View } from 'react-native'

export const CardsSkeleton = () => (
  <Skeleton>
    <Skeleton.Column gap={space(2)}>
      <Skeleton.Rect height={400} borderRadius={8} />
      <Skeleton.Rect height={400} borderRadius={8} />
    </Skeleton.Column>
  </Skeleton>
)

export const HouseholdSkeleton = () => (
  <View style={{ padding: platformMargin, gap: space(2) }}>
    <Skeleton>
      <Skeleton.Row>
        {Array.from({ length: 8 }, (_, place) => (
          <Skeleton.Circle key={String(place)} size={36} />
        ))}
      </Skeleton.Row>
    </Skeleton>
    <CardsSkeleton />
  </View>
)
