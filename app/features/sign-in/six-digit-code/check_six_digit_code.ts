import { useRef } from 'react'
import { pathSegment } from '@/core-services/requests/path_segment'
import { inTime } from '@/core-services/requests/send'
import type { VerifiedContact } from '@/core-services/session/contact_verification'
import { sendOutsideChurches } from '@/core-services/signed-requests/outside_churches'

const TIME_LIMIT = 7000

/** The service hasn't said anything about the code in time. */
export class NoAnswerInTime extends Error {}

const verifySixDigitCode = ({ data }: VerifiedContact, code: string): Promise<Response> =>
  sendOutsideChurches(`/global/v2/verified_contacts/${pathSegment(data.id)}/verify`, {
    method: 'POST',
    body: JSON.stringify({ data: { attributes: { code } } }),
  })

/**
 * Gives the function that asks the service whether a code is right. Whoever waits is told after seven seconds. The answer
 * still counts when it comes later, for the next try with this code, too.
 */
export function useCodeCheck(onVerified: (contact: VerifiedContact) => void) {
  const asked = useRef<{ question: string; answer: Promise<void> }>(undefined)

  function ask(contact: VerifiedContact, code: string): Promise<void> {
    const { data } = contact
    const question = `${data.id} ${code}`
    const earlier = asked.current?.question === question ? asked.current.answer : Promise.reject(new NoAnswerInTime())
    const latest = verifySixDigitCode(contact, code).then(() =>
      onVerified({ ...contact, data: { ...data, attributes: { ...data.attributes, verified: true } } }),
    )
    // The earlier answer may be lost for good. And a code may count only once: then the latest is a refusal.
    const orEarlier = (failure: unknown) =>
      earlier.catch(() => {
        throw failure
      })
    const answer = Promise.race([earlier.catch(() => latest), latest.catch(orEarlier)])
    asked.current = { question, answer }
    return answer
  }

  return (contact: VerifiedContact, code: string): Promise<void> =>
    inTime(TIME_LIMIT, ask(contact, code), () => new NoAnswerInTime())
}
