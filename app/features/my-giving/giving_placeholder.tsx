import { resetFailedReads } from '@/core-services/query-cache/failed_reads'
import { PageFailure } from '@/ui-foundation/errors/page_failure'
import { MyGivingSkeleton } from './my_giving_skeleton'

interface GivingPlaceholderProps {
  /** An alert has told of it. */
  hasFailed: boolean
  /** Repeats what the screen reads past the cache. */
  reload?: () => unknown
}

/** In place of what has not come yet. After a failure it offers another try. */
export function GivingPlaceholder({ hasFailed, reload }: GivingPlaceholderProps) {
  if (!hasFailed) return <MyGivingSkeleton />
  function retry() {
    resetFailedReads()
    reload?.()
  }
  return <PageFailure onRetry={retry} />
}
