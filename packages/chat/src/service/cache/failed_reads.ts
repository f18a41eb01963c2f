import type { Query } from '@tanstack/react-query'
import { chatQueryClient } from './query_client'

const hasFailed = ({ state }: Query) => state.status === 'error' && state.data === undefined

/** Else they would fail again at once for the next screen, without asking. */
export function retryFailedReads(): void {
  chatQueryClient.removeQueries({ type: 'inactive', predicate: hasFailed })
  chatQueryClient.refetchQueries({ type: 'active', predicate: hasFailed })
}
