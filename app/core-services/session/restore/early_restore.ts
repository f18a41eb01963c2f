import { loadPreviousSessionIfExists } from './previous_session'
import { holdRequests } from './request_hold'
import { fillPersonStore } from './stored_session'

/** A restore that has begun before there are screens. */
export interface EarlyRestore {
  /** Everything was in storage, and the session goes on. */
  isRestored: boolean
  /** Lets it ask the service. Ends as `loadPreviousSessionIfExists` does. */
  finish: () => Promise<boolean>
}

let begun: EarlyRestore | undefined

/** The restore that nobody has taken over yet. */
export const earlyRestore = () => begun

/**
 * Restores the session as far as storage alone allows, and resolves to whether that was all. Requests wait for the
 * session's provider: before it nobody signs them, or hears that the login is over.
 */
export async function restoreFromStorage(): Promise<boolean> {
  await fillPersonStore()
  const { answerIsMissing, release } = holdRequests()
  const outcome = loadPreviousSessionIfExists()
  const isRestored = (await Promise.race([outcome.catch(() => false), answerIsMissing])) === true
  begun = {
    isRestored,
    finish() {
      begun = undefined
      release()
      return outcome
    },
  }
  return isRestored
}
