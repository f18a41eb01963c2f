import { disconnectVexoClient } from '../live/live_client'
import { publishClient } from './published_client'
import { chatQueryClient } from './query_client'

/** Forgets whose chat it was: at a logout, and a change of church or environment. Never for a new token. */
export function resetChat(): void {
  publishClient(undefined)
  disconnectVexoClient()
  chatQueryClient.clear()
}
