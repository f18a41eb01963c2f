import { isLoggingOut, sessionGeneration } from './session_control'

/** The session has ended before the answer came: there is nobody to tell, and nothing of it may be kept. */
export class LateAnswerError extends Error {
  constructor() {
    super('The session has ended before the answer came')
    this.name = 'LateAnswerError'
  }
}

/**
 * Sends a write, or reads what one begins with. Should the session end meanwhile it fails, whatever the answer is: what
 * its caller does next would meet the next person, or be signed with their token.
 */
export async function writeInSession<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  // A logout's own requests belong to no session.
  if (isLoggingOut()) return send()
  const generation = sessionGeneration()
  const isOver = () => generation !== sessionGeneration()
  try {
    const answer = await send()
    if (!isOver()) return answer
  } catch (error) {
    if (!isOver()) throw error
  }
  throw new LateAnswerError()
}
