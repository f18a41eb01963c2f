import { LateAnswerError } from '@/core-services/app-state/late_answers'
import { sessionGeneration } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { cache } from '@/core-services/query-cache/query_client'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import { donationHistoryPath, recurringDonationsPath } from './giving_reads'
import type { CreatedDonation } from './giving_records'
import { givingVersion, readGiving } from './giving_request'

/** The gift exists. If it is delayed, its payment is settled later. */
export type DonationOutcome = 'succeeded' | 'delayed'

const FIRST_CHECK = 1000
const BETWEEN_CHECKS = 5000
const PATIENCE = 10_000

const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

/** Nobody is to look for a gift in a list from before it. */
export function forgetGiftLists(): void {
  const isGiftList = (address: unknown) =>
    typeof address === 'string' && [donationHistoryPath, recurringDonationsPath].some((path) => address.includes(path))
  cache.resetQueries({ predicate: ({ queryKey }) => isGiftList(queryKey[0]) })
}

async function create(path: string, body: object): Promise<CreatedDonation> {
  const answer = await Request.post(path, body, givingVersion)
  if (!answer?.data?.id && !answer?.data?.type) throw new UnreadableAnswerError()
  return answer.data
}

/** Empty while the payment is undecided, and while nobody knows: the service may not have the status yet. */
async function fetchDonationStatus(id: string): Promise<string> {
  try {
    const { data } = await readGiving(`/giving/v2/donation_statuses/${pathSegment(id)}`)
    return data.attributes['payment_status'] ?? ''
  } catch (error) {
    LogManager.warn('Giving Helper', `fetchDonationStatus Error: ${(error as Error).message}`)
    return ''
  }
}

/** Asks for about ten seconds how the payment has ended. Without a clear answer the gift is delayed. */
async function paymentOutcome(id: string): Promise<DonationOutcome> {
  const generation = sessionGeneration()
  const startTime = Date.now()
  let status = ''
  for (let pause = FIRST_CHECK; !status && Date.now() - startTime < PATIENCE; pause = BETWEEN_CHECKS) {
    await wait(pause)
    if (generation !== sessionGeneration()) throw new LateAnswerError()
    status = await fetchDonationStatus(id)
  }
  if (status === 'failed') throw new Error('The payment has failed')
  return status === 'succeeded' ? 'succeeded' : 'delayed'
}

export async function makeDonation(body: object): Promise<DonationOutcome> {
  const { id, type, attributes } = await create('/giving/v2/create_donation', body)
  if (attributes?.delayed) return 'delayed'
  return type === 'DonationReceipt' ? 'succeeded' : paymentOutcome(id)
}

/** Its first payment is still to come. */
export async function makeRecurringDonation(body: object): Promise<DonationOutcome> {
  await create(recurringDonationsPath, body)
  return 'succeeded'
}
