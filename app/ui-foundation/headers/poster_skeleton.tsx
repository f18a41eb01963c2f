import { Skeleton } from 'brindo'

/** The `headerVisual` of a page that loads: in the frame of the page itself the way back is there at once. */
export const PosterSkeleton = ({ aspectRatio = 16 / 9 }) => (
  <Skeleton>
    <Skeleton.Rect width="100%" aspectRatio={aspectRatio} borderRadius={0} />
  </Skeleton>
)
