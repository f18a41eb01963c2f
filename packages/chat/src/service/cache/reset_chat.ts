import { disconnectVexoClient } from '../live/live_client'
import { publishClient } from './published_client'
import { chatQueryClient } from './query_client'

/** Forgets whose chat it was: at a logout, and a change of church or environment. Never for a new token. */
export function resetChat(): void {
  publishClient(undefined)
  disconnectVexoClient()
  // What becomes of their writes is not told to the next person, nor shown in a conversation that both are in.
  for (const write of chatQueryClient.getMutationCache().getAll()) write.setOptions({})
  chatQueryClient.clear()
}
