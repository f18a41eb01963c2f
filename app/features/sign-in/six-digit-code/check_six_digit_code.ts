import { pathSegment } from '@/core-services/requests/path_segment'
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
 * Asks the service whether the code is right. Whoever waits is told after seven seconds; the answer still counts when
 * it comes later.
 */
export async function checkSixDigitCode(
  contact: VerifiedContact,
  code: string,
  onVerified: (contact: VerifiedContact) => void,
): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new NoAnswerInTime()), TIME_LIMIT)
  })
  const verification = verifySixDigitCode(contact, code).then(() => {
    const { data } = contact
    onVerified({ ...contact, data: { ...data, attributes: { ...data.attributes, verified: true } } })
  })
  try {
    await Promise.race([verification, timeout])
  } finally {
    clearTimeout(timer)
  }
}
