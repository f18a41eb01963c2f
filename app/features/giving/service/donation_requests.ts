import { sessionGeneration } from '@/core-services/app-state/session_control'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { cache } from '@/core-services/query-cache/query_client'
import type { Document } from '@/core-services/requests/json_api'
import { pathSegment } from '@/core-services/requests/path_segment'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { statusOf } from '@/core-services/requests/request_errors'
import { Request } from '@/core-services/signed-requests/request'
import { donationRefusedAlert, donationUnconfirmedAlert } from './giving_alerts'
import { GIVING_HELPER_ERROR } from './giving_constants'
import { donationHistoryPath, recurringDonationsPath } from './giving_reads'
import type { CreatedDonation } from './giving_records'
import { givingVersion, readGiving } from './giving_request'

export type CreationResult =
  | { result: 'ok'; json: Document<CreatedDonation>; error?: undefined }
  | { result: typeof GIVING_HELPER_ERROR; error: unknown }

/** May come twice for one gift: first `inProgress`, then the outcome. */
export interface DonationResult {
  error?: unknown
  /** The gift exists, and its payment is settled later. */
  delayed?: boolean
  succeeded?: boolean
  inProgress?: boolean
}

export type DonationCallback = (result: DonationResult) => void

const FIRST_CHECK = 1000
const BETWEEN_CHECKS = 5000
const PATIENCE = 10_000

/** Only then is it certain that no money was taken. */
function isRefusal(error: unknown): boolean {
  const status = statusOf(error) ?? 0
  return status >= 400 && status < 500 && status !== 408
}

/** Nobody is to look for a gift in a list from before it. */
function forgetGiftLists(): void {
  const isGiftList = (address: unknown) =>
    typeof address === 'string' && [donationHistoryPath, recurringDonationsPath].some((path) => address.includes(path))
  cache.resetQueries({ predicate: ({ queryKey }) => isGiftList(queryKey[0]) })
}

/** Calls back once, without waiting for its alert; after a logout or a change of church not at all. */
const creationAt = (path: string) => async (body: object, callback: (result: CreationResult) => void) => {
  const generation = sessionGeneration()
  const result = await create(path, body)
  if (generation !== sessionGeneration()) return
  if (isRefusal(result.error)) donationRefusedAlert(result.error)
  else {
    forgetGiftLists()
    if (result.error) donationUnconfirmedAlert(result.error)
  }
  callback(result)
}

async function create(path: string, body: object): Promise<CreationResult> {
  try {
    const json = await Request.post(path, body, givingVersion)
    if (!json.data?.id && !json.data?.type) throw new UnreadableAnswerError()
    return { result: 'ok', json }
  } catch (error) {
    return { result: GIVING_HELPER_ERROR, error }
  }
}

export const makeDonation = creationAt('/giving/v2/create_donation')
export const makeRecurringDonation = creationAt(recurringDonationsPath)

/** Empty while the payment is undecided; "unknown" when the service can't be asked. */
async function fetchDonationStatus(id: string): Promise<string> {
  try {
    const { data } = await readGiving(`/giving/v2/donation_statuses/${pathSegment(id)}`)
    return data.attributes['payment_status'] ?? ''
  } catch (error) {
    LogManager.warn('Giving Helper', `fetchDonationStatus Error: ${(error as Error).message}`)
    return 'unknown'
  }
}

/** Asks for about ten seconds how the payment of a new gift has ended. Without a clear answer the gift is `delayed`. */
export function pollDonationStatus(id: string, callback: DonationCallback): void {
  const generation = sessionGeneration()
  const startTime = Date.now()

  async function check() {
    if (generation !== sessionGeneration()) return
    const status = await fetchDonationStatus(id)
    if (generation !== sessionGeneration()) return
    if (!status && Date.now() - startTime < PATIENCE) setTimeout(check, BETWEEN_CHECKS)
    else end(status)
  }
  function end(status: string) {
    forgetGiftLists()
    if (status !== 'failed') return callback(status === 'succeeded' ? { succeeded: true } : { delayed: true })
    const error = new Error('The payment has failed')
    donationRefusedAlert(error)
    callback({ error })
  }
  setTimeout(check, FIRST_CHECK)
}
