import { sessionGeneration } from '@/core-services/app-state/session_control'
import { AbortError } from '@/core-services/requests/request_errors'
import { loadingErrorAlert } from './giving_alerts'

type Alerting = (message: string, failure: unknown) => void

const debouncedAlert: Alerting = (message, failure) => loadingErrorAlert(message, undefined, failure)

/**
 * A request that never rejects: a failure shows the alert and gives `empty`. After a logout nobody is told. The cache
 * takes the two halves, `load` and `whenFailed`, since it keeps a held answer through a passing failure without a word.
 */
export function alertingRequest<Arguments extends unknown[], Result, Empty>(
  send: (...given: Arguments) => Promise<Result>,
  message: string,
  empty: Empty,
  alert = debouncedAlert,
) {
  async function load(...given: Arguments): Promise<Result> {
    const generation = sessionGeneration()
    try {
      return await send(...given)
    } catch (failure) {
      throw generation === sessionGeneration() ? failure : new AbortError('The session has ended')
    }
  }
  function whenFailed(failure: unknown): Empty {
    if (!(failure instanceof AbortError)) alert(message, failure)
    return empty
  }
  const request = (...given: Arguments): Promise<Result | Empty> => load(...given).catch(whenFailed)
  return Object.assign(request, { load, whenFailed })
}

/** What `useCache` needs of a read. */
export const cached = <Arguments extends unknown[], Result, Empty>(
  { load, whenFailed }: { load: (...given: Arguments) => Promise<Result>; whenFailed: (failure: unknown) => Empty },
  ...given: Arguments
) => ({ function: (): Promise<Result | Empty> => load(...given), whenFailed })
