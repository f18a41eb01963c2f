import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { useWindowDimensions } from '@/platform/device/display'
import { PersonRowSkeletons } from '../person_row_skeletons'

export const portraitSize = 152

export const usePosterHeight = () => useWindowDimensions().width * 0.75

function usePageStyle() {
  const { surface0 } = useTheme()
  return { flex: 1, overflow: 'hidden', backgroundColor: surface0 } as const
}

export const DirectoryIndividualProfileSkeleton = () => (
  <Skeleton style={usePageStyle()}>
    <Skeleton.Column alignItems="center" gap={space(2)} padding={platformMargin}>
      <Skeleton.Circle size={portraitSize} />
      <Skeleton.Rect width="30%" height={32} />
      <Skeleton.Rect width="40%" height={40} borderRadius={20} />
    </Skeleton.Column>
  </Skeleton>
)

export const DirectoryHouseholdProfileSkeleton = () => (
  <Skeleton style={usePageStyle()}>
    <Skeleton.Rect height={usePosterHeight()} borderRadius={0} />
    <Skeleton.Column gap={space(2)} padding={platformMargin}>
      <Skeleton.Rect width="50%" height={32} />
      <Skeleton.Rect width="20%" height={16} />
      <PersonRowSkeletons count={5} secondLine="20%" />
    </Skeleton.Column>
  </Skeleton>
)
