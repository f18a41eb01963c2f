import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { MyGivingSkeleton } from './my_giving_skeleton'

/** In place of what has not come yet. After a failure, of which an alert has told, it offers another try. */
export const GivingPlaceholder = ({ hasFailed }: { hasFailed: boolean }) =>
  hasFailed ? <TryAgain onRetry={resetFailedReads} /> : <MyGivingSkeleton />
