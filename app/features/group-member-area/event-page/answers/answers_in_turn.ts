import { appEvents, LOGOUT_EVENT } from '@/core-services/app-state/app_events'
import { inSession } from '@/core-services/app-state/late_answers'

let latest: Promise<unknown> = Promise.resolve()

// The next person waits for none of them.
appEvents.on(LOGOUT_EVENT, () => {
  latest = Promise.resolve()
})

/** What is answered last has to arrive last. A link doesn't tell its event, so each answer waits for all before it. */
export function answerInTurn<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const before = latest
  const answer = inSession(() => before).then(send)
  latest = answer.catch(() => {})
  return answer
}
