import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { PageFailure } from '@/ui-foundation/errors/page_failure'
import { MyGivingSkeleton } from './my_giving_skeleton'

/** In place of what has not come yet. After a failure, of which an alert has told, it offers another try. */
export const GivingPlaceholder = ({ hasFailed }: { hasFailed: boolean }) =>
  hasFailed ? <PageFailure onRetry={resetFailedReads} /> : <MyGivingSkeleton />
