import { platformMargin, Skeleton, space } from 'brindo'
import { useGlobalsFor } from '@/core-services/session/globals_context'
import { CARD_GAP } from './my_groups_list_item'

const Title = () => <Skeleton.Rect width="33%" height={40} />

export function GroupIndexMyGroupsSkeleton() {
  if (useGlobalsFor('auth').isInGuestMode) return null
  return (
    <Skeleton style={{ padding: platformMargin }}>
      <Skeleton.Column gap={CARD_GAP}>
        <Title />
        {[0, 1].map((row) => (
          <Skeleton.Row key={row} gap={CARD_GAP}>
            <Skeleton.Rect flex={1} aspectRatio={1.5} />
            <Skeleton.Rect flex={1} aspectRatio={1.5} />
          </Skeleton.Row>
        ))}
      </Skeleton.Column>
    </Skeleton>
  )
}

export const GroupIndexGroupsListSkeleton = () => (
  <Skeleton style={{ padding: platformMargin }}>
    <Skeleton.Column gap={space(2)}>
      <Title />
      {[0, 1, 2].map((row) => (
        <Skeleton.Column key={row}>
          <Skeleton.Rect width="70%" height={32} />
          <Skeleton.Rect width="70%" height={16} />
        </Skeleton.Column>
      ))}
    </Skeleton.Column>
  </Skeleton>
)
