import { appEvents, LOGOUT_EVENT } from '@/core-services/app-state/app_events'
import { inSession } from '@/core-services/app-state/late_answers'

// They end with the answers that are on their way.
let byLinks: Promise<unknown> = Promise.resolve()
let all = byLinks

// The next person waits for none of them.
appEvents.on(LOGOUT_EVENT, () => {
  byLinks = all = Promise.resolve()
})

function answerAfter<Answer>(others: Promise<unknown>, send: () => Promise<Answer>): Promise<Answer> {
  const answer = inSession(() => others).then(send)
  all = Promise.allSettled([all, answer])
  return answer
}

/** What is answered last has to arrive last. A link doesn't tell its event, so it may be this one. */
export const answerOnPage = <Answer>(send: () => Promise<Answer>): Promise<Answer> => answerAfter(byLinks, send)

export function answerByLink<Answer>(send: () => Promise<Answer>): Promise<Answer> {
  const answer = answerAfter(all, send)
  byLinks = Promise.allSettled([answer])
  return answer
}
