import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { loadingErrorAlert } from './giving_alerts'

const tellWithOthers = (message: string, failure: unknown) => loadingErrorAlert(message, undefined, failure)

/** For `useCache`: a read whose failure is told, and gives `empty`. After a logout nobody is told. */
export const alertingRead = <Result, Empty>(
  read: () => Promise<Result>,
  what: string,
  empty: Empty,
  tell = tellWithOthers,
) => ({
  async function(): Promise<Result | Empty> {
    const generation = sessionGeneration()
    try {
      return await read()
    } catch (failure) {
      throw generation === sessionGeneration() ? failure : new LateAnswerError()
    }
  },
  whenFailed(failure: unknown): Empty {
    tell(`There was a problem loading ${what}.`, failure)
    return empty
  },
})
