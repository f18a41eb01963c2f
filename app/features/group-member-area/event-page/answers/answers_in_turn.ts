import { inSession } from '@/core-services/app-state/late_answers'

let underWay: Promise<unknown> = Promise.resolve()

/** Takes an answer that is being sent. */
export function noteAnswer<Answer>(answer: Promise<Answer>): Promise<Answer> {
  underWay = Promise.allSettled([underWay, answer])
  return answer
}

/** What is answered last has to arrive last. A link doesn't tell its event, so its answer waits for all others. */
export function answerInTurn<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const others = underWay
  return noteAnswer(inSession(() => others).then(send))
}
