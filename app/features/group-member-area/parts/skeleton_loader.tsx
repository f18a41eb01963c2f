import { GroupDetailSkeleton } from '@/features/group-discovery'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'

export const SkeletonLoader = () => (
  <>
    <SetSystemBarsStyles scenario="default" />
    <GroupDetailSkeleton member />
  </>
)
