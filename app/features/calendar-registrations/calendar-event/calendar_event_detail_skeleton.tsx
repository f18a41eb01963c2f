import { Skeleton, space } from 'brindo'
import { PageSkeleton } from '../lists/skeletons'

const pill = { height: space(3), borderRadius: space(6) }

const rows = (
  <Skeleton.Column gap={space(1.5)}>
    <Skeleton.Rect width="30%" height={space(3)} />
    <Skeleton.Rect width="50%" height={space(2)} />
    <Skeleton.Rect width="40%" height={space(2)} />
    <Skeleton.Rect width="40%" {...pill} />
    <Skeleton.Rect width="30%" height={space(3)} />
    <Skeleton.Row justifyContent="space-between">
      <Skeleton.Rect width="30%" height={space(3)} />
      <Skeleton.Rect width="30%" {...pill} />
    </Skeleton.Row>
    <Skeleton.Rect aspectRatio={16 / 9} />
    <Skeleton.Rect width="30%" height={space(2)} />
    <Skeleton.Rect width="30%" height={space(2)} />
    <Skeleton.Rect width="35%" height={space(2)} />
  </Skeleton.Column>
)

export const CalendarEventDetailSkeleton = () => <PageSkeleton>{rows}</PageSkeleton>

/** For a page whose poster is known. */
export const EventRowsSkeleton = () => <Skeleton>{rows}</Skeleton>
