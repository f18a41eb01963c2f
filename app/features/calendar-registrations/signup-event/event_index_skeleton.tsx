import { Skeleton, space } from 'brindo'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { PosterSkeleton } from '@/ui-foundation/headers/poster_skeleton'

const SectionTitle = () => <Skeleton.Rect width={224} height={20} marginTop={space(2)} />

export const EventIndexSkeleton = () => (
  <FixedHeaderView headerVisual={<PosterSkeleton />}>
    <Skeleton>
      <Skeleton.Column gap={space(1.5)}>
        <Skeleton.Rect width={224} height={24} />
        <Skeleton.Rect width={88} height={20} />
        <SectionTitle />
        <Skeleton.Paragraph lines={2} />
        <SectionTitle />
        <Skeleton.Rect aspectRatio={16 / 7} />
        <Skeleton.Paragraph lines={3} />
        <SectionTitle />
        <Skeleton.Paragraph lines={2} />
      </Skeleton.Column>
    </Skeleton>
  </FixedHeaderView>
)
