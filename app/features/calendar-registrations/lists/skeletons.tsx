import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import type { ReactNode } from 'react'

export function PageSkeleton({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <Skeleton style={{ flex: 1, overflow: 'hidden', padding: platformMargin, backgroundColor: surface0 }}>
      <Skeleton.Column gap={space(3)}>{children}</Skeleton.Column>
    </Skeleton>
  )
}

const Pickers = ({ height }: { height: number }) => (
  <Skeleton.Row gap={space(1.5)}>
    <Skeleton.Rect flex={1} height={height} />
    <Skeleton.Rect flex={1} height={height} />
  </Skeleton.Row>
)

const three = [1, 2, 3]

/** Days with their events. */
export const CalendarEventsSkeleton = () => (
  <PageSkeleton>
    <Pickers height={40} />
    {three.map((day) => (
      <Skeleton.Column key={day} gap={space(3)}>
        <Skeleton.Rect width="25%" height={24} />
        {three.map((event) => (
          <Skeleton.Column key={event} gap={space(1.5)}>
            <Skeleton.Rect width="80%" height={24} />
            <Skeleton.Rect width="50%" height={24} />
          </Skeleton.Column>
        ))}
      </Skeleton.Column>
    ))}
  </PageSkeleton>
)

/** Cards: those of the signups, and of the calendar's gallery. */
export const RegistrationsIndexSkeleton = () => (
  <PageSkeleton>
    <Pickers height={48} />
    <Skeleton.Rect aspectRatio={16 / 9} />
    <Skeleton.Rect aspectRatio={3 / 2} />
    <Skeleton.Rect aspectRatio={3 / 2} />
  </PageSkeleton>
)
