import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { PersonRowSkeletons } from '../person_row_skeletons'
import { useCardMeasures } from './card_measures'

function ListingSkeleton({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <Skeleton style={{ flex: 1, overflow: 'hidden', padding: platformMargin, backgroundColor: surface0 }}>
      <Skeleton.Rect height={40} />
      {children}
    </Skeleton>
  )
}

export const DirectoryIndividualListingSkeleton = () => (
  <ListingSkeleton>
    <Skeleton.Column marginTop={space(7)}>
      <PersonRowSkeletons count={10} secondLine="60%" />
    </Skeleton.Column>
  </ListingSkeleton>
)

export function DirectoryHouseholdListingSkeleton() {
  const { photoSize } = useCardMeasures()
  const card = (
    <Skeleton.Column gap={space(2)}>
      <Skeleton.Circle size={photoSize} />
      <Skeleton.Rect height={16} />
    </Skeleton.Column>
  )
  return (
    <ListingSkeleton>
      <Skeleton.Column marginTop={space(2)} gap={space(4)}>
        {[1, 2, 3, 4].map((row) => (
          <Skeleton.Row key={row} gap={space(4)}>
            {card}
            {card}
          </Skeleton.Row>
        ))}
      </Skeleton.Column>
    </ListingSkeleton>
  )
}
