import { Button, platformMargin, Skeleton, space } from 'brindo'
import { View } from 'react-native'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'

/** "There was a problem loading <what>. …" */
export function LoadingProblem({ what, onRefresh }: { what: string; onRefresh: () => void }) {
  return (
    <BlankState iconName="household-o" message={`There was a problem loading ${what}. Please refresh to try again.`}>
      <View style={{ marginVertical: space(3) }}>
        <Button minor secondary text="Refresh" onPress={() => onRefresh()} />
      </View>
    </BlankState>
  )
}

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
