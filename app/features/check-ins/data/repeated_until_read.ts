import { failedReadIn } from '@/core-services/query-cache/failed_reads'
import { isPassingFailure } from '@/core-services/requests/passing_failure'

/** For the codes, which somebody at the door is waiting for. All other reads are repeated after growing pauses. */
export const repeatedUntilRead = {
  refetchInterval({ state: { error, data } }: { state: { error: unknown; data: unknown } }) {
    return isPassingFailure(failedReadIn(data)?.failure ?? error) ? 5000 : false
  },
} as const
