import { alertOops } from '@/core-services/monitoring/failure_alerts'
import { AnsweredError } from '@/core-services/requests/response_error'

export const SOMETHING_WENT_WRONG = 'Something went wrong. Please try again.'

/** Named as a parameter, the field has lost its dot on the way. */
const MISSING_LOCATION = /Pre checks[. ]location must be present\./

/** Tells that a request has failed, whether the service refused it or never answered. */
export async function alertFailure(failure: unknown): Promise<void> {
  const errorText = failure instanceof AnsweredError ? await failure.errors() : ''
  const message = MISSING_LOCATION.test(errorText) ? 'Please reselect your location to proceed.' : SOMETHING_WENT_WRONG
  alertOops(message, errorText || failure)
}
