import { Skeleton, space } from 'brindo'
import { SkeletonPage } from '../skeleton_page'

const Sheet = () => (
  <Skeleton.Row>
    <Skeleton.Circle size={24} />
    <Skeleton.Column flex={1}>
      <Skeleton.Rect height={16} width="50%" />
      <Skeleton.Rect height={12} width="70%" />
    </Skeleton.Column>
    <Skeleton.Rect height={24} width={96} borderRadius={12} />
  </Skeleton.Row>
)

const Group = () => (
  <Skeleton.Column gap={space(2)}>
    <Skeleton.Rect height={16} width="35%" />
    <Sheet />
    <Sheet />
  </Skeleton.Column>
)

export const SignupSheetsSkeleton = () => (
  <SkeletonPage gap={space(3)}>
    <Skeleton.Rect height={28} width="70%" />
    <Group />
    <Group />
  </SkeletonPage>
)
