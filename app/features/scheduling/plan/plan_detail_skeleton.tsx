import { Skeleton, space } from 'brindo'
import { SkeletonPage } from '../skeleton_page'

const SectionHeading = () => <Skeleton.Rect height={16} width="25%" marginTop={space(4)} marginBottom={space(2)} />

export const PlanDetailSkeleton = () => (
  <SkeletonPage>
    <Skeleton.Rect height={40} width="45%" marginBottom={space(1)} />
    <Skeleton.Rect height={16} width="55%" />
    <SectionHeading />
    <Skeleton.Rect height={80} />
    <SectionHeading />
    <Skeleton.Rect height={140} />
    <SectionHeading />
    <Skeleton.Paragraph lines={3} lineHeight={14} />
  </SkeletonPage>
)
