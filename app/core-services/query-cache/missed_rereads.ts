import { focusManager, type Query } from '@tanstack/react-query'
import { isPassingFailure } from '../requests/passing_failure'
import { whenWorthTrying } from '../requests/when_worth_trying'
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
  let failures = 0
  let stopWaiting: (() => void) | undefined

  function waitIfMissed(): void {
    if (stopWaiting) return
    failures = client.getQueryCache().findAll(missed).length > 0 ? failures + 1 : 0
    // All that is drawn is asked for, by every open phone: a service that is coming back needs longer pauses.
    if (failures > 0) stopWaiting = whenWorthTrying(failures + 2, repeat)
  }
  function repeat(): void {
    if (!focusManager.isFocused()) return
    stopWaiting?.()
    stopWaiting = undefined
    client.refetchQueries(missed, { cancelRefetch: false }).then(waitIfMissed)
  }

  const stopListening = client.getQueryCache().subscribe((event) => {
    // A screen that has waited for its first read is drawn only now.
    if (event.type === 'observerAdded' && missed.predicate(event.query)) waitIfMissed()
    if (event.type !== 'updated') return
    const { query, action } = event
    if (action.type !== 'error' && (action.type !== 'success' || action.manual)) return
    if (!isOfNextPage(query)) outdated[isPassingFailure(query.state.error) ? 'add' : 'delete'](query)
    if (missed.predicate(query)) waitIfMissed()
  })
  return () => {
    stopListening()
    stopWaiting?.()
  }
}
