/**
 * A 2xx that isn't the service's answer: a hotel network's page, or a document without what was asked for. It says
 * nothing about the login or the records, so it is a passing failure. It quotes nothing: the body may hold a token.
 */
export class UnreadableAnswerError extends Error {
  constructor() {
    super('The answer of the service could not be read')
    this.name = 'UnreadableAnswerError'
  }
}

// biome-ignore lint/suspicious/noExplicitAny: a body from outside may hold anything; callers name what they expect
export type Answer = any

export function parseAnswer(text: string): Answer {
  let answer: Answer
  try {
    answer = JSON.parse(text)
  } catch {
    throw new UnreadableAnswerError()
  }
  if (typeof answer !== 'object') throw new UnreadableAnswerError()
  return answer
}

/** The document of an accepted response. To be used in place of `response.json()`. */
export async function readAnswer(response: Response): Promise<Answer> {
  const answer = parseAnswer(await response.text())
  if (answer === null) throw new UnreadableAnswerError()
  return answer
}
