import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { useWindowDimensions } from '@/platform/device/display'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { PosterSkeleton } from '@/ui-foundation/headers/poster_skeleton'
import { PersonRowSkeletons } from '../person_row_skeletons'

export const portraitSize = 152

export const usePosterHeight = () => useWindowDimensions().width * 0.75

export function DirectoryIndividualProfileSkeleton() {
  const { surface0 } = useTheme()
  return (
    <Skeleton style={{ flex: 1, overflow: 'hidden', backgroundColor: surface0 }}>
      <Skeleton.Column alignItems="center" gap={space(2)} padding={platformMargin}>
        <Skeleton.Circle size={portraitSize} />
        <Skeleton.Rect width="30%" height={32} />
        <Skeleton.Rect width="40%" height={40} borderRadius={20} />
      </Skeleton.Column>
    </Skeleton>
  )
}

export const DirectoryHouseholdProfileSkeleton = () => (
  <FixedHeaderView posterHeight={usePosterHeight()} headerVisual={<PosterSkeleton aspectRatio={4 / 3} />}>
    <Skeleton>
      <Skeleton.Column gap={space(2)}>
        <Skeleton.Rect width="50%" height={32} />
        <Skeleton.Rect width="20%" height={16} />
        <PersonRowSkeletons count={5} secondLine="20%" />
      </Skeleton.Column>
    </Skeleton>
  </FixedHeaderView>
)
