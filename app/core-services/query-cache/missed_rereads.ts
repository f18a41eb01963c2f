import { matchQuery, type Query } from '@tanstack/react-query'
import { isPassingFailure } from '../requests/passing_failure'
import { persistentWork } from '../requests/persistent_work'
import { failedReadIn } from './failed_reads'
import { cache } from './query_client'

/** What couldn't be read again. Neither a next page nor a change made here brings the rest up to date. */
const outdated = new WeakSet<Query>()

const isOfNextPage = ({ state }: Query): boolean => !!state.fetchMeta?.fetchMore

/**
 * On the screen, and outdated or missing there because the last read has failed without a word. A list says itself that
 * its next page is missing.
 */
const missed = {
  type: 'active',
  predicate(query: Query) {
    const { data, error } = query.state
    const failed = failedReadIn(data)
    if (failed) return !failed.isTold && isPassingFailure(failed.failure)
    return data !== undefined && outdated.has(query) && !(error && isOfNextPage(query))
  },
} satisfies Parameters<typeof cache.refetchQueries>[0]

/**
 * A phone that was just woken up has no network for some seconds, just when its screens are read again: nobody would
 * ask for them any more. Returns the function that ends it.
 */
export function repeatMissedRereads(client = cache): () => void {
  // All that is drawn is asked for, by every open phone: a service that is coming back needs longer pauses.
  const rereading = persistentWork(async () => {
    await client.refetchQueries(missed, { cancelRefetch: false })
    if (client.getQueryCache().findAll(missed).length > 0) throw new Error('Something could not be read again')
  }, 2)

  const stopListening = client.getQueryCache().subscribe((event) => {
    // A screen that has waited for its first read is drawn only now.
    if (event.type === 'observerAdded' && matchQuery(missed, event.query)) rereading.runLater()
    if (event.type !== 'updated') return
    const { query, action } = event
    if (action.type !== 'error' && (action.type !== 'success' || action.manual)) return
    if (!isOfNextPage(query)) outdated[isPassingFailure(query.state.error) ? 'add' : 'delete'](query)
    if (matchQuery(missed, query)) rereading.runLater()
  })
  return () => {
    stopListening()
    rereading.stop()
  }
}
