import { isLoggingOut, sessionGeneration } from './session_control'

/** The session has ended before the answer came: there is nobody to tell, and nothing of it may be kept. */
export class LateAnswerError extends Error {
  constructor() {
    super('The session has ended before the answer came')
    this.name = 'LateAnswerError'
  }
}

/**
 * Waits for an answer in the name of the session. Should that end meanwhile it fails, whatever the answer is: what its
 * caller does next would meet the next person, or be signed with their token.
 */
export async function inSession<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  // A logout's own requests belong to no session.
  if (isLoggingOut()) return ask()
  const generation = sessionGeneration()
  const isOver = () => generation !== sessionGeneration()
  try {
    const answer = await ask()
    if (!isOver()) return answer
  } catch (error) {
    if (!isOver()) throw error
  }
  throw new LateAnswerError()
}
