import { createFailureAlerts } from '@/core-services/monitoring/failure_alerts'
import { isMap } from '@/core-services/requests/json_api'
import { AnsweredError } from '@/core-services/requests/response_error'

export const withAttributes = (attributes: object = {}) => ({ data: { attributes } })

export const prepareFailureAlert = createFailureAlerts('Something went wrong. Please try again.')

export const alertFailure = (error: unknown) => void prepareFailureAlert()({ error })

export interface ErrorEntry {
  title?: string
  detail?: string
  source?: { parameter?: string } | null
}

/** What the service holds against a request. None for a failure without a readable answer. */
export async function errorEntriesOf(error: unknown): Promise<ErrorEntry[]> {
  const body = error instanceof AnsweredError ? await error.json() : undefined
  return Array.isArray(body?.errors) ? body.errors.filter(isMap) : []
}
